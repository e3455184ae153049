layout(location = 0) in vec3 position;
layout(location = 1) in vec2 corner;
layout(location = 2) in vec4 color; // alpha is multiplied in

uniform mat4 camera;

out vec2 inPicture;
out vec4 paint;

void main()
{
    gl_Position = camera * vec4(position, 1.0);
    inPicture = corner;
    paint = color;
}
