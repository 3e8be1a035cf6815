using ClientLogic.Data;
using Game.App;
using LuaInterfaces;

namespace Game.Save;

/// <summary>Month and week cards, and the growth fund.</summary>
public sealed class PaidCards(LocalSave save)
{
    private const uint Never = uint.MaxValue;
    private const int WeekCardsDayRow = 165; // a row of Config_config: the day of the server from which on week cards are sold

    public bool IsValid(int cardType) =>
        cardType is >= PaidCard.Week and <= PaidCard.Little
            && save.base_lg.GetVipBox().MonthCardList[cardType].IsValidTime(cardType, TimeAPI.GetTime());

    /// <summary>Whether the player has what opens a kind of free gold, as <see cref="FreeGold"/> numbers them.</summary>
    public bool OpensGold(int kind) => kind switch
    {
        FreeGold.ForAll => true,
        FreeGold.ForWeekCard => IsValid(PaidCard.Week),
        _ => save.Vip.Passport.BuyTime > 0,
    };

    public bool HasWeekCard(int type) => FindCard(type)?.IsValidTime(type, TimeAPI.GetTime()) == true;

    [ForScripts]
    public int DaysOf(int type) => FindCard(type)?.GetMaxCardDay(type) ?? 0;

    public bool HasChoiceGift(int type) =>
        type is >= PaidCard.FirstChoice and <= PaidCard.LastChoice && HasWeekCard(type) && HasGiftToday(type);

    /// <summary>Whether today's gift waits in one of the week cards whose gifts the player has chosen himself.</summary>
    public bool HasAnyChoiceGift() =>
        HasChoiceGift(PaidCard.FirstChoice) || HasChoiceGift(PaidCard.FirstChoice + 1) || HasChoiceGift(PaidCard.LastChoice);

    public bool AreWeekCardsOffered() => !AreWeekCardsWithheld() && save.GetOpenDayNum() >= GameConfig.GetValue<int>(WeekCardsDayRow);

    /// <summary>Builds of the game that lack certain packs lack week cards, too.</summary>
    public static bool AreWeekCardsWithheld() =>
        Array.Exists([Buyer.WithheldPacksRow, Buyer.WithheldOffersRow], static builds =>
            LocalModelManager.Instance.Config_config.GetNoteStrsList(builds).Contains(BaseInterface.GetIdentifier()));

    public bool HasFund() => save.base_lg.GetPlayerDBWelfare().Fund.BuyTime != -1;

    public bool IsFundTaken(int id) => save.base_lg.GetPlayerDBWelfare().Fund.FundList[id];

    /// <summary>Whether a card has days left, and today's gift was not taken.</summary>
    internal bool HasGiftToday(int type)
    {
        if (FindCard(type) is not { } card)
            return false;
        var day = card.GetNextMonthCardDay(type);
        return day >= 0 && day < card.GetMaxCardDay(type) && IsRewardDue(card);
    }

    internal static bool IsRewardDue(MonthCardInfo card) =>
        card.LastRewardTime == Never || card.LastRewardTime < TimeAPI.GetDaily(offset: 0);

    internal MonthCardInfo? FindCard(int type) => (uint)type < (uint)save.Vip.MonthCardList.GetSize() ? save.Vip.MonthCardList[type] : null;
}
