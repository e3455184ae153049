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

#ifdef _NIGHT_ZONE_ON
in vec3 inWorld;
flat in float ignoresNight;

// NightLights.h tells what these mean.
uniform sampler2D _LightMaskTex;
uniform vec4 _LightMaskWorldRect, _LightZonePosRadius;
uniform vec2 _LightMaskWorldHeight;
uniform vec3 _LZ_Color;
uniform float _LightZoneSoftness, _LZ_Hue, _LZ_Saturation, _LZ_Value;

const vec3 Moonlight = vec3(0.25, 0.31, 0.53);

float LightOfMask()
{
    if (_LightMaskWorldRect.z <= 0.0 || _LightMaskWorldRect.w <= 0.0)
        return 0.0;
    vec2 place = (inWorld.xz - _LightMaskWorldRect.xy) / _LightMaskWorldRect.zw;
    float height = inWorld.y - _LightMaskWorldHeight.x;
    float beyond = _LightMaskWorldHeight.y > 0.0 ? max(-height, height - _LightMaskWorldHeight.y) : 0.0; // metres
    bool isOnIt = place == clamp(place, 0.0, 1.0);
    return isOnIt ? textureLod(_LightMaskTex, place, 0.0).r * clamp(1.0 - 2.0 * beyond, 0.0, 1.0) : 0.0;
}

float LightOfSphere()
{
    float inside = _LightZonePosRadius.w - distance(inWorld, _LightZonePosRadius.xyz);
    return smoothstep(0.0, max(_LightZonePosRadius.w * _LightZoneSoftness, 0.001), inside);
}

vec3 LitLook(vec3 day)
{
    vec3 color = day * _LZ_Color;
    float value = max(color.r, max(color.g, color.b));
    float chroma = max(value - min(color.r, min(color.g, color.b)), 1e-5);
    vec3 turns = (color.gbr - color.brg) / chroma + vec3(0.0, 2.0, 4.0); // the hue in sixths, if that channel leads
    float hue = (value == color.r ? turns.r : value == color.g ? turns.g : turns.b) / 6.0 + _LZ_Hue;
    vec3 pure = clamp(abs(fract(hue + vec3(0.0, 2.0, 1.0) / 3.0) * 6.0 - 3.0) - 1.0, 0.0, 1.0);
    float saturation = clamp(chroma / max(value, 1e-5) * _LZ_Saturation, 0.0, 1.0);
    return min(value * _LZ_Value, 1.0) * mix(vec3(1.0), pure, saturation);
}

vec3 AtNight(vec3 day)
{
    // In the dark, colours fade as well.
    vec3 dark = mix(vec3(dot(day, vec3(0.3, 0.59, 0.11))), day, 0.6) * Moonlight;
    return mix(mix(dark, LitLook(day), max(LightOfMask(), LightOfSphere())), day, ignoresNight);
}
#endif

void main()
{
    vec4 nearby = texture(surroundings, inSurroundings.xy);
    float higher = clamp(nearby.a + inSurroundings.z - 1.0, 0.0, nearby.a); // than this pixel; they hide the sky
    vec3 scattered = sky * light.y + Bounce * nearby.rgb * nearby.rgb * light.z;
    vec3 lit = paint.rgb * (sun * light.x * Sunlight() + scattered * (1.0 - higher));

    vec3 shown = pow(clamp(lit, 0.0, 1.0), vec3(1.0 / 2.2));
#ifdef _NIGHT_ZONE_ON
    shown = AtNight(shown);
#endif
    shown = mix(mix(shown, cover.rgb, cover.a), fogColor, clamp(fog, 0.0, 1.0));
    pixel = vec4(shown, 1.0) * min(paint.a, 1.0);
}
