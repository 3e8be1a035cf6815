namespace TableTool;

/// <summary>
/// The rows of Config_config, which tune the game, that are used in several places. Rows for a single place are named there.
/// </summary>
public static class Tuning
{
    // stamina, keys and potions
    public const int FullStamina = 1001, SecondsPerStamina = 1002, BattleStamina = 1003, RaidStamina = 5012;
    public const int RealmKey = 1005, RealmKeyCount = 1006;
    public const int Potion = 158, MaxPotions = 156, PotionsPerRevival = 157;

    // what is open
    public const int HasArtifacts = 24, HasBounties = 10034, HasSeasons = 10040, HasOpeningDays = 10050, HasAncients = 10057;
    public const int HasWishBoxes = 10065, HasLittleCard = 10071, HasWardrobe = 10095, HasNoDefence = 10101, HidesChances = 10048;

    // from when on
    public const int OffersLevel = 13, FundLevel = 161, ExperiencedJourney = 1051, MulchJourney = 8202, StarSeason = 10064;
    public const int SocketJourney = 5013, RecastJourney = 5014, RaidJourney = 5015;
    public const int AncientJourney = 10062, BrightJourney = 10100, LooksJourney = 10077, HighTrailJourney = 10105;
    public const int ThanksDay = 10088, ThanksJourney = 10089;

    // the tribe
    public const int HarvestDays = 140, MinHuntTime = 153, FreeHunts = 154, NoteMinutes = 3004;

    // pets
    public const int FirstPet = 16, FightingPets = 10052, HasPetAwakening = 25, BasketJourney = 10038, FootprintMaxStars = 10075, FootprintMaxAwakening = 10076;
    public const int BlessingPrice = 7001, MaxBlessings = 7002, LessonsPerBlessing = 7003;

    // things, packs and prices
    public const int RenameCard = 10032, Tinder = 10036, StampPrice = 155;
    public const int FreeOpeningBox = 10049, ChoiceEdition = 10037, JourneysAhead = 10078;
    public const int DoubledPackGroup = 9021, DoubledPackNumber = 9022, MaterialPack = 4002;

    /// <summary>The lists of packs that are sold during an event.</summary>
    public const int KitePacks = 9050, DrumPacks = 10042, EvePacks = 10083, WeekendPacks = 10014, WeekendPacks2 = 10058;

    /// <summary>The skill with which suits need fewer pieces.</summary>
    public const int EasierSuitsSkill = 10069;

    // battles
    public const int ExitGoods = 6001, RealmExitGoods = 6003, FarewellGift = 8003, ExplainedBuff = 9011;

    /// <summary>How many games of an event are free each day, and the prices of further ones.</summary>
    public const int FreeFestivalGames = 10003, FestivalPrices = 10004, FreeEveGames = 10073, EvePrices = 10072;

    /// <summary>What the first revival in a battle costs. The prices of further ones follow it.</summary>
    public const int FirstRevivalPrice = 92;

    /// <summary>The row with the price of a further run in the secret realm on one day. Up to the seventh run the price rises.</summary>
    public static int RealmPriceRow(int paidRuns) => 8100 + Math.Min(paidRuns, 6);
}
