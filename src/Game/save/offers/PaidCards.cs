using ClientLogic.Data;
using Game.App;
using LuaInterfaces;

namespace Game.Save;

/// <summary>Month and week cards, and the growth fund.</summary>
public sealed class PaidCards(LocalSave save)
{
    private const uint Never = uint.MaxValue;
    private const int WeekCardsDay = 165;

    public bool IsValid(int cardType) =>
        cardType is >= PaidCard.Week and <= PaidCard.Little
            && save.base_lg.GetVipBox().MonthCardList[cardType].IsValidTime(cardType, TimeAPI.GetTime());

    public bool HasWeekCard(int type) => Card(type)?.IsValidTime(type, TimeAPI.GetTime()) == true;

    public int DaysOf(int type) => Card(type)?.GetMaxCardDay(type) ?? 0;

    public bool IsDue(int type) => type is >= PaidCard.FirstOwn and <= PaidCard.LastOwn && HasWeekCard(type)
        && Card(type)!.GetNextMonthCardDay(type) is >= 0 and var day && day < DaysOf(type)
        && IsRewardDue(Card(type)!);

    /// <summary>Whether today's gift of a card that the player has filled waits.</summary>
    public bool IsOwnDue() => IsDue(PaidCard.FirstOwn) || IsDue(PaidCard.FirstOwn + 1) || IsDue(PaidCard.LastOwn);

    public bool AreOffered() => !AreWithheld() && save.GetOpenDayNum() >= GameConfig.GetValue<int>(WeekCardsDay);

    /// <summary>Some builds of the game are sold without certain packs, and without what thanks for them.</summary>
    public static bool AreWithheld() => Array.Exists([10054, 10055],
        static builds => LocalModelManager.Instance.Config_config.GetNoteStrsList(builds).Contains(BaseInterface.GetIdentifier()));

    public bool HasFund() => save.base_lg.GetPlayerDBWelfare().Fund.BuyTime != -1;

    public bool IsFundTaken(int id) => save.base_lg.GetPlayerDBWelfare().Fund.FundList[id];

    internal static bool IsRewardDue(MonthCardInfo card) => card.LastRewardTime == Never || card.LastRewardTime < TimeAPI.GetDaily(0);

    internal MonthCardInfo? Card(int type) => (uint)type < (uint)save.Vip.MonthCardList.GetSize() ? save.Vip.MonthCardList[type] : null;
}
