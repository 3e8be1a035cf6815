namespace TableTool;

/// <summary>What the next level costs, from each level on: of a place for equipment, of its star, of a pet.</summary>
[TableRow]
public sealed partial class Equip_Upgrade
{
    public int LevelId = -1;
    public int UpMaterials = -1;
    public int UpCoins = -1;
    public int StarUpExp = -1;
    public int BabyUpLevelItemNum = -1;
    [Column("BabyUpLevelCoins"), Costs] public DBCKeyValue[]? BabyCosts;
    public int BabyStarCondNum = -1;

    /// <summary>What the next level of a pet costs, by currency; the first entry of a currency counts.</summary>
    public Dictionary<int, int> BabyUpLevelCoins { get; private set; } = [];

    partial void OnRead(RowData row) =>
        BabyUpLevelCoins = BabyCosts.Costs().Where(cost => cost.IsCurrency()).DistinctBy(cost => cost.id)
            .ToDictionary(cost => cost.id, cost => cost.count);
}

public sealed class Equip_UpgradeModel(LocalModelManager tables) : LocalModel<Equip_Upgrade, int>(tables);
