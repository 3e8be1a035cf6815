namespace ClientLogic.Data;

/// <summary>What the tables say about the skill: its own row, and that of the skill which it is a form of.</summary>
public sealed partial class SkillInfo
{
    private RowData? row;
    private RowData? template;

    [ForScripts]
    public DBCKeyValue? GetSubDBC(string subKey) => row?.GetSubDBC("RuneOption", subKey);

    partial void OnCleaned()
    {
        row = null;
        template = null;
        IsInit = false;
    }
}
