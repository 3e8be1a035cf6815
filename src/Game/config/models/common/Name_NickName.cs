namespace TableTool;

/// <summary>The two halves of a name that the game makes up, as ids of texts.</summary>
[TableRow]
public sealed partial class Name_NickName
{
    public int ID = -1;
    public string? LastName, FirstName;
}
