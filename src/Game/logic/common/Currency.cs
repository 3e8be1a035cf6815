namespace ClientLogic.GameCommon;

/// <summary>The places of the player's purse that the game deals with, by what lies there, and how else money is numbered.</summary>
public static class Currency
{
    public const int Stamina = 1, Diamonds = 2, Gold = 3;

    /// <summary>Draws from the two chests of the shop.</summary>
    public const int SmallDraws = 4, GreatDraws = 5;

    public const int StoneKeys = 6, WoodKeys = 7, ForgeKeys = 8, TalentKeys = 9, PetFood = 10;

    /// <summary>A hero has these only on his way through a chapter.</summary>
    public const int Offerings = 11, DestinyKeys = 12;

    /// <summary>Offerings that the monsters of a room still hold.</summary>
    public const int Spoils = 13;

    public const int Experience = 14, Embers = 15, Stardust = 16;

    /// <summary>For tasks of a day or a week, and for the great pass.</summary>
    public const int BusyPoints = 17, PassStamps = 18;

    /// <summary>Points of a week, which open chests.</summary>
    public const int ChestPoints = 19;

    /// <summary>The goods of both great festivals.</summary>
    public const int KitePaper = 20, KiteBamboo = 21, KiteString = 22;

    /// <summary>What they are called in the second one. Nobody owns these: they are there for their names and icons.</summary>
    public const int BarleyEars = 37, PumpkinSeeds = 38, DrumSkins = 39;

    /// <summary>What a great festival counts.</summary>
    public const int FestivalPoints = 23;

    /// <summary>For the errands of the blossoms, and for those of both trails.</summary>
    public const int Petals = 24, TrailMarks = 27, HighMarks = 2701;

    public const int Energy = 25;

    /// <summary>Draws from the basket that pets come in.</summary>
    public const int PetDraws = 26;

    /// <summary>Won on the islands of a season, and spent at its stalls.</summary>
    public const int CourageMedals = 28, ChiefMedals = 29;

    /// <summary>For the tasks of a season, and for its feats that are done with stars.</summary>
    public const int Laurels = 30, StarryLaurels = 36;

    /// <summary>Gathered in the opening days of a server.</summary>
    public const int OpeningPoints = 31;

    /// <summary>Found along the way, for boxes that open in turn.</summary>
    public const int Pearls = 32;

    /// <summary>Each cast in the bay brings scales, a good one also old coins.</summary>
    public const int FishScales = 33, ShellCoins = 34;

    /// <summary>Each draw from the pets' basket brings some.</summary>
    public const int PetPoints = 35;

    /// <summary>Brought home on the eve of a season.</summary>
    public const int SeasonLoot = 40;

    /// <summary>Bonds between pets shine with them; they raise soul skills.</summary>
    public const int SoulLights = 41;

    /// <summary>Won in the defence of the tribe: for its booty, for the help of the villagers, and for its gifts.</summary>
    public const int Merit = 42, Supplies = 43, Renown = 44;

    /// <summary>Found on the way while the bake-off runs.</summary>
    public const int Cookies = 46;

    /// <summary>Prices, icons and the tables of drops number these in their own way, and all others by their place.</summary>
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
