namespace TableTool;

/// <summary>The two parts of a random name, as ids of texts.</summary>
[TableRow]
public sealed partial class Name_NickName
{
    public int ID = -1;
    public string? LastName, FirstName;
}
