#version 330 core
// Multiplied into the painting of a room: the light of its lamps, and the dusk that lies around it. Half of the factor, so that it can also brighten.
in vec2 uv;
uniform vec2 size, bright;               // of the picture and of its bright middle, in units
uniform float gloom;                     // how far the dusk reaches into the room, 0 to 1
uniform float beams;                     // light that falls in from one side: its slant, 0 for none
uniform vec4 lamps[12];                  // place, reach, strength
uniform vec3 lampColor, night;           // light of the lamps, and of what lies outside
out vec4 o;
void main() {
    vec2 p = (uv - 0.5) * size;
    vec3 light = mix(vec3(1.0), night, smoothstep(0.55 - 0.4 * gloom, 1.35 - 0.45 * gloom, length(p / bright)));
    if (beams != 0.0) {
        float across = (p.x + p.y * beams * 0.45) * 0.36, shaft = abs(fract(across) - 0.5) * 2.0;
        float width = 0.42 + 0.3 * sin(floor(across) * 2.4 + 1.0), within = smoothstep(1.25, 0.6, length(p / bright));
        light *= 1.0 + within * mix(-0.045, 0.085, smoothstep(width + 0.07, width - 0.07, shaft));
    }
    for (int i = 0; i < 12; i++) light += lampColor * lamps[i].w * pow(max(1.0 - length(p - lamps[i].xy) / max(lamps[i].z, 1e-4), 0.0), 2.0);
    o = vec4(light * 0.5, 1);
}
