namespace TableTool;

/// <summary>What an attempt to open a socket costs, and what makes it certain.</summary>
[TableRow]
public sealed partial class Equip_equipSlot
{
    public int ID = -1;
    [Costs] public DBCKeyValue[]? GeneralConsumeSet, PayConsumeSet;
}
