namespace TableTool;

/// <summary>The experience that a level of the battle takes.</summary>
[TableRow]
public sealed partial class Exp_exp
{
    public int LevelID = -1;
    public int Exp = -1;
}
