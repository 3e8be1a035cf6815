namespace TableTool;

public enum PropType
{
    eCurrency = 1,
    eEquip = 3,
    eCard = 5,

    /// <summary>A pet that has just come. It is only shown: no reward consists of it.</summary>
    ePet = 6,
}

/// <summary>The currencies as drops and rewards number them. The player's currency box has numbers of its own.</summary>
public enum CurrencyType
{
    Gold = 1,
    Diamond = 2,
    Key = 3,
    Reborn = 4,
    Exp = 5,
    ForgeKey = 6,
    TalentKey = 7,
    PetFood = 8,
    Scroll = 9,
    WoodKey = 10,
    StoneKey = 11,
    HuoZhong = 12,
    EquipJingHua = 13,
    TongYong = 14,
    QuestExp = 15,
    PassportExp = 16,
    SaiJiPoint = 17,
    FishJiFen = 18,
    FishGuBi = 19,
    BabyDoul = 20,
    DiamondBoxNormal = 21,
    DiamondBoxLarge = 22,
    Equip_Random_Quality_1 = 101,
    Equip_Random_Quality_2 = 102,
    Equip_Random_Quality_3 = 103,
    Equip_Random_Quality_4 = 104,
    Equip_Random_Quality_5 = 105,
    Equip_Random_Quality_6 = 106,
    Equip_Random_Quality_7 = 107,
    Equip_Random_Quality_8 = 108,
    EquipExp_Random = 201,
    Free_Ad = 301,
    LevelExp = 1001,
    BattleGold = 1002,
    BattleDiamond = 1003,
}

/// <summary>One reward on its way to the player. Rewards of the same thing are equal, whatever their amount.</summary>
public sealed class DropData(PropType type, int id, int count) : IEquatable<DropData>
{
    public PropType type = type;
    public int id = id;
    public int count = count;

    /// <summary>The number of the item in the player's bag; 0 until it lies there.</summary>
    public ulong uniqueid;

    /// <summary>Called when the window of this reward has closed.</summary>
    public Action? OnClose;

    [ForScripts]
    public bool is_base_currency => type == PropType.eCurrency && id is (>= 1 and <= 4) or 21 or 22;

    /// <summary>Whether it flies to the top of the screen.</summary>
    [ForScripts]
    public bool can_fly => type == PropType.eCurrency && id is >= 1 and <= 3;

    /// <summary>Whether it is material that raises the level of equipment.</summary>
    public bool is_equipexp => type == PropType.eEquip && id is >= 30101 and <= 30104;

    public bool Equals(DropData? other) => other is not null && other.type == type && other.id == id;

    public override bool Equals(object? obj) => Equals(obj as DropData);

    public override int GetHashCode() => HashCode.Combine(type, id);

    public override string ToString() => $"{id}:{count}!";
}
