using Game.Battle;
using Money = ClientLogic.GameCommon.Currency;

namespace TableTool;

/// <summary>Something that the spring of the gods offers the hero for coins.</summary>
[TableRow]
public sealed partial class God_Spring
{
    public const int Healing = 3;

    /// <summary>The kind that is paid with a share of the hero's life.</summary>
    public const int PaidWithLife = 15;

    public int ID = -1;
    public int GroupID = -1;
    public int WeekID = -1, Stage = -1; // -1: always
    public string? Name;
    public int Type = -1; // 1 or 2: one of the first kind is offered, two of the second
    public int NeedBuildType = -1;
    [Column("NeedCoins")] public DBCKeyValue[]? Prices;
    public string? Icon;
    [IdOf("Skill_skill")] public int SkillID = -1;
    [Column("Attributes"), AttributeTexts] public DBCKeyValue[]? AttributeTexts;
    [Column("ServerReward")] public DBCKeyValue[]? Rewards;
    [Column("DescText")] public DBCKeyValue[]? Descriptions;
    public int LimitNum = -1; // above 0: a skill that is offered once a battle

    /// <summary>The currency that the offer gives; 0 when it works on the hero instead.</summary>
    public int Currency => GroupID switch
    {
        6 => Money.ForgeKeys,
        7 => Money.Gold,
        8 => Money.TalentKeys,
        _ => 0,
    };

    /// <summary>The prices that it can have, by their number; the other maps have the same keys.</summary>
    public Dictionary<int, int> NeedCoins { get; private set; } = [];

    public Dictionary<int, string?> Attributes { get; private set; } = [];

    public Dictionary<int, int> ServerReward { get; private set; } = [];

    public Dictionary<int, string?> DescText { get; private set; } = [];

    partial void OnRead(RowData row)
    {
        NeedCoins = Prices.ByKey(entry => entry.IntValue);
        Attributes = AttributeTexts.ByKey(entry => entry.StrValue);
        ServerReward = Rewards.ByKey(entry => entry.IntValue);
        DescText = Descriptions.ByKey(entry => entry.StrValue);
    }
}

public sealed class God_SpringModel(LocalModelManager tables) : LocalModel<God_Spring, int>(tables)
{
    /// <summary>The constant that names the skill which only chapters offer.</summary>
    private const int ChapterSkillConstant = 6004;

    /// <summary>This offer does not come to a hero who has the skill "Sweet Offerings".</summary>
    private const int OfferWithoutSweetOfferings = 270, SweetOfferingsSkill = 9900009;

    /// <summary>The offers of a week and stage, by type.</summary>
    public Dictionary<int, List<God_Spring>> GetDictByType(int weekID, int stage) =>
        GetAllBeans().Where(offer => IsForStage(offer, weekID, stage)).GroupBy(offer => offer.Type)
            .ToDictionary(type => type.Key, type => type.ToList());

    /// <summary>Whether something may be offered now.</summary>
    public bool IsCanRandom(God_Spring spring)
    {
        if (spring.NeedBuildType >= 1 && !Tables.Player.GetBuildIsOpen(spring.NeedBuildType))
            return false;
        var isOutsideChapters = Tables.Player.HeroMode is >= Station.Realm and <= Station.Immortal;
        if (isOutsideChapters && spring.SkillID == Tables.Config_config.GetValue<int>(ChapterSkillConstant))
            return false;
        var isOfferedOnce = spring is { LimitNum: > 0, SkillID: > 0 };
        if (isOfferedOnce && Tables.Player.Run?.mLearnSpringList.Contains(spring.ID) == true)
            return false;
        return spring.ID != OfferWithoutSweetOfferings || Tables.Battle.Hero?.IsSkillActive(SweetOfferingsSkill) != true;
    }

    /// <summary>What the spring offers first: one thing of type 1 and two of type 2, each with the number of its price.</summary>
    public Dictionary<int, int> GetGodSpringDict(int weekID, int stage)
    {
        var offers = new Dictionary<int, int>();
        var types = GetDictByType(weekID, stage);
        DrawOffers(types.GetValueOrDefault(1, []), count: 1, offers);
        DrawOffers(types.GetValueOrDefault(2, []), count: 2, offers);
        return offers;
    }

    /// <summary>
    /// Draws one more offer, which the hero does not have yet, and drinks at once: nothing heals him while he is whole. Null when nothing
    /// is left.
    /// </summary>
    public God_Spring? GetRandomSpring(int weekID, int stage)
    {
        var hero = Tables.Battle.Hero;
        var candidates = GetAllBeans().FindAll(offer =>
            IsForStage(offer, weekID, stage) && hero?.SpringOffers.ContainsKey(offer.ID) != true && IsCanRandom(offer)
                && (offer.GroupID != God_Spring.Healing || hero?.IsWhole != true));
        return candidates.Count == 0 ? null : candidates[GameLogic.Random(0, candidates.Count)];
    }

    private void DrawOffers(List<God_Spring> candidates, int count, Dictionary<int, int> offers)
    {
        var remaining = candidates.FindAll(IsCanRandom);
        for (var i = 0; i < count && remaining.Count > 0; i++)
        {
            var offer = remaining[GameLogic.Random(0, remaining.Count)];
            remaining.Remove(offer);
            offers[offer.ID] = GameLogic.Random(0, offer.NeedCoins.Count);
            Tables.Battle.Hero?.OfferSpring(offer.ID);
        }
    }

    /// <summary>Whether an offer can come in a stage. With -1 as its week or its stage, it can come in all of them.</summary>
    private static bool IsForStage(God_Spring offer, int week, int stage)
    {
        var isForAll = offer.WeekID == -1 || offer.Stage == -1;
        return isForAll || (offer.WeekID == week && offer.Stage == stage);
    }
}
