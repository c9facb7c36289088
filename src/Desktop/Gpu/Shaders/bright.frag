#version 330
in vec2 place;
uniform sampler2D picture;
out vec4 pixel;

// What is brighter than 0.62, stretched over all the steps that a pixel has.
void main()
{
    pixel = vec4(max(texture(picture, place).rgb - 0.62, 0.0) / 0.38, 1.0);
}
