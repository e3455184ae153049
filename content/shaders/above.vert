// The world from above: what colour and height there is at each spot.
layout(location = 0) in vec3 position;
layout(location = 2) in vec3 color; // linear
layout(location = 3) in mat3x4 place;
layout(location = 6) in vec4 tint;

uniform mat4 above;

out vec4 top;

void main()
{
    gl_Position = above * vec4(vec4(position, 1.0) * place, 1.0);
    gl_Position.z = max(gl_Position.z, -1.0); // what is too high counts as just high enough
    vec3 paint = color * pow(tint.rgb, vec3(2.2));
    top = vec4(sqrt(paint), 0.5 - gl_Position.z * 0.5); // eight bits hold dark colours better as roots
}
