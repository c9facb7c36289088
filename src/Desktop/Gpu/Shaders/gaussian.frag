#version 330
in vec2 uv;
uniform sampler2D picture;
uniform vec2 stride;        // one pixel to the right or up, in texture coordinates
uniform vec2 samples[4];    // distance in pixels, and weight
out vec4 pixel;

void main()
{
    vec3 sum = texture(picture, uv).rgb * samples[0].y;
    for (int i = 1; i < 4; i++)
    {
        vec2 way = stride * samples[i].x;
        sum += (texture(picture, uv + way).rgb + texture(picture, uv - way).rgb) * samples[i].y;
    }
    pixel = vec4(sum, 1.0);
}
