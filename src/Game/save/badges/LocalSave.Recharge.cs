/*
 * Decides which paying and sign-in events are open and whether their badges show, from the payment
 * records in Vip, the event calendar and the model tables. Most badge checks first require their
 * event to run and then look for a day or a paid amount with a reward. The two blessings instead
 * go through BlessingDays, which picks the running event and its length in one step.
 * RedChangeAction changes no state; it sends the notice on which screens ask again.
 */
using ClientLogic.Data;
using Game.App;
using static Game.Save.BadgeChecks;

namespace Game.Save;

/// <summary>Which events are open, and the badges of those that reward payments and signing in.</summary>
public sealed partial class LocalSave
{
    /// <summary>Whether an event of the server runs.</summary>
    public bool IsCarnivalOpen([IdOf("EventCalendar")] int id) => carnival_lg?.FindCarnivalStatus((ushort)id)?.StatusFlag[CarnivalStatus.IS_ACTIVE] == true;

    /// <summary>Has home screen and tribe look at their badges again.</summary>
    public void RedChangeAction() => Notice.Send(NotifyConst.Tribe_RedNode_Update_OnCall);

    /// <summary>
    /// Needs both a running event and a positive length in the table: a missing row or a length of
    /// 0 counts as closed.
    /// </summary>
    public bool IsBlessingOpen() => BlessingDays(Vip.MoneyData, GameEvent.Torches, GameEvent.Torches2) > 0;

    public bool HaveBlessRed() => HasBlessing(Vip.MoneyData, BlessingDays(Vip.MoneyData, GameEvent.Torches, GameEvent.Torches2));

    public bool IsBlessShovelOpen() => BlessingDays(Vip.MoneyDataEnergy, GameEvent.GlowTorches, GameEvent.GlowTorches2) > 0;

    public bool HaveBlessShovelRed() => HasBlessing(Vip.MoneyDataEnergy, BlessingDays(Vip.MoneyDataEnergy, GameEvent.GlowTorches, GameEvent.GlowTorches2));

    public bool IsBlessNewOpen() => IsRunning(LocalModelManager.Instance.ContAccMoneySmall3, Vip.MoneyData3.AccDayBeginTime);

    /// <summary>
    /// The seen slot is compared with AccDayNo + 1, so with AccDayNo 2 it must hold 3. When the day
    /// number moves on, the badge returns until the slot is written again, even if no reward waits.
    /// </summary>
    public bool HaveBlessNewRed() => IsBlessNewOpen() && (CustomData[PlayerSlot.SeenTorchDays] != Vip.MoneyData3.AccDayNo + 1
        || HasDay(Vip.MoneyData3.AccFlag, Vip.MoneyData3.AccReward, RunDays(LocalModelManager.Instance.ContAccMoneySmall3))
        || HasDay(Vip.MoneyData3.AccBigRewardFlag, Vip.MoneyData3.AccBigReward, RunDays(LocalModelManager.Instance.ContAccMoneySmall3)));

    public bool IsLuckyRechargeOpen() => IsRunning(LocalModelManager.Instance.ContAccMoneySmall2, Vip.MoneyData2.AccDayBeginTime);

    public bool HaveLuckyRechargeRed() => IsLuckyRechargeOpen() && (CustomData[PlayerSlot.SeenPicnicBasket] != Vip.MoneyData2.AccDayNo + 1
        || HasDay(Vip.MoneyData2.AccFlag, Vip.MoneyData2.AccReward, RunDays(LocalModelManager.Instance.ContAccMoneySmall2)));

    public bool HaveLuckyRechargeNewRed() =>
        IsCarnivalOpen(GameEvent.Basket) && HasDay(Vip.MoneyData4.AccFlag, Vip.MoneyData4.AccReward, RunDays(LocalModelManager.Instance.ContAccMoneySmall4));

    public bool HaveLuckyRechargeNewRed2() =>
        IsCarnivalOpen(GameEvent.Basket2) && HasDay(Vip.MoneyData5.AccFlag, Vip.MoneyData5.AccReward, RunDays(LocalModelManager.Instance.ContAccMoneySmall5));

    /// <summary>
    /// The caller chooses only the event that must run; tiers and paid amount come from the same
    /// table and record for any id.
    /// </summary>
    public bool HaveReChargeRed([IdOf("EventCalendar")] ushort carnival) => IsCarnivalOpen(carnival) && HasReachedTier(LocalModelManager.Instance.AccMoney, Vip.AccMoney);

    /// <summary>Also while the player has not seen this round of the event.</summary>
    public bool HaveFestChargeRed() => IsCarnivalOpen(GameEvent.Lanterns)
        && ((int)carnival_lg!.FindCarnivalStatus(GameEvent.Lanterns)!.CarnivalID.GetCarnivalTime() != CustomData[PlayerSlot.SeenLanterns]
            || HasReachedTier(LocalModelManager.Instance.AccMoney2, Vip.AccMoney2));

    public bool HaveKaiFuChargeRed() => IsCarnivalOpen(GameEvent.Glow) && HasReachedTier(LocalModelManager.Instance.AccMoneyNew, Vip.AccMoneyNew);

    public bool HaveKaiFuDayChargeRed() => IsCarnivalOpen(GameEvent.GlowOfTheDay) && HasReachedTier(LocalModelManager.Instance.AccMoneyNew2, Vip.AccMoneyNew2);

    /// <summary>
    /// The row is the stored count plus one, so a count of 0 looks up row 1. Past the last row, or
    /// with an empty reward, there is no badge.
    /// </summary>
    public bool IsHaveKaiFuSignRed() => IsCarnivalOpen(GameEvent.FirstMornings) && base_lg.GetPlayerDBSignData() is var signs && signs.SevenResetTime < TimeAPI.GetDaily(0)
        && LocalModelManager.Instance.Sign.GetBeanById(signs.GetNextSevenThiry() + 1)?.SignReward is { Length: > 0 };

    public bool IsHaveZhouNianSignRed() => IsCarnivalOpen(GameEvent.Birthday) && base_lg.GetPlayerDBSignData() is var signs && signs.LaceWeddingResetTime < TimeAPI.GetDaily(0)
        && LocalModelManager.Instance.Sign.GetBeanById(signs.GetLaceWeddingThiry() + 1)?.SignReward2 is { Length: > 0 };

    private static bool HasBlessing(NewAccMoneyData paid, int days) =>
        HasDay(paid.AccFlag, paid.AccReward, days) || HasDay(paid.AccBigRewardFlag, paid.AccBigReward, days);

    private static int RunDays(LocalModel<ContAccMoneySmall, int> run) => run.GetBeanById(1)?.ContDay ?? 0;

    /// <summary>How many days a blessing lasts, by which of its two events runs; 0 when none does.</summary>
    private int BlessingDays(NewAccMoneyData paid, [IdOf("EventCalendar")] int first, [IdOf("EventCalendar")] int second)
    {
        // The payment record names its own event, so a record left from another event gives 0 even
        // while one of these two runs.
        var id = (int)paid.AccMoneyKey.GetCarnivalIndex();
        if (id != first && id != second || !IsCarnivalOpen(id))
            return 0;
        var row = LocalModelManager.Instance.ContAccMoneySmall.GetBeanById(1);
        // The first event reads ContDay, the second ContDay2: with 7 and 5, the second gives 5. A
        // missing row or negative length becomes 0.
        return Math.Max(0, (id == first ? row?.ContDay : row?.ContDay2) ?? 0);
    }
}
