namespace ClientLogic.GameCommon;

/// <summary>What a video can be watched for, as ViewVideo numbers it.</summary>
public static class VideoFor
{
    /// <summary>A pack of the day twice, another hunt, and a revival.</summary>
    public const int DoubledPack = 0, Hunt = 1, Revival = 2;

    public const int Stamina = 3, Gold = 7;

    /// <summary>
    /// The bonuses of the master, the lucky jar after a strong monster, other skills to choose from, and the wizard's offer.
    /// </summary>
    public const int Master = 4, Jar = 5, Skills = 8, Wizard = 14;

    /// <summary>Half as much gold again at the end of a run.</summary>
    public const int RunGold = 15;

    /// <summary>The great gift of a melody, and that of a bounty.</summary>
    public const int Melody = 6, Bounty = 9;

    /// <summary>A turn of the wheel of petals, new goods at the stall, a box on the way twice, and a draw from the small chest.</summary>
    public const int PetalWheel = 10, NewGoods = 11, ChapterBox = 12, Draw = 13;
}
