#version 330
in vec2 place;
uniform sampler2D picture;
uniform float alpha;
out vec4 pixel;

void main()
{
    pixel = texture(picture, place) * alpha;
}
