namespace Game.Save;

/// <summary>What talents cost and bring. Client and server both use these rules.</summary>
public static class TalentRules
{
    public const int ResetPrice = 100; // diamonds

    /// <summary>How many threads of fate a run begins with, for each talent that gives them.</summary>
    public const int ThreadsPerTalent = 2;

    private const int SureFoot = 116, StrongArms = 121, TwoForOne = 101, Tithe = 110;

    /// <summary>Whether a run begins with threads of fate for this talent.</summary>
    public static bool GivesThreads(int talent) => talent is SureFoot or StrongArms;

    /// <summary>Whether the screen of a battle has to show threads of fate for this talent.</summary>
    public static bool UsesThreads(int talent) => GivesThreads(talent) || talent == TwoForOne;

    /// <summary>
    /// What a talent adds to the drops of a room: when a currency is found there, the hero gets an amount of another one.
    /// </summary>
    public static (int Found, int More, int Amount) ExtraDropOf(Skill_slotout talent, int points) => talent.GroupID switch
    {
        TwoForOne => (Currency.ForgeKeys, Currency.DestinyKeys, 1),
        Tithe => (Currency.PetFood, Currency.Offerings,
            (int)(Goods_goods.GetGoodDatas(talent.GetAttributesByLevel(points)).FirstOrDefault()?.value ?? 0)),
        _ => default,
    };

    /// <summary>How many talent keys one more point costs.</summary>
    /// <param name="points">The points that the talent has already.</param>
    public static int PointPrice(Skill_slotout talent, int points) =>
        Math.Max(talent.InitialValue, 0) + Math.Max(talent.NoncombatanDuty, 0) * points;

    /// <summary>How many talent keys the first points of a talent cost together.</summary>
    public static int PriceOf(Skill_slotout talent, int points) => Enumerable.Range(0, points).Sum(point => PointPrice(talent, point));
}
