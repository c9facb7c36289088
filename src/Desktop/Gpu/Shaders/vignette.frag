#version 330
in vec2 uv;
uniform vec4 colour;        // its alpha is the strength
uniform float softness;
out vec4 pixel;

void main()
{
    vec2 from = (uv - 0.5) * colour.a * 3.0;
    float clear = pow(clamp(1.0 - dot(from, from), 0.0, 1.0), max(softness, 0.01) * 5.0);
    pixel = vec4(colour.rgb, 1.0) * (1.0 - clear);
}
