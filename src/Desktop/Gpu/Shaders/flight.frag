#version 330
in vec2 place;
uniform sampler2D picture;
uniform float flight;
out vec4 pixel;

void main()
{
    vec2 way = (place - 0.5) * flight * 0.25;
    vec3 colour = texture(picture, place).rgb;
    for (int i = 1; i < 8; i++)
        colour += texture(picture, place - way * (float(i) / 7.0)).rgb;
    pixel = vec4(colour / 8.0, 1.0);
}
