namespace ClientLogic.GameCommon;

/// <summary>The people of the village, as servers call them. Players read their names in their own language.</summary>
public static class VillagerNames
{
    public static readonly IReadOnlyList<string> All =
    [
        "Hazel", "Filbert", "Bramble", "Poppy", "Thistle", "Juniper", "Moss", "Clover", "Acer", "Wren",
        "Sorrel", "Tansy", "Rowan", "Pip", "Marigold", "Burdock", "Fern", "Linden", "Teasel", "Nettle",
    ];
}
