#version 330
#ifdef DARKROOM
#define ALL
#endif
in vec2 place;
uniform sampler2D picture;
uniform sampler2D glow;
uniform sampler2D flown;
uniform vec3 bloom;
uniform float memory;
uniform float flight;
uniform vec2 shift;
out vec4 pixel;

#ifdef DARKROOM
uniform vec3 lens;          // how much farther out one looks towards the sides and towards top and bottom, and how near all is
uniform vec2 glitch;        // how far rows jump, and a number that changes with the moment
uniform float sharpness;
uniform vec4 toRed;
uniform vec4 toGreen;
uniform vec4 toBlue;
uniform float gamma;
uniform sampler2D table;
uniform vec4 tablePlace;    // in its texture: left, top, right, bottom
uniform vec2 tableUse;      // how many squares it has, and how much it counts

vec2 seenPlace()
{
    vec2 from = place - 0.5;
    from *= (1.0 + dot(from * from, lens.xy)) * lens.z;
    float row = fract(sin(floor(place.y * 28.0) * 12.9898 + glitch.y) * 43758.5453);
    from.x += glitch.x * sign(fract(row * 8.0) - 0.5) * smoothstep(0.65, 1.0, row);
    return from + 0.5;
}

vec3 sharpened(vec2 at, vec3 colour)
{
    vec2 step = 1.0 / vec2(textureSize(picture, 0));
    vec3 around = texture(picture, at + vec2(step.x, 0.0)).rgb + texture(picture, at - vec2(step.x, 0.0)).rgb
        + texture(picture, at + vec2(0.0, step.y)).rgb + texture(picture, at - vec2(0.0, step.y)).rgb;
    return colour + (colour - around * 0.25) * sharpness;
}

vec3 inSquare(float square, vec2 inside)
{
    return texture(table, mix(tablePlace.xy, tablePlace.zw, vec2((square + inside.x) / tableUse.x, inside.y))).rgb;
}

vec3 lookedUp(vec3 colour)
{
    float most = tableUse.x - 1.0;
    vec2 inside = (colour.rg * most + 0.5) / tableUse.x;
    float square = colour.b * most;
    float lower = floor(square);
    return mix(inSquare(lower, inside), inSquare(min(lower + 1.0, most), inside), square - lower);
}

vec3 graded(vec3 colour)
{
    vec4 whole = vec4(colour, 1.0);
    colour = clamp(vec3(dot(whole, toRed), dot(whole, toGreen), dot(whole, toBlue)), 0.0, 1.0);
    if (gamma != 1.0)
        colour = pow(colour, vec3(gamma));
    return tableUse.y > 0.0 ? mix(colour, lookedUp(colour), tableUse.y) : colour;
}
#endif

void main()
{
    vec2 at = place;
#ifdef DARKROOM
    at = seenPlace();
#endif
    vec3 colour = texture(picture, at).rgb;
#ifndef PLAIN
    vec2 way = (at - 0.5) * flight * 0.25 * vec2(textureSize(picture, 0));
    colour = mix(colour, texture(flown, at).rgb, smoothstep(1.0, 5.0, length(way)));        // near the middle little moves
#endif
#ifdef ALL
    if (shift != vec2(0.0))
        colour.rb = vec2(texture(picture, at + shift).r, texture(picture, at - shift).b);
#endif
#ifdef DARKROOM
    if (sharpness != 0.0)
        colour = sharpened(at, colour);
#endif
#ifndef FLIGHT
    colour += texture(glow, at).rgb * bloom;
    float grey = dot(colour, vec3(0.299, 0.587, 0.114));
    colour = mix(colour, pow(vec3(grey), vec3(0.9)) * vec3(1.08, 0.92, 0.70), memory);
#endif
#ifdef DARKROOM
    colour = graded(colour);
#endif
    pixel = vec4(colour, 1.0);
}
