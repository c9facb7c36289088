#version 330
in vec2 place;
uniform vec4 colour;        // its alpha is the strength
uniform float softness;
uniform float ratio;        // width to height
out vec4 pixel;

void main()
{
    vec2 from = abs(place - 0.5) * colour.a * 3.0 * vec2(mix(1.0, ratio, 0.35), 1.0);
    float clear = pow(clamp(1.0 - dot(from, from), 0.0, 1.0), max(softness, 0.01) * 5.0);
    pixel = vec4(colour.rgb, 1.0) * (1.0 - clear);
}
