#version 330
in vec2 uv;
uniform sampler2D picture;
uniform float threshold;
uniform float knee;         // how far below the threshold a colour starts to glow
out vec4 pixel;

// Keeps what is brighter than the threshold, scaled to the full range.
void main()
{
    vec3 over = texture(picture, uv).rgb - threshold;
    vec3 bend = clamp(over + knee, 0.0, 2.0 * knee);
    pixel = vec4(max(over, bend * bend / (4.0 * knee + 0.0001)) / (1.0 - threshold), 1.0);
}
