using ClientLogic.GameCommon;
using Screens.Shared;

namespace Screens.Seasons;

/// <summary>The immortal's game, which is played on the eve of a season.</summary>
public sealed class ForeverGameCode : EndlessTab, ISeasonPage
{
    public SeasonEdition Edition { get; set; } = SeasonEdition.A;

    protected override EventPage PageInfo =>
        new(Edition.Eve, "永生者游戏", "永生者游戏活动描述", "永生者游戏规则", RuleText: "永生者游戏规则描述") { RunningText = "前夕剩余时间：%s1" };

    protected override EndlessGame Rules => new(STATION_TYPE.IMMORTAL, HubWindow: Edition.HubWindow,
        RankType: Edition.EndlessRank, BoxType: Edition.EndlessBoxType,
        FreeGamesRow: Tuning.FreeEveGames, PricesRow: Tuning.EvePrices, PlayedToday,
        QuestionText: "是否消耗%s1开始永生者游戏？");

    private int PlayedToday =>
        (Edition == SeasonEdition.A ? Save.RunData.FestivalBox : Save.RunData.FestivalBox2).SeasonPreFesivalGameTimes;
}
