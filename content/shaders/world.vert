// Light changes slowly over a face, so it is worked out at the corners. Only shadows and surroundings need every pixel.
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec3 color; // linear
layout(location = 3) in mat3x4 place;
layout(location = 6) in vec4 tint;
layout(location = 7) in vec4 flash;

uniform mat4 camera, sunView, above;
uniform vec3 toSun;
uniform vec2 fogLine;

// With several samples, a thin face may miss a pixel's middle; `centroid` keeps these from being guessed beyond it.
centroid out vec4 paint;
centroid out vec3 light; // how much the face gets from the sun, the sky and the ground
flat out vec4 cover;
out vec3 inShadowMap;
out vec2 slope; // of the face in the shadow map: how its depth changes to the right and up
out vec3 inSurroundings;
out float fog;

#ifdef _NIGHT_ZONE_ON
layout(location = 8) in float _IgnoreNightZone;
out vec3 inWorld;
flat out float ignoresNight;
#endif

void main()
{
    vec3 world = vec4(position, 1.0) * place;
    vec3 squaredScale = (place[0] * place[0] + place[1] * place[1] + place[2] * place[2]).xyz;
    vec3 facing = normalize(vec4(normal / max(squaredScale, 1e-8), 0.0) * place);
    gl_Position = camera * vec4(world, 1.0);

    float up = 0.5 + 0.5 * facing.y;
    paint = vec4(color * pow(tint.rgb, vec3(2.2)) + 0.025, tint.a); // a faint gloss: nothing is quite black
    light = vec3(max(dot(facing, toSun), 0.0), up, 1.0 - up);
    cover = flash;
#ifdef _NIGHT_ZONE_ON
    inWorld = world;
    ignoresNight = _IgnoreNightZone;
#endif
    fog = fogLine.x + fogLine.y * gl_Position.w;

    // Looking from 2 cm before the face keeps it from shading itself in stripes.
    inShadowMap = (sunView * vec4(world + facing * 0.02, 1.0)).xyz * 0.5 + 0.5;
    vec3 seenBySun = mat3(sunView) * facing;
    slope = -seenBySun.xy / min(seenBySun.z, -0.2 * length(seenBySun));

    // A wall looks at what lies before it.
    inSurroundings = (above * vec4(world + facing * vec3(0.3, 0.0, 0.3), 1.0)).xyz * 0.5 + 0.5;
}
