namespace Game.Services;

/// <summary>The sounds of windows and buttons, by their rows in Sound_sound. Fighters and rooms name their own sounds.</summary>
public static class Sounds
{
    // taps and pages
    public const int BigButton = 1001, Button = 1000001, Tab = 1101;

    /// <summary>Another page is shown in the same window.</summary>
    public const int Page = 1000008;

    public const int Open = 1000013, OpenInBattle = 1000004, OpenSongbook = 1060067, OpenBook = 1040251, OpenTreasure = 1060148;
    public const int Tip = 1000007, PutAway = 1000006;

    // gifts and letters
    public const int Claim = 1060025, ClaimBox = 1060012, ClaimTask = 1060127,
        ClaimQuest = 5200001, ClaimRenown = 1060150, ClaimSong = 1060078;
    public const int Reward = 1060095, Gift = 1060113, Booty = 1060138, StoryGift = 1060065, CodeGift = 1060060, GreatSong = 1060076;
    public const int Fly = 1060009, Letter = 1060063, SeasonFeat = 1060147;

    // chests and wheels
    public const int ChestBreath = 1000009, ChestBurst = 1000012, ChestLaugh = 1060058, Whistle = 1060144;

    /// <summary>A thing comes out of a chest. The sound depends on its quality.</summary>
    public const int Reveal = 1000011, Reveal2 = 1060311, Reveal3 = 1060312, Reveal4 = 1060313, Reveal5 = 1060314;

    public const int WheelClick = 1000005, WheelSpins = 1060136, WheelStops = 1060137, RingStep = 1060119;

    // growing and making
    public const int LevelUp = 1060061, PlaceLevelUp = 1060010, PieceLevelUp = 5200002, Star = 1060011, Promotion = 1060090;
    public const int Recast = 1060110, KeepRecast = 1060111, GemGrows = 1060013, GemShines = 1060164;
    public const int Forge = 1060016, Forged = 1060162, TimeUp = 1060017;
    public const int PutIn = 1060126, PutMain = 1060159, PutPart = 1060160,
        PutOn = 1060317, TakeOff = 1060123, TakePart = 1060161, Extract = 1060122, Paw = 1060049;
    public const int Talent = 1060093, TalentCard = 5200006, Renew = 1060023;
    public const int Lock = 1060139, Unlock = 1060140, UnlockPage = 1060015, UnlockChapter = 1060041;
    public const int Build = 1060002, Raise = 1060003, Built = 1060005;

    // buying
    public const int Pay = 1060104, Order = 1060062, Buy = 1060026, BuyPoints = 1060128, GiveSupplies = 1060151;
    public const int RenewGoods = 1060027, TurnOffer = 1060042, OpenCard = 1060059;

    // seasons, songs and fishing
    public const int Season = 1060024, SeasonEve = 1060158, EnterSeason = 1060045, Stamp = 5200008;
    public const int Offering = 1060066, TakeOfferings = 1040041, Story = 1100001;

    /// <summary>The lowest of seven notes, which follow it.</summary>
    public const int FirstNote = 1060051;

    public const int Cast = 1060154, Catch = 1060155, FishCoin = 1060156, Tide = 1060157;

    // windows of a battle
    public const int Countdown = 1000014, Crit = 1030003, Hurt = 1000102, Heartbeat = 1030076, Roar = 5200013,
        BattleWon = 1030073, Loot = 1030072, BattleLevelUp = 5000007, ImmortalLeaves = 103010001;
    public const int News = 1060141, Knockout = 1060142, LongGame = 1060143, SkillPasses = 5200015, SkillStays = 5200016;
    public const int Toll = 1060073, Bargain = 1060075, PayLife = 1060043,
        WonderGoes = 1060069, MasterComes = 1060038, MasterTeaches = 1060031;
    public const int Victory = 5200009, Defeat = 5200010, Record = 1060050;
}
