namespace TableTool;

/// <summary>What furnaces burn, as rows of Equip_equip.</summary>
public static class Fuel
{
    public const int Tinder = 40002, Charcoal = 40003;
}
