using ClientLogic.Common.ConfigBase;
using ClientLogic.GameCommon;
using TableTool;
using static ContentBuild.TableRules;

namespace ContentBuild;

/// <summary>Finds what is sold before anything takes it, and quests that lead into a building without waiting for it.</summary>
internal sealed class TimingChecks(LocalModelManager tables)
{
    private const string PetPage = "PET";

    /// <summary>The windows that lie within a building.</summary>
    private static readonly Dictionary<string, int> buildingsByWindow = new()
    {
        ["WindowID_GodMusicPanel"] = Building.MusicTemple,
        ["WindowID_GodsPlace"] = Building.Realm,
    };

    public IEnumerable<TableFault> Run() =>
    [
        .. Each(tables.FestivalShop, "NeedWeek", offer => offer.ShopType == FestivalShop.MaterialShop
            && FirstJourney(offer.RewardList) is var journey && journey > 1 && offer.IsOpenIn(journey - 2)
                ? $"Nothing takes this before journey {journey}: write [解锁周目]={journey}."
                : null),
        .. Each(tables.PayGift, "Condition", pack => pack.IsOpen == 1
            && FirstJourney(pack.Reward1) > 1 && pack.Condition is not { Length: > 0 }
                ? $"Nothing takes any of this before journey {FirstJourney(pack.Reward1)}."
                : null),
        .. Each(tables.Quest, "BuildType", static quest => FaultOfWay(quest.PageType, quest.OpenPanel, quest.BuildType)),
        .. new[]
        {
            tables.QuestActivity, tables.QuestActivity2, tables.QuestFestival, tables.QuestFestival2,
            tables.QuestSmallFestival, tables.QuestConsume, tables.PassportQuest, tables.SmallFestivalPassportQuest,
        }.SelectMany(static quests =>
            Each(quests, "BuildType", static quest => FaultOfWay(quest.PageType, quest.OpenPanel, quest.BuildType))),
    ];

    /// <summary>The first journey in which at least one of these things is of use.</summary>
    private int FirstJourney(DBCKeyValue[]? rewards) =>
        rewards.Rewards().Select(reward => FirstUse.JourneyOf(tables, reward.type, reward.id)).DefaultIfEmpty(1).Min();

    private static string? FaultOfWay(DBCKeyValue[]? pages, string? window, int building)
    {
        var goal = Array.Exists(pages ?? [], static page => page.StrValue == PetPage)
            ? Building.PetHouse
            : buildingsByWindow.GetValueOrDefault(window ?? "", building);
        return goal == building ? null : $"The quest leads to a place that opens with building {goal}.";
    }
}
