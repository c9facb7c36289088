#version 330
in vec2 place;
uniform sampler2D picture;
uniform sampler2D glow;
uniform float bloom;
uniform float memory;
uniform float flight;
uniform vec2 shift;
out vec4 pixel;

void main()
{
    vec3 colour = texture(picture, place).rgb;
#ifdef FLIGHT
    vec2 way = (place - 0.5) * flight * 0.25;
    for (int i = 1; i < 8; i++)
        colour += texture(picture, place - way * (float(i) / 7.0)).rgb;
    colour /= 8.0;
    if (shift != vec2(0.0))
        colour.rb = vec2(texture(picture, place + shift).r, texture(picture, place - shift).b);
#endif
    colour += texture(glow, place).rgb * 0.38 * bloom;
    float grey = dot(colour, vec3(0.299, 0.587, 0.114));
    colour = mix(colour, pow(vec3(grey), vec3(0.9)) * vec3(1.08, 0.92, 0.70), memory);
    pixel = vec4(colour, 1.0);
}
