#version 330
in vec2 uv;
uniform sampler2D picture;
uniform float strength;
out vec4 pixel;

void main()
{
    vec2 way = (uv - 0.5) * strength * 0.25;
    vec3 colour = texture(picture, uv).rgb;
    for (int i = 1; i < 8; i++)
        colour += texture(picture, uv - way * (float(i) / 7.0)).rgb;
    pixel = vec4(colour / 8.0, 1.0);
}
