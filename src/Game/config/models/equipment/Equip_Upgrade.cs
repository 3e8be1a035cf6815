namespace TableTool;

/// <summary>The costs of the next level, by the current one: for a place for equipment, for its stars, and for a pet.</summary>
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

    /// <summary>The costs of a pet's next level, by currency. Of several entries for a currency the first one counts.</summary>
    public Dictionary<int, int> BabyUpLevelCoins { get; private set; } = [];

    partial void OnRead(RowData row) =>
        BabyUpLevelCoins = BabyCosts.Costs().Where(cost => cost.IsCurrency()).DistinctBy(cost => cost.id)
            .ToDictionary(cost => cost.id, cost => cost.count);
}

public sealed class Equip_UpgradeModel(LocalModelManager tables) : LocalModel<Equip_Upgrade, int>(tables);
