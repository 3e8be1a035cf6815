namespace ClientLogic.GameCommon;

/// <summary>Where an object of a scene stands and which way it faces.</summary>
[DataRecord]
public sealed partial class SCENE_POS
{
    [Wire] public readonly POS Pos = new();
    [Wire] public float Dir;

    public void SetPos(POS position) => Pos.CopyFrom(position);

    public override string ToString() => $"Dir:{Dir}\r\npos:{Pos}";
}
