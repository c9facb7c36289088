#version 330
layout(location = 0) in vec2 position;
layout(location = 1) in vec2 texCoord;
layout(location = 2) in vec4 colour;
layout(location = 3) in float tone;
layout(location = 4) in vec4 clip;

uniform vec2 halfSize;      // of the picture, in design units

out vec2 point;
out vec2 uv;
out vec4 tint;
flat out float toneOfAll;
flat out vec4 edges;

void main()
{
    point = position;
    uv = texCoord;
    tint = colour;
    toneOfAll = tone;
    edges = clip;
    gl_Position = vec4(position / halfSize, 0.0, 1.0);
}
