namespace Engine.Ui;

/// <summary>Something wrong in a file of views: what, and where.</summary>
public sealed record ViewFault(string File, int Line, string Text)
{
    public override string ToString() => $"{File}({Line}): {Text}";
}
