namespace ClientLogic.GameCommon;

/// <summary>A point of the server's world. Distances and angles are measured in the plane of X and Z.</summary>
[DataRecord]
public sealed partial class POS
{
    [Wire] public float Y;
    [Wire] public float X;
    [Wire] public float Z;

    public POS()
    {
    }

    public POS(float x, float z) => Init(x, 0, z);

    public POS(float x, float y, float z) => Init(x, y, z);

    public void Init(float x, float y, float z) => (X, Y, Z) = (x, y, z);

    public static POS operator *(POS a, float factor) => new(a.X * factor, a.Y * factor, a.Z * factor);

    public static POS operator +(POS a, POS b) => new(a.X + b.X, a.Y + b.Y, a.Z + b.Z);

    public static POS operator -(POS a, POS b) => new(a.X - b.X, a.Y - b.Y, a.Z - b.Z);

    public override string ToString() => $"x={X}\r\nz={Z}\r\ny={Y}";
}
