#version 330 core
// The footprints of all that stands in a room, spread softly over the ground around them.
in vec2 uv;
uniform sampler2D prints;                // at a quarter of the picture's size
out vec4 o;
void main() {
    float near = 0.0; vec2 px = 0.25 / vec2(textureSize(prints, 0));
    for (int i = 0; i < 16; i++) {
        float r = sqrt((float(i) + 0.5) / 16.0), a = float(i) * 2.39996;
        near += texture(prints, uv + (vec2(cos(a), sin(a)) * r * 26.0 + vec2(0, -6)) * px).g / 16.0;
    }
    o = vec4(near);
}
