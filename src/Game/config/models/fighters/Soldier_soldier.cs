namespace TableTool;

/// <summary>What a monster leaves behind.</summary>
[TableRow]
public sealed partial class Soldier_soldier
{
    [IdOf("Character_Char")] public int CharID = -1;
    public string? Notes;
    [IdOf("Drop_Gold")] public int GoldDropLevel = -1;
    public int ScrollDropLevel = -1;
    [IdOf("Drop_Gold")] public int GoldDropGold1 = -1; // while a gold monster is hit
    [IdOf("Drop_Gold")] public int GoldDropGold2 = -1; // in gold stages
    public float EquipRate;
    public int Exp = -1;
    public int DropRadius = -1;
    public int HPDrop1 = -1, HPDrop2 = -1, HPDrop3 = -1; // chances of hearts, in per cent
    [IdOf("Sound_sound")] public int BodyHitSoundID = -1;
}

public sealed class Soldier_soldierModel(LocalModelManager tables) : LocalModel<Soldier_soldier, int>(tables);
