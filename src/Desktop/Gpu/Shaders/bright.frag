#version 330
in vec2 place;
uniform sampler2D picture;
uniform float threshold;
uniform float knee;         // how far below it a colour begins to count
out vec4 pixel;

// What is brighter than the threshold, stretched over all the steps that a pixel has.
void main()
{
    vec3 over = texture(picture, place).rgb - threshold;
    vec3 bend = clamp(over + knee, 0.0, 2.0 * knee);
    pixel = vec4(max(over, bend * bend / (4.0 * knee + 0.0001)) / (1.0 - threshold), 1.0);
}
