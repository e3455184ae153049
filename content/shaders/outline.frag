// Darkens the pixels that have something much nearer beside them.
uniform highp sampler2D depths;
uniform vec2 planes; // the camera's near and far one

out vec4 pixel;

const vec4 Ink = vec4(0.16, 0.14, 0.20, 1.0);

// 1 / distance, which changes evenly across a flat face.
float Nearness(vec2 shift)
{
    float depth = texture(depths, (gl_FragCoord.xy + shift) / vec2(textureSize(depths, 0))).r;
    return mix(1.0 / planes.x, 1.0 / planes.y, depth);
}

void main()
{
    float width = max(floor(float(textureSize(depths, 0).y) / 640.0), 1.0);
    float here = Nearness(vec2(0.0));
    float across = Nearness(vec2(width, 0.0)) + Nearness(vec2(-width, 0.0));
    float along = Nearness(vec2(0.0, width)) + Nearness(vec2(0.0, -width));
    float metres = (max(across, along) - 2.0 * here) / (here * here);
    pixel = Ink * 0.6 * smoothstep(0.1, 0.4, metres);
}
