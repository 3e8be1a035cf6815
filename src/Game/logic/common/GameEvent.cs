namespace ClientLogic.GameCommon;

/// <summary>The events of the calendar. Many have a second edition, which takes turns with the first.</summary>
public static class GameEvent
{
    /// <summary>The rounds of the hero road, and those of the great pass.</summary>
    public const int HeroRoad = 1, ElitePass = 3;

    /// <summary>Each day on which something is bought lights a torch of the path.</summary>
    public const int Torches = 4, Torches2 = 5;

    /// <summary>Gifts for all that was bought; <see cref="Lanterns"/> is the market of a festival.</summary>
    public const int Market = 6, Market2 = 7, Lanterns = 8;

    /// <summary>A gift for each day on which enough was bought.</summary>
    public const int Basket = 10, Basket2 = 12;

    /// <summary>Packs that are sold from Friday to Sunday.</summary>
    public const int Weekend = 11, Weekend2 = 66;

    /// <summary>Gifts for what was spent.</summary>
    public const int WellSpent = 13;

    /// <summary>A gift for each of a player's first mornings.</summary>
    public const int FirstMornings = 14;

    /// <summary>Gifts for all glow cubes, and for those of one day.</summary>
    public const int Glow = 15, GlowOfTheDay = 16;

    /// <summary>Fishing in the bay.</summary>
    public const int Bay = 17;

    /// <summary>The great festival of kites until its last gift can be claimed, and what goes on in it.</summary>
    public const int Kites = 19, KiteErrands = 20, KitePoints = 21, KiteWishes = 22, KitePacks = 23, KiteRun = 24;

    /// <summary>The small festival, and what goes on in it.</summary>
    public const int Blossoms = 30, BlossomMornings = 31, BlossomErrands = 32, BlossomPacks = 33, BlossomWishes = 34;

    /// <summary>Passes whose levels are reached by tasks.</summary>
    public const int Trail = 35, HighTrail = 78;

    public const int PetalWheel = 36;

    /// <summary>A picture to colour.</summary>
    public const int Colours = 37;

    /// <summary>
    /// The season of fireflies: the days on which it is played, and those on which its medals can be exchanged, which last a little
    /// longer. Its eve comes first, then a day of preparation, on which the loot of the eve is rewarded.
    /// </summary>
    public const int SeasonPlay = 39, Season = 40, SeasonEve = 41, SeasonPreparation = 42, SeasonEveLoot = 43;

    /// <summary>The season of snow lanterns.</summary>
    public const int SeasonPlay2 = 44, Season2 = 45, SeasonEve2 = 46, SeasonPreparation2 = 47, SeasonEveLoot2 = 48;

    /// <summary>The great festival of drums.</summary>
    public const int Drums = 50, DrumErrands = 51, DrumPoints = 52, DrumWishes = 53, DrumPacks = 54, DrumRun = 55;

    /// <summary>The opening days of a server, on which stamps can be gathered. Their rank lists are shown a day longer.</summary>
    public const int OpeningDays = 61, OpeningDays2 = 63, OpeningRanks = 60, OpeningRanks2 = 62;

    /// <summary>A path of torches that glow cubes light.</summary>
    public const int GlowTorches = 64, GlowTorches2 = 65;

    public const int Birthday = 70;

    /// <summary>The days on which a window announces the torches.</summary>
    public const int TorchNews = 71;

    /// <summary>The defence of the tribe, the days on which attackers are there, and its eve.</summary>
    public const int Defence = 72, Attack = 73, DefenceEve = 74, Defence2 = 75, Attack2 = 76, DefenceEve2 = 77;

    /// <summary>The bake-off until its last gift can be claimed, and the days on which cookies are found and baked.</summary>
    public const int BakeOff = 79, Baking = 80;

    /// <summary>A basket and a path of torches with rounds of their own. Only the server counts their days.</summary>
    public const int PicnicBasket = 128, TorchDays = 129;
}
