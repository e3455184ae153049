layout(location = 0) in vec3 position;
layout(location = 3) in mat3x4 place;

uniform mat4 sunView;

void main()
{
    gl_Position = sunView * vec4(vec4(position, 1.0) * place, 1.0);
    gl_Position.z = max(gl_Position.z, -1.0); // what is too near the sun still casts its shadow
}
