using ClientLogic.Data;
using Screens.Offers;
using Screens.Passes;
using Screens.Quests;
using Screens.Shared;
using Screens.Shop;
using static ClientLogic.NetPacket.MAIL_OPERATE_TYPE;

namespace Screens.Home;

/// <summary>
/// What only waits to be picked up, in the houses, on the way through the chapters and in the lists of tasks. Who comes back gets it in one
/// heap and can set off. Gifts that are chosen, drawn or worth doubling are left to him.
/// </summary>
public static class WaitingGifts
{
    public static void TakeAll() => Save.Purse.ListAllGains(Claim, Claims.ShowSum);

    private static void Claim()
    {
        ClaimFromHouses();
        if (Save.Talents.HasBasket() && Save.mHarvest.get_can_reward())
            AdHarvestUICtrl.EmptyBasket();
        ClaimFromCalendars();
        ClaimFromCards();
        Claims.TakeAll(LettersWithGifts, static letter => letter.SendRequest(MOT_RECEIVE_ITEM), static letter => letter.Gifts);
        ChapterBoxes.OpenReached(Tables.Box_ChapterBox.GetCurrentList(Save.RunData.GetCurWeeks(Station.Story)));
        FinishedTasks.ClaimAll();
        QuestBoxItem.ClaimAll();
        Claims.TakeAll(ReachedBoxes, static box => Save.base_lg.FestivalLottery_BoxExchange(box.Type, box.Step));
        // What was just claimed can bring marks for the trail.
        if (Save.IsCarnivalOpen(GameEvent.Trail))
            ShiLianPassportItem.ClaimAll(PassKind.Trail);
        if (Save.Badges.HasHighTrail())
            ShiLianPassportItem.ClaimAll(PassKind.HighTrail);
        Claims.TakeAll(static () => Save.Badges.HasElitePass() ? JingYingUICtrl.ReadyGifts() : [],
            static gift => Save.base_lg.Passport_GetReward(gift.IsFree, gift.Level));
    }

    private static void ClaimFromHouses()
    {
        foreach (var house in Save.RunData.BuildList.AsSpan())
            if (house.BuildType == Building.HuntingGround ? Save.Hunters.ShouldCollect(forWindow: false) : house.ValueList[0] > 0)
                Save.base_lg.Player_BuildListGetReward(house.BuildType);
    }

    /// <summary>Claims today's gifts. That of the very first day is left in its calendar, which the player so gets to know.</summary>
    private static void ClaimFromCalendars()
    {
        if (Save.Badges.HasFirstMorning() && Save.Events.DaysOpen(GameEvent.FirstMornings) > 0)
            Save.base_lg.OpenServerSign_Request();
        if (Save.Badges.HasBirthdayMorning())
            Save.base_lg.LaceWedding_Sign();
    }

    /// <summary>Claims the free gold, and what paid cards bring today.</summary>
    private static void ClaimFromCards()
    {
        Claims.TakeAll(static () => MonthCard.WithGift, Save.base_lg.Sign_Card);
        foreach (var gold in BuyStoneUICtrl.Kinds)
            if (Save.Cards.OpensGold(gold.SubProductType))
                BuyStoneItem.Claim(gold);
    }

    private static IEnumerable<DMailInfo> LettersWithGifts() =>
        Save.GetMailList().Values.Where(static letter => !letter.IsTaken && letter.MailHaveReward);

    /// <summary>The boxes of events for which the player has the points. The one that grows until its festival ends is left to him.</summary>
    private static IEnumerable<(int Type, int Step)> ReachedBoxes()
    {
        foreach (var row in Tables.FestivalScore.GetAllBeans())
            if (ScoreBoxes.Of(row.ID) is { ClaimEvent: 0 } boxes && Save.Badges.HasScoreBox(row.ID))
                foreach (var step in row.ScoreRewardList ?? [])
                    if (Save.Events.CanTake(boxes, step))
                        yield return (row.ID, step.KeyInt);
    }
}
