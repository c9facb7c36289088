#version 330
in vec2 place;
uniform sampler2D picture;
uniform vec2 stride;        // one pixel across or upwards, as a share of the picture
uniform vec2 samples[4];    // how far from the middle, and how much it counts
out vec4 pixel;

void main()
{
    vec3 sum = texture(picture, place).rgb * samples[0].y;
    for (int i = 1; i < 4; i++)
    {
        vec2 way = stride * samples[i].x;
        sum += (texture(picture, place + way).rgb + texture(picture, place - way).rgb) * samples[i].y;
    }
    pixel = vec4(sum, 1.0);
}
