namespace ClientLogic.GameCommon;

/// <summary>
/// The slots of a player's custom data: small numbers that the server keeps for single features. A new slot that screens write goes
/// behind <see cref="FollowedEvents"/>. One that decides about something of value, such as whether today's gift was taken, goes behind
/// <see cref="FirstServerSlot"/>.
/// </summary>
public static class PlayerSlot
{
    /// <summary>When the last free draw was taken from each chest of the shop.</summary>
    public const int SmallDrawTime = 1, GreatDrawTime = 2;

    public const int HasName = 4;

    /// <summary>The day of the last gift for those who have paid, and the last one that was seen.</summary>
    public const int PaidGiftDay = 6, SeenPaidGift = 7;

    /// <summary>The plans in use. The plans themselves lie behind them.</summary>
    public const int PetPlan = 101, TalentPlan = 152, OutfitPlan = 278;

    /// <summary>The farthest room of chapters and of the hero road.</summary>
    public const int FarthestRoom = 302, FarthestHeroRoom = 308;

    /// <summary>The stage that is chosen in each mode. The slot of the hero road holds one less than the stage.</summary>
    public const int Chapter = 315, HeroStage = 328, RealmStage = 343, FestivalStage = 368,
        SeasonStage = 377, ImmortalStage = 416, TrainingStage = 418, DefenceStage = 420;

    /// <summary>How far the player is in each lesson, and which new functions were explained.</summary>
    public const int BattleLesson = 316, NewFunction = 320, TribeLesson = 322, StageLesson = 333,
        ForgeLesson = 338, SecondBattleLesson = 339, PetLesson = 344, TowerLesson = 378, LightLesson = 379;

    /// <summary>The steps of guides through single features.</summary>
    public const int CardGuide = 303, PetGuide = 304, WordGuide = 305, EquipmentGuide = 306, TribeGuide = 321;

    /// <summary>The gods whose skills were offered and not taken yet, each behind its skills.</summary>
    public const int OfferedGod = 348, OfferedGod2 = 372, OfferedGod3 = 376;

    public const int FirstDefeat = 335, FirstCharge = 336, FirstIn = 337, DreamStage = 341, LastLogin = 349;

    /// <summary>Whether the player has heard of the hero road: see <see cref="Game.Save.FirstSteps.HeroRoadAnnounced"/>.</summary>
    public const int HeroRoadNews = 334;

    /// <summary>What the player has looked at, so that it has no badge any more.</summary>
    public const int SeenRanks = 5, SeenJourney = 323, SeenHeroJourney = 329, SeenPicnicBasket = 360,
        SeenTorchDays = 361, SeenLanterns = 362, SeenWellSpent = 386, SeenChoices = 387,
        SeenSeasonWeek = 388, SeenSeason = 389, SeenDefenceWeek = 421, SeenMorning = 422, SeenDefence = 423;

    /// <summary>Which buttons have come to the sides of the village today.</summary>
    public const int ButtonsOfDay = 424;

    /// <summary>The events that the player has opened from the village: a bit for each of their buttons.</summary>
    public const int FollowedEvents = 425;

    /// <summary>Furnaces that the player has opened by his own hand.</summary>
    public const int ThirdFurnace = 324, FourthFurnace = 325;

    public const int HeroRound = 327, RunIsWon = 332, AnnouncedSeason = 412;

    /// <summary>The stage of a season that the last victory has opened, until the list of stages has shown it.</summary>
    public const int OpenedSeasonStage = 390;

    /// <summary>The type of tasks that the window of a season lists.</summary>
    public const int ListedSeasonTasks = 391;

    /// <summary>Which of the player's looks the hero shows.</summary>
    public const int ShownLook = 353;

    /// <summary>Help after defeats: the time, the id and the sort number of the last offer, and the defeats since then.</summary>
    public const int HelpTime = 354, HelpOffer = 355, HelpSort = 356, DefeatsSinceHelp = 380;

    /// <summary>The day on which a milestone of the first kind opened its last offer. The other kinds follow.</summary>
    public const int MilestoneDay = 381, MilestoneKinds = 5;

    /// <summary>How often the player was defeated in each mode. Only the server writes these slots.</summary>
    public const int Defeats = 350, HeroDefeats = 351, RealmDefeats = 352;

    /// <summary>How many runs the player has begun, and the cycle of runs in which the master comes next.</summary>
    public const int MasterRuns = 364, MasterCycle = 365;

    /// <summary>Whether badges show that the player can pay for something at a stall.</summary>
    public const int ShowsBargains = 367;

    /// <summary>When the player last watched a video for a draw. All videos rest for a while after it.</summary>
    public const int LastVideo = 413;

    public const int StallIsReset = 414, ImmortalBuffs = 415, FullStaminaReported = 417, ThanksOffered = 419;

    /// <summary>From here on only the server writes. A screen that sets such a slot sends the server a request.</summary>
    public const int FirstServerSlot = 450;

    /// <summary>Dares that are won and paid for.</summary>
    public const int WonDares = 451;

    /// <summary>The last <see cref="Deed"/> of a run that only the client has seen. Each time it is set, the deed counts once more.</summary>
    public const int SeenDeed = 452;

    /// <summary>How many monsters fell in the last room. Each time it is set, so many count.</summary>
    public const int RoomKills = 453;

    /// <summary>How many packets of the player the server had received when he entered the world.</summary>
    public const int ReceivedPackets = 460;

    /// <summary>How many things the player has paid for during runs. It tells the client whether its last order was paid.</summary>
    public const int PaidOrders = 461;

    /// <summary>How often the player has taken what the village found while he was away. The next finds depend on it.</summary>
    public const int TakenFinds = 462;

    /// <summary>Since when the basket of the harvest talent gathers, in seconds since 1970; 0 while there is none.</summary>
    public const int BasketSince = 463;

    /// <summary>How many market leaves the player's account has today.</summary>
    public const int Leaves = 464;
}
