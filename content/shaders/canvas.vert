// One instance is a CanvasQuad, whose members are explained there.
layout(location = 0) in vec3 corner;
layout(location = 1) in vec3 right;
layout(location = 2) in vec3 up;
layout(location = 3) in vec4 texels;
layout(location = 4) in vec4 color;
layout(location = 5) in vec4 quadLook;
layout(location = 6) in vec2 maskCorner;
layout(location = 7) in vec4 maskSides;
layout(location = 8) in vec4 turnCorners;

uniform mat4 toClip;

out vec2 texel;
out vec2 inMask;
out vec2 inTurn;
flat out vec4 paint;
flat out vec4 look;

void main()
{
    vec2 share = vec2(gl_VertexID & 1, gl_VertexID >> 1);
    gl_Position = toClip * vec4(corner + right * share.x + up * share.y, 1.0);
    texel = mix(texels.xy, texels.zw, share);
    inMask = maskCorner + maskSides.xy * share.x + maskSides.zw * share.y;
    inTurn = mix(turnCorners.xy, turnCorners.zw, share);
    paint = color;
    look = quadLook;
}
