#version 330
in vec2 uv;
uniform sampler2D picture;
uniform float alpha;
uniform vec4 edge;
uniform vec2 reach;
out vec4 pixel;

float solid(float x, float y)
{
    return texture(picture, uv + vec2(x, y) * reach).a;
}

void main()
{
    pixel = texture(picture, uv);
    if (edge.a > 0.0 && pixel.a < 1.0)
    {
        float near = max(max(solid(1.0, 0.0), solid(-1.0, 0.0)), max(solid(0.0, 1.0), solid(0.0, -1.0)));
        near = max(near, max(max(solid(0.7, 0.7), solid(-0.7, 0.7)), max(solid(0.7, -0.7), solid(-0.7, -0.7))));
        near = smoothstep(0.5, 1.0, near) * edge.a;         // a soft shadow has no outline
        pixel += vec4(edge.rgb, 1.0) * near * (1.0 - pixel.a);
    }
    pixel *= alpha;
}
