namespace TableTool;

/// <summary>One step of the equipment that a chapter drops. After a number of draws the next step begins.</summary>
[TableRow]
public sealed partial class Drop_FakeDrop
{
    public int ID = -1;
    [IdOf("Drop_Drop")] public int DropID = -1;
    public int RandNum = -1; // draws until the next step
    [IdOf("Drop_FakeDrop")] public int JumpDrop = -1; // next step
}
