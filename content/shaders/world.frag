centroid in vec4 paint;
centroid in vec3 light;
flat in vec4 cover;
in vec3 inShadowMap, inSurroundings;
in vec2 slope;
in float fog;

uniform highp sampler2DShadow shadowMap;
uniform sampler2D surroundings; // roots of the colours; alpha: height
uniform vec3 sun, sky; // linear
uniform vec3 fogColor;

out vec4 pixel;

const float Bounce = 0.95;

// The sunlight at a place in the shadow map, counted in texels. The face may slope: its depth there differs.
float Tap(float x, float y)
{
    vec2 place = vec2(x, y) / vec2(textureSize(shadowMap, 0));
    return texture(shadowMap, vec3(place, inShadowMap.z + dot(place - inShadowMap.xy, slope)));
}

// A tap blends four texels; these places and weights make the edge soft and even.
float SoftTaps(vec2 place)
{
    vec2 middle = floor(place + 0.5), part = place + 0.5 - middle;
    vec2 first = 4.0 - 3.0 * part, last = 1.0 + 3.0 * part; // the middle one weighs 7
    vec2 a = middle - 2.5 + (3.0 - 2.0 * part) / first;
    vec2 b = middle - 0.5 + (3.0 + part) / 7.0;
    vec2 c = middle + 1.5 + part / last;
    return (first.y * (first.x * Tap(a.x, a.y) + 7.0 * Tap(b.x, a.y) + last.x * Tap(c.x, a.y))
        + 7.0 * (first.x * Tap(a.x, b.y) + 7.0 * Tap(b.x, b.y) + last.x * Tap(c.x, b.y))
        + last.y * (first.x * Tap(a.x, c.y) + 7.0 * Tap(b.x, c.y) + last.x * Tap(c.x, c.y))) / 144.0;
}

// The share of the sun that gets here. Beyond the map, all of it does.
float Sunlight()
{
    float outside = float(any(greaterThan(abs(inShadowMap - 0.5), vec3(0.5))));
#if defined(SOFT_SHADOWS)
    return max(SoftTaps(inShadowMap.xy * vec2(textureSize(shadowMap, 0))), outside);
#elif defined(HARD_SHADOWS)
    return max(texture(shadowMap, inShadowMap), outside);
#else
    return 1.0;
#endif
}

void main()
{
    vec4 nearby = texture(surroundings, inSurroundings.xy);
    float higher = clamp(nearby.a + inSurroundings.z - 1.0, 0.0, nearby.a); // than this pixel; they hide the sky
    vec3 scattered = sky * light.y + Bounce * nearby.rgb * nearby.rgb * light.z;
    vec3 lit = paint.rgb * (sun * light.x * Sunlight() + scattered * (1.0 - higher));

    vec3 shown = pow(clamp(lit, 0.0, 1.0), vec3(1.0 / 2.2));
    shown = mix(mix(shown, cover.rgb, cover.a), fogColor, clamp(fog, 0.0, 1.0));
    pixel = vec4(shown, 1.0) * min(paint.a, 1.0);
}
