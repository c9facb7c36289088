#version 330
in vec2 place;
uniform sampler2D picture;
uniform vec2 stride;          // from one sample to the next, in shares of the picture
uniform float threshold;    // only what is brighter passes; below 0 all does
out vec4 pixel;

vec3 bright(vec2 at)
{
    vec3 colour = texture(picture, at).rgb;
    return threshold < 0.0 ? colour : max(colour - threshold, 0.0);
}

void main()
{
    // A bell of nine samples; the texture's own smoothing makes seventeen of them.
    vec3 sum = bright(place) * 0.1633;
    sum += (bright(place + stride * 1.4584) + bright(place - stride * 1.4584)) * 0.2804;
    sum += (bright(place + stride * 3.4040) + bright(place - stride * 3.4040)) * 0.1089;
    sum += (bright(place + stride * 5.3518) + bright(place - stride * 5.3518)) * 0.0252;
    sum += (bright(place + stride * 7.3029) + bright(place - stride * 7.3029)) * 0.00385;
    pixel = vec4(sum, 1.0);
}
