namespace ClientLogic.GameCommon;

/// <summary>The currencies by their place in the player's purse, and how drops and prices number them instead.</summary>
public static class Currency
{
    public const int Stamina = 1, Diamonds = 2, Gold = 3;

    /// <summary>Draws from the two chests of the shop.</summary>
    public const int SmallDraws = 4, GreatDraws = 5;

    public const int StoneKeys = 6, WoodKeys = 7, ForgeKeys = 8, TalentKeys = 9, PetFood = 10;

    /// <summary>Currencies that a hero has only during a run.</summary>
    public const int Offerings = 11, DestinyKeys = 12;

    /// <summary>Offerings that the monsters of a room still hold.</summary>
    public const int Spoils = 13;

    public const int Experience = 14, Embers = 15, Stardust = 16;

    /// <summary>Earned by tasks of a day or a week, and for the levels of the great pass.</summary>
    public const int BusyPoints = 17, PassStamps = 18;

    /// <summary>Points of a week, which open chests.</summary>
    public const int ChestPoints = 19;

    /// <summary>The goods of both great festivals.</summary>
    public const int KitePaper = 20, KiteBamboo = 21, KiteString = 22;

    /// <summary>Names and icons that the same goods have in the second great festival. No purse holds these.</summary>
    public const int BarleyEars = 37, PumpkinSeeds = 38, DrumSkins = 39;

    /// <summary>The points of a great festival.</summary>
    public const int FestivalPoints = 23;

    /// <summary>Earned by the tasks of the blossom festival, and by those of the two trails.</summary>
    public const int Petals = 24, TrailMarks = 27, HighMarks = 2701;

    public const int Energy = 25;

    /// <summary>Draws from the basket that pets come in.</summary>
    public const int PetDraws = 26;

    /// <summary>Won on the islands of a season, and spent at its stalls.</summary>
    public const int CourageMedals = 28, ChiefMedals = 29;

    /// <summary>Earned by the tasks of a season, and by its battles that are won with stars.</summary>
    public const int Laurels = 30, StarryLaurels = 36;

    /// <summary>Gathered in the opening days of a server.</summary>
    public const int OpeningPoints = 31;

    /// <summary>Found during runs. They open boxes one after the other.</summary>
    public const int Pearls = 32;

    /// <summary>Each cast in the bay brings scales, a good one also old coins.</summary>
    public const int FishScales = 33, ShellCoins = 34;

    /// <summary>Each draw from the pets' basket brings some.</summary>
    public const int PetPoints = 35;

    /// <summary>Brought home on the eve of a season.</summary>
    public const int SeasonLoot = 40;

    /// <summary>Given for bonds between pets. They raise soul skills.</summary>
    public const int SoulLights = 41;

    /// <summary>Won in the defence of the tribe. They buy its booty and the help of the villagers, and lead to its gifts.</summary>
    public const int Merit = 42, Supplies = 43, Renown = 44;

    /// <summary>Found during runs while the bake-off is open.</summary>
    public const int Cookies = 46;

    /// <summary>The currencies that prices, icons and drops number in their own way. All others have the number of their place.</summary>
    private static readonly (int Place, CurrencyType Type)[] types =
    [
        (Stamina, CurrencyType.Key),
        (Diamonds, CurrencyType.Diamond),
        (Gold, CurrencyType.Gold),
        (SmallDraws, CurrencyType.DiamondBoxNormal),
        (GreatDraws, CurrencyType.DiamondBoxLarge),
        (StoneKeys, CurrencyType.StoneKey),
        (WoodKeys, CurrencyType.WoodKey),
        (ForgeKeys, CurrencyType.ForgeKey),
        (TalentKeys, CurrencyType.TalentKey),
        (PetFood, CurrencyType.PetFood),
        (Experience, CurrencyType.Exp),
        (Stardust, CurrencyType.EquipJingHua),
        (BusyPoints, CurrencyType.QuestExp),
        (PassStamps, CurrencyType.PassportExp),
        (Laurels, CurrencyType.SaiJiPoint),
    ];

    public static CurrencyType TypeOf(int place) =>
        Array.Find(types, entry => entry.Place == place) is { Place: > 0 } found ? found.Type : (CurrencyType)place;

    public static int PlaceOf(CurrencyType type) =>
        Array.Find(types, entry => entry.Type == type) is { Place: > 0 } found ? found.Place : (int)type;
}
