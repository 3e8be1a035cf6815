#version 330 core
// Multiplied into the painting of a room: the light of its lamps, and the dusk that lies around it. Half of the factor, so that it can also brighten.
in vec2 uv;
uniform vec2 size, bright;               // of the picture and of its bright middle, in units
uniform vec4 lamps[12];                  // place, reach, strength
uniform vec3 lampColor, night;           // light of the lamps, and of what lies outside
out vec4 o;
void main() {
    vec2 p = (uv - 0.5) * size;
    vec3 light = mix(vec3(1.0), night, smoothstep(0.55, 1.35, length(p / bright)));
    for (int i = 0; i < 12; i++) light += lampColor * lamps[i].w * pow(max(1.0 - length(p - lamps[i].xy) / max(lamps[i].z, 1e-4), 0.0), 2.0);
    o = vec4(light * 0.5, 1);
}
