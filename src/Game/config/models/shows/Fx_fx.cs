namespace TableTool;

/// <summary>A visual effect: its template, the body node that carries it, and the sound that comes with it.</summary>
[TableRow]
public sealed partial class Fx_fx
{
    public int FxID = -1;
    [IdOf("Sound_sound")] public int SoundID = -1;
    public string? Path;
    public int Node = -1; // 7: in a window
}

// LATER: CreateEffect, which needs the effects of the running battle
