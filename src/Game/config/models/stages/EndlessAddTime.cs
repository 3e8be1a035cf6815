namespace TableTool;

/// <summary>Seconds that a won room adds to the clock of a run against time.</summary>
[TableRow]
public sealed partial class EndlessAddTime
{
    public int ID = -1;
    public int MinRoom = -1;
    public int MaxRoom = -1;
    public int AddTime = -1; // in an endless run
    public int AddTime2 = -1; // in the immortal's game
}
