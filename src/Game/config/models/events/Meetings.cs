namespace TableTool;

// Offers that the hero gets from figures in the rooms.

/// <summary>A skill that a figure may give.</summary>
[TableRow("Room_eventangelskill", "Room_eventgameturn")]
public sealed partial class GivenSkill
{
    public int EventID = -1;
    [IdOf("Skill_skill")] public int GetID = -1;
    public int Weight = -1;
}

/// <summary>A skill of the contract desk, and what the hero may lose for it.</summary>
[TableRow]
public sealed partial class Room_eventdemontext2skill
{
    public int EventID = -1;
    [IdOf("Skill_skill")] public int GetID = -1;
    [IdOf("Room_eventdemontext2lose")] public int[]? Loses;
    public int Weight = -1;
}

[TableRow]
public sealed partial class Room_eventdemontext2lose
{
    public int ID = -1;
    [IdOf("Goods_food")] public int LoseID = -1;
    [TextId] public string? Content1; // what it is
}

/// <summary>A cup of the lemonade stand.</summary>
[TableRow]
public sealed partial class Shop_ReadyShop
{
    public int ID = -1;
    public int PriceType = -1; // 1 gold, 2 diamonds, else free
    public int Price = -1;
    [IdOf("Shop_item")] public int ProductId = -1;
}

/// <summary>A potion of a run, or a choice between several.</summary>
[TableRow]
public sealed partial class Shop_item
{
    private const int ChoiceType = 2;

    public int ID = -1;
    public int EffectType = -1;
    public string[]? EffectArgs;
    public int ItemID = -1; // as the run remembers it
    public int Quality = -1;

    /// <summary>The potions from which one is drawn, each with its weight; none for a single potion.</summary>
    public IEnumerable<(int Weight, int Potion)> Choices => EffectType != ChoiceType ? [] : (EffectArgs ?? [])
        .Select(static text => Array.ConvertAll(text.Split(','), static part => int.TryParse(part, out var number) ? number : 0))
        .Where(static pair => pair.Length == 2)
        .Select(static pair => (pair[0], pair[1]));
}
