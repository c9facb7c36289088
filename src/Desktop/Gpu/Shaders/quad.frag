#version 330
in vec2 point;
in vec2 inTexture;
in vec4 tint;
flat in float toneOfAll;
flat in vec4 edges;

uniform sampler2D picture;

out vec4 pixel;

// A picture's smaller copies are for pictures that are small both ways: one that is only narrow keeps its lines.
vec4 seen()
{
    vec2 size = vec2(textureSize(picture, 0));
    vec2 across = dFdx(inTexture) * size;
    vec2 up = dFdy(inTexture) * size;
    float copy = 0.5 * log2(max(min(dot(across, across), dot(up, up)), 1.0));
    return textureLod(picture, inTexture, copy);
}

void main()
{
    if (point.x < edges.x || point.y < edges.y || point.x > edges.z || point.y > edges.w)
        discard;
    vec4 colour = seen() * tint;
    if (toneOfAll > 0.0)
        colour.rgb = mix(colour.rgb, vec3(dot(colour.rgb, vec3(0.299, 0.587, 0.114))), toneOfAll);
    else if (toneOfAll < 0.0)
        colour.rgb = mix(colour.rgb, vec3(colour.a), -toneOfAll);
    pixel = colour;
}
