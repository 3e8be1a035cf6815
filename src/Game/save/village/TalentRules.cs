namespace Game.Save;

/// <summary>What the talent altar asks for, on both sides.</summary>
public static class TalentRules
{
    public const int ResetPrice = 100; // diamonds

    /// <summary>Each run begins with so many threads of fate for each of these that is open.</summary>
    public const int Threads = 2;

    private const int SureFoot = 116, StrongArms = 121, TwoForOne = 101, Tithe = 110;

    public static bool GivesThreads(int talent) => talent is SureFoot or StrongArms;

    /// <summary>Whether the battle has to show threads of fate.</summary>
    public static bool UsesThreads(int talent) => GivesThreads(talent) || talent == TwoForOne;

    /// <summary>The currency that a room has to hold for a talent, and what it brings then.</summary>
    public static (int Found, int More, int Amount) MoreOf(Skill_slotout talent, int points) => talent.GroupID switch
    {
        TwoForOne => (Currency.ForgeKeys, Currency.DestinyKeys, 1),
        Tithe => (Currency.PetFood, Currency.Offerings,
            (int)(Goods_goods.GetGoodDatas(talent.GetAttributesByLevel(points)).FirstOrDefault()?.value ?? 0)),
        _ => default,
    };

    /// <summary>Talent keys for one more point.</summary>
    /// <param name="points">Those that the talent has.</param>
    public static int PointPrice(Skill_slotout talent, int points) =>
        Math.Max(talent.InitialValue, 0) + Math.Max(talent.NoncombatanDuty, 0) * points;

    /// <summary>Talent keys for the first points together.</summary>
    public static int PriceOf(Skill_slotout talent, int points) => Enumerable.Range(0, points).Sum(before => PointPrice(talent, before));
}
