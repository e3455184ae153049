// Blurs along one axis.
uniform sampler2D image;
uniform vec2 along; // one texel

out vec4 pixel;

const int Reach = 6; // texels; 0.75 m

void main()
{
    vec2 place = gl_FragCoord.xy / vec2(textureSize(image, 0));
    vec4 sum = vec4(0.0);
    vec2 weights = vec2(0.0);
    for (int i = -Reach; i <= Reach; ++i) {
        float weight = exp(-2.5 * float(i * i) / float(Reach * Reach));
        vec4 spot = texture(image, place + along * float(i));
        vec2 both = weight * vec2(1.01 - spot.a, 1.0); // of the colour and of the height: nobody sees the top of a wall
        sum += spot * both.xxxy;
        weights += both;
    }
    pixel = sum / weights.xxxy;
}
