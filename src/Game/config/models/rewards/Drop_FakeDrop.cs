namespace TableTool;

/// <summary>One step of the equipment that a chapter drops: what is drawn, and what comes after so many draws.</summary>
[TableRow]
public sealed partial class Drop_FakeDrop
{
    public int ID = -1;
    [IdOf("Drop_Drop")] public int DropID = -1;
    public int RandNum = -1; // draws until the next step
    [IdOf("Drop_FakeDrop")] public int JumpDrop = -1; // next step
}
