#version 440
// Precomputes a ship's blurred shape, which is expensive and rarely changes: the shadow in red, the distance to the
// hull in green.

layout(location = 0) in vec2 qt_TexCoord0;
layout(location = 0) out vec4 fragColor;

layout(std140, binding = 0) uniform buf {
    mat4 qt_Matrix;
    float qt_Opacity;
    vec2 size;      // size of the picture in units
    float margin;   // space around it
    float lift;     // 0 afloat, 1 dragged by the player
    float unit;     // displayed size of a unit
};

layout(binding = 1) uniform sampler2D source;

float ship(vec2 p)
{
    vec2 uv = p / size;
    vec2 inside = step(vec2(0), uv) * step(uv, vec2(1));
    return texture(source, uv).a * inside.x * inside.y;
}

/// The fraction of a disc around the point that the ship covers.
float cover(vec2 p, float radius)
{
    float sum = ship(p);
    for (int i = 0; i < 20; ++i) {
        float angle = 2.4 * float(i);
        sum += ship(p + radius * sqrt((float(i) + .5) / 20.) * vec2(cos(angle), sin(angle)));
    }
    return sum / 21.;
}

void main()
{
    vec2 p = qt_TexCoord0 * (size + 2. * margin) - margin;
    float far = mix(5., 17., lift) * unit;
    fragColor = vec4(cover(p - far, mix(5., 8., lift) * unit), cover(p, 9. * unit), 0., 1.);
}
