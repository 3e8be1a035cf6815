using ClientLogic.Data;
using Game.App;
using LuaInterfaces;

namespace Game.Save;

/// <summary>Week cards and the growth fund.</summary>
public sealed partial class LocalSave
{
    private const uint Never = uint.MaxValue;

    public bool IsBuyWeekCard(int type) => Card(type)?.IsValidTime(type, TimeAPI.GetTime()) == true;

    public int GetMaxCardDay(int type) => Card(type)?.GetMaxCardDay(type) ?? 0;

    public bool CanRewardWeekCard(int type) => type is >= 3 and <= 5 && IsBuyWeekCard(type) && Card(type)!.GetNextMonthCardDay(type) is >= 0 and var day && day < GetMaxCardDay(type)
        && IsRewardDue(Card(type)!);

    /// <summary>Days since the player's server opened.</summary>
    public int GetOpenDayNum() => (int)(((long)TimeAPI.GetTime() - GetServerOpenTime()) / TimeAPI.Day);

    public bool IsCanWeekCardShow() => !IsBuildWithoutOffers() && GetOpenDayNum() >= GameConfig.GetValue<int>(165);

    /// <summary>Some builds of the game are sold without certain packs, and without what thanks for them.</summary>
    public static bool IsBuildWithoutOffers() => Array.Exists([10054, 10055],
        static builds => LocalModelManager.Instance.Config_config.GetNoteStrsList(builds).Contains(BaseInterface.GetIdentifier()));

    public bool IsBuyFund() => base_lg.GetPlayerDBWelfare().Fund.BuyTime != -1;

    public bool IsReceivedFund(int id) => base_lg.GetPlayerDBWelfare().Fund.FundList[id];

    internal static bool IsRewardDue(MonthCardInfo card) => card.LastRewardTime == Never || card.LastRewardTime < TimeAPI.GetDaily(0);

    internal MonthCardInfo? Card(int type) => (uint)type < (uint)Vip.MonthCardList.GetSize() ? Vip.MonthCardList[type] : null;
}
