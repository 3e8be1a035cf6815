/*
 * Passes questions about cards and the fund to Cards, and the one about a running event to Events,
 * keeping nothing itself.
 */
namespace Game.Save;

/// <summary>Cards, the fund and running events by the names that scripts know.</summary>
public sealed partial class LocalSave
{
    public bool IsWelfareCardEnable(int CardType) => Cards.IsValid(CardType);

    public bool IsBuyWeekCard(int type) => Cards.HasWeekCard(type);

    public int GetMaxCardDay(int type) => Cards.DaysOf(type);

    public bool CanRewardWeekCard(int type) => Cards.HasChoiceGift(type);

    public bool IsCanWeekCardShow() => Cards.AreWeekCardsOffered();

    public bool IsBuyFund() => Cards.HasFund();

    public bool IsReceivedFund(int id) => Cards.IsFundTaken(id);

    /// <summary>
    /// The time is in seconds, whereas GetMaxCardDay counts in days.
    /// </summary>
    public int GetCarnivalLeftTime([IdOf("EventCalendar")] ushort carnival_id) => Events.SecondsLeft(carnival_id);
}
