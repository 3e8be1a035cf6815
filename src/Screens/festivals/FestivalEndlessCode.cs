/*
 * Sets up the shared endless page for one festival edition, which decides the event, the ranking,
 * the boxes and the counter of games played.
 */
using ClientLogic.GameCommon;
using Screens.Shared;

namespace Screens.Festivals;

/// <summary>The page of a festival's endless run.</summary>
public sealed class FestivalEndlessCode : EndlessTab, IFestivalPage
{
    public FestivalEdition Edition { get; set; } = FestivalEdition.Kites;

    protected override EventPage PageInfo => new(Edition.Endless, "无尽挑战", "无尽挑战活动描述", "无尽挑战规则");

    protected override EndlessGame Rules => new(STATION_TYPE.FESTIVAL, HubWindow: Edition.Window,
        RankType: Edition.EndlessRankType, BoxType: Edition.EndlessBoxType,
        FreeGamesRow: Tuning.FreeFestivalGames, PricesRow: Tuning.FestivalPrices, PlayedToday,
        QuestionText: "是否消耗%s1开始争分夺秒？");

    /// <summary>
    /// Kites counts its games in FestivalBox, and any other edition in FestivalBox2, so a third
    /// edition would share the count of the second.
    /// </summary>
    private int PlayedToday =>
        (Edition == FestivalEdition.Kites ? Save.RunData.FestivalBox : Save.RunData.FestivalBox2).FesivalGameTimes;
}
