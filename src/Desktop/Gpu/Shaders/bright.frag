#version 330
in vec2 place;
uniform sampler2D picture;
out vec4 pixel;

const float threshold = 0.62;

void main()
{
    pixel = vec4(max(texture(picture, place).rgb - threshold, 0.0) / (1.0 - threshold), 1.0);
}
