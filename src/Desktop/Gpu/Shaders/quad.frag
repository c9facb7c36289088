#version 330
in vec2 inTexture;
in vec4 tint;

uniform sampler2D picture;

out vec4 pixel;

// The quick way for the many quads that nothing cuts or changes.
void main()
{
    pixel = texture(picture, inTexture) * tint;
}
