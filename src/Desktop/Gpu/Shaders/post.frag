#version 330
#ifdef GRADING
#define ALL
#endif
in vec2 uv;
uniform sampler2D picture;
uniform sampler2D glow;
uniform sampler2D radialBlur;
uniform vec3 bloom;
uniform float sepia;
uniform float radialBlurStrength;
uniform vec2 shift;
out vec4 pixel;

#ifdef GRADING
uniform vec3 lens;          // distortion along x and y, and the zoom that keeps the window filled
uniform vec2 glitch;        // how far rows jump, and a random seed
uniform float sharpness;
uniform vec4 toRed;
uniform vec4 toGreen;
uniform vec4 toBlue;
uniform float gamma;
uniform sampler2D table;
uniform vec4 tableUv;       // in its texture: left, top, right, bottom
uniform vec2 tableUse;      // number of squares in it, and strength

vec2 lensUv()
{
    vec2 from = uv - 0.5;
    from *= (1.0 + dot(from * from, lens.xy)) * lens.z;
    float row = fract(sin(floor(uv.y * 28.0) * 12.9898 + glitch.y) * 43758.5453);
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
    return texture(table, mix(tableUv.xy, tableUv.zw, vec2((square + inside.x) / tableUse.x, inside.y))).rgb;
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
    vec2 at = uv;
#ifdef GRADING
    at = lensUv();
#endif
    vec3 colour = texture(picture, at).rgb;
#ifndef PLAIN
    vec2 way = (at - 0.5) * radialBlurStrength * 0.25 * vec2(textureSize(picture, 0));
    colour = mix(colour, texture(radialBlur, at).rgb, smoothstep(1.0, 5.0, length(way)));        // near the centre it stays sharp
#endif
#ifdef ALL
    if (shift != vec2(0.0))
        colour.rb = vec2(texture(picture, at + shift).r, texture(picture, at - shift).b);
#endif
#ifdef GRADING
    if (sharpness != 0.0)
        colour = sharpened(at, colour);
#endif
#ifndef ONLY_RADIAL_BLUR
    colour += texture(glow, at).rgb * bloom;
    float grey = dot(colour, vec3(0.299, 0.587, 0.114));
    colour = mix(colour, pow(vec3(max(grey, 0.0)), vec3(0.9)) * vec3(1.08, 0.92, 0.70), sepia);
#endif
#ifdef GRADING
    colour = graded(colour);
#endif
    pixel = vec4(colour, 1.0);
}
