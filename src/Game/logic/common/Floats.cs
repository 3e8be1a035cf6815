using System.Numerics;

namespace ClientLogic.Common.Base;

/// <summary>Three numbers as a cell of a table holds them.</summary>
public struct Float3(float x, float y, float z)
{
    public float _x = x, _y = y, _z = z;

    [ForScripts]
    public static Float3 zero => default;

    [ForScripts]
    public static Float3 one => new(1, 1, 1);

    /// <summary>The numbers by index, from 0 to 2. Any other index reads 0, and setting it does nothing.</summary>
    [ForScripts]
    public float this[int index]
    {
        readonly get => index switch { 0 => _x, 1 => _y, 2 => _z, _ => 0 };
        set
        {
            switch (index)
            {
                case 0: _x = value; break;
                case 1: _y = value; break;
                case 2: _z = value; break;
            }
        }
    }

    public static explicit operator Vector3(Float3 value) => new(value._x, value._y, value._z);

    public static explicit operator Float3(Vector3 value) => new(value.X, value.Y, value.Z);

    public static Float3 operator *(Float3 a, float factor) => (Float3)((Vector3)a * factor);

    public static Float3 operator +(Float3 a, Float3 b) => (Float3)((Vector3)a + (Vector3)b);

    public static Float3 operator -(Float3 a, Float3 b) => (Float3)((Vector3)a - (Vector3)b);

    [ForScripts]
    public static Float3 Lerp(Float3 source, Float3 target, float progress) => source + (target - source) * Math.Clamp(progress, 0, 1);

    /// <summary>Scales the vector to a length of 1. A vector without length stays as it is.</summary>
    [ForScripts]
    public void Normalized()
    {
        var length = ((Vector3)this).Length();
        if (length != 0)
            this *= 1 / length;
    }

    /// <summary>Whether this is a position that was set: none of the three numbers is 0.</summary>
    [ForScripts]
    public readonly bool IsValid() => _x != 0 && _y != 0 && _z != 0;

    public override readonly string ToString() => $"({_x},{_y},{_z})";
}

/// <summary>Two numbers.</summary>
public struct Float2(float x, float y)
{
    public float _x = x, _y = y;

    public override readonly string ToString() => $"({_x},{_y})";
}

/// <summary>Four numbers.</summary>
public struct Float4(float x, float y, float z, float w)
{
    public float _x = x, _y = y, _z = z, _w = w;

    public override readonly string ToString() => $"({_x},{_y},{_z},{_w})";
}
