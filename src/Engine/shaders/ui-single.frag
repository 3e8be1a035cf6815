#version 330 core
// A picture that is drawn at run time and lies on no page. Its colours are premultiplied.
in vec3 uv;
in vec4 c;
uniform sampler2D picture;
out vec4 o;
void main() { o = texture(picture, uv.xy) * c; }
