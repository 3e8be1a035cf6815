namespace TableTool;

/// <summary>The costs of an attempt to open a socket, and those of a sure success.</summary>
[TableRow]
public sealed partial class Equip_equipSlot
{
    public int ID = -1;
    [Costs] public DBCKeyValue[]? GeneralConsumeSet, PayConsumeSet;
}
