#version 330
in vec2 point;
in vec2 uv;
in vec4 tint;
flat in float toneOfAll;
flat in vec4 edges;

uniform sampler2D picture;
uniform sampler2D mask;
uniform int kind;
uniform vec4 a;
uniform vec4 b;

out vec4 pixel;

float maskAlpha()
{
    vec2 share = (point - a.xy) / (a.zw - a.xy);
    if (share.x < 0.0 || share.y < 0.0 || share.x > 1.0 || share.y > 1.0)
        return 0.0;
    return texture(mask, vec2(mix(b.x, b.z, share.x), mix(b.w, b.y, share.y))).a;
}

float softEdge()
{
    vec4 inside = vec4(point - a.xy, a.zw - point) / max(b, vec4(0.001));
    vec4 shares = clamp(inside, 0.0, 1.0);
    return shares.x * shares.y * shares.z * shares.w;
}

vec2 rippled()
{
    vec2 share = (uv - b.xy) / (b.zw - b.xy);
    vec2 waves = vec2(sin(share.y * 19.0 + a.x * 9.0) + sin(share.y * 47.0), sin(share.x * 23.0 + a.x * 7.0));
    return mix(b.xy, b.zw, clamp(share + waves * a.x * 0.06, 0.0, 1.0));
}

void main()
{
    if (point.x < edges.x || point.y < edges.y || point.x > edges.z || point.y > edges.w)
        discard;
    vec4 texel = texture(picture, kind == 7 ? rippled() : uv);
    vec4 colour = texel * tint;
    if (toneOfAll >= 2.0)
        colour = vec4(vec3(texel[int(toneOfAll) - 2]), texel.a) * tint;
    else if (toneOfAll > 0.0)
        colour.rgb = mix(colour.rgb, vec3(dot(colour.rgb, vec3(0.299, 0.587, 0.114))), toneOfAll);
    else if (toneOfAll < 0.0)
        colour.rgb = mix(colour.rgb, vec3(colour.a), -toneOfAll);
    if (kind == 1)
        colour *= maskAlpha();
    else if (kind == 2)
        colour *= 1.0 - maskAlpha();
    else if (kind == 3)
        colour *= softEdge();
    else if (kind == 4)
        colour = tint * clamp((a.x * (1.0 + a.y) - texel.r) / a.y, 0.0, 1.0);
    else if (kind == 5)
        colour *= clamp((distance(point, a.xy) - a.z) / a.w, 0.0, 1.0);
    else if (kind == 6)
    {
        vec2 size = a.zw - a.xy;
        float slant = 0.35 * size.y;
        float width = max(0.18 * size.x, 40.0);
        float middle = mix(a.x - width - slant, a.z + width + slant, b.x);
        float from = abs(point.x - middle - (point.y - (a.y + a.w) * 0.5) / size.y * slant) / width;
        colour.rgb += b.yzw * colour.a * (1.0 - smoothstep(0.0, 1.0, from));
    }
    pixel = colour;
}
