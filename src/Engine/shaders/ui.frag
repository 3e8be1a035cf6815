#version 330 core
// All pages are layers of one texture, so that all windows are one call. Colours are premultiplied.
// Letters (mode.y > 0): a distance field, cut at mode.x. Pictures by mode.x: 0 as they are, 1 gray, 2 only their shape,
// 3 only their light, added to what is there, 4 pale.
in vec3 uv;
in vec4 c;
flat in vec2 mode;
uniform sampler2DArray pages;
out vec4 o;
void main() {
    vec4 s = texture(pages, uv, mode.y > 0 ? -8.0 : -0.25);
    float light = dot(s.rgb, vec3(0.3, 0.59, 0.11));
    if (mode.y > 0) o = c * smoothstep(mode.x - mode.y, mode.x + mode.y, s.a);
    else if (mode.x < 0.5) o = s * c;
    else if (mode.x < 1.5) o = vec4(vec3(light * 0.95 + s.a * 0.04), s.a) * c;
    else if (mode.x < 2.5) o = s.a * c;
    else if (mode.x < 3.5) o = vec4(light * c.rgb, 0);
    else o = vec4(mix(vec3(light), s.rgb, 0.5) * 0.8 + s.a * 0.18, s.a) * c;
}
