namespace ClientLogic.GameCommon;

/// <summary>Where an object of a scene stands and which way it faces.</summary>
[DataRecord]
public sealed partial class SCENE_POS
{
    [Wire] public readonly POS Pos = new();
    [Wire] public float Dir;

    public POS GetPos() => Pos;

    public void SetPos(POS pos) => Pos.CopyFrom(pos);

    public float GetDir() => Dir;

    public void SetDir(float dir) => Dir = dir;

    public override string ToString() => $"Dir:{Dir}\r\npos:{Pos}";
}
