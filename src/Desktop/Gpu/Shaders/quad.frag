#version 330
in vec2 point;
in vec2 inTexture;
in vec4 tint;
flat in float toneOfAll;
flat in vec4 edges;

uniform sampler2D picture;

out vec4 pixel;

void main()
{
    if (point.x < edges.x || point.y < edges.y || point.x > edges.z || point.y > edges.w)
        discard;
    vec4 colour = texture(picture, inTexture) * tint;
    if (toneOfAll > 0.0)
        colour.rgb = mix(colour.rgb, vec3(dot(colour.rgb, vec3(0.299, 0.587, 0.114))), toneOfAll);
    else if (toneOfAll < 0.0)
        colour.rgb = mix(colour.rgb, vec3(colour.a), -toneOfAll);
    pixel = colour;
}
