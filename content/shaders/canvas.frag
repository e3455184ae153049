in vec2 texel;
in vec2 inMask;
in vec2 inTurn;
flat in vec4 paint;
flat in vec4 look;

uniform mediump sampler2DArray sprites;
uniform sampler2D glyphs;
uniform float spread; // how many texels a glyph's distances reach

out vec4 pixel;

const float Picture = 0.0;
const float Letter = 1.0;
const float FullTurn = 6.2831853;

vec4 picture(float page, vec2 texelsPerPixel)
{
    // By the less shrunk side, and a little early: a slice that is squeezed one way stays sharp the other.
    float level = log2(max(min(texelsPerPixel.x, texelsPerPixel.y), 1.0)) - 0.3;
    return textureLod(sprites, vec3(texel / vec2(textureSize(sprites, 0).xy), page), level);
}

float glyph(bool isOutline, float growth, float texelsPerPixel)
{
    float inside = (textureLod(glyphs, texel / vec2(textureSize(glyphs, 0)), 0.0).r * 255.0 / 128.0 - 1.0) * spread;
    // In tiny letters the soft edge must end where the distances do, or the quad would show.
    float softness = clamp(texelsPerPixel, 0.001, max(2.0 * (spread - 1.0 - growth), 1.0));
    float grown = clamp((inside + growth) / softness + 0.5, 0.0, 1.0);
    if (!isOutline)
        return grown;
    // As much as makes outline and letter together fade like one picture.
    float letter = clamp(inside / softness + 0.5, 0.0, 1.0);
    return (grown - letter) / max(1.0 - paint.a * letter, 0.001);
}

float turn(float share, float sizeOfPixel)
{
    float angle = fract(atan(inTurn.x * sign(share), inTurn.y) / FullTurn);
    float toEnd = (abs(share) - angle) * FullTurn * length(inTurn);
    return clamp(toEnd / sizeOfPixel + 0.5, 0.0, 1.0);
}

void main()
{
    // Derivatives are only defined before any branch.
    vec2 across = dFdx(texel), upward = dFdy(texel);
    vec2 texelsPerPixel = sqrt(across * across + upward * upward);
    float turnPerPixel = length(dFdx(inTurn));

    vec4 color = vec4(paint.rgb, 1.0) * paint.a;
    if (look.x == Picture)
        color *= picture(look.y, texelsPerPixel);
    else
        color *= glyph(look.x != Letter, look.y, (texelsPerPixel.x + texelsPerPixel.y) / 2.0);

    if (look.z > 0.0)
        color.rgb = min(dot(color.rgb, vec3(0.3, 0.59, 0.11)) * vec3(1.0, 1.07, 1.2), color.a);
    if (abs(look.w) < 1.0)
        color *= turn(look.w, turnPerPixel);

    bool masked = any(lessThan(inMask, vec2(0.0))) || any(greaterThan(inMask, vec2(1.0)));
    pixel = masked ? vec4(0.0) : color;
}
