using ClientLogic.Data;
using Game.App;
using static Game.Save.BadgeChecks;

namespace Game.Save;

/// <summary>The badges of events that reward payments and signing in.</summary>
public sealed partial class Badges
{
    /// <summary>Makes the home screen and the tribe check their badges again.</summary>
    public void Refresh() => Notice.Send(NotifyConst.Tribe_RedNode_Update_OnCall);

    public bool AreTorchesOpen() => BurningDays(save.Vip.MoneyData, GameEvent.Torches, GameEvent.Torches2) > 0;

    public bool HasTorches() => HasTorchGift(save.Vip.MoneyData, BurningDays(save.Vip.MoneyData, GameEvent.Torches, GameEvent.Torches2));

    public bool AreGlowTorchesOpen() => BurningDays(save.Vip.MoneyDataEnergy, GameEvent.GlowTorches, GameEvent.GlowTorches2) > 0;

    public bool HasGlowTorches() =>
        HasTorchGift(save.Vip.MoneyDataEnergy, BurningDays(save.Vip.MoneyDataEnergy, GameEvent.GlowTorches, GameEvent.GlowTorches2));

    public bool AreTorchDaysOpen() => IsRunning(LocalModelManager.Instance.ContAccMoneySmall3, save.Vip.MoneyData3.AccDayBeginTime);

    public bool HasTorchDays()
    {
        if (!AreTorchDaysOpen())
            return false;
        var paid = save.Vip.MoneyData3;
        var days = EventDays(LocalModelManager.Instance.ContAccMoneySmall3);
        return save.CustomData[PlayerSlot.SeenTorchDays] != paid.AccDayNo + 1
            || HasUntakenDay(paid.AccFlag, paid.AccReward, days) || HasUntakenDay(paid.AccBigRewardFlag, paid.AccBigReward, days);
    }

    public bool IsPicnicOpen() => IsRunning(LocalModelManager.Instance.ContAccMoneySmall2, save.Vip.MoneyData2.AccDayBeginTime);

    public bool HasPicnic()
    {
        var paid = save.Vip.MoneyData2;
        return IsPicnicOpen() && (save.CustomData[PlayerSlot.SeenPicnicBasket] != paid.AccDayNo + 1
            || HasUntakenDay(paid.AccFlag, paid.AccReward, EventDays(LocalModelManager.Instance.ContAccMoneySmall2)));
    }

    public bool HasBasket() =>
        save.IsCarnivalOpen(GameEvent.Basket)
            && HasUntakenDay(save.Vip.MoneyData4.AccFlag, save.Vip.MoneyData4.AccReward,
                EventDays(LocalModelManager.Instance.ContAccMoneySmall4));

    public bool HasBasket2() =>
        save.IsCarnivalOpen(GameEvent.Basket2)
            && HasUntakenDay(save.Vip.MoneyData5.AccFlag, save.Vip.MoneyData5.AccReward,
                EventDays(LocalModelManager.Instance.ContAccMoneySmall5));

    public bool HasMarket([IdOf("EventCalendar")] ushort carnivalID) =>
        save.IsCarnivalOpen(carnivalID) && HasReachedTier(LocalModelManager.Instance.AccMoney, save.Vip.AccMoney);

    /// <summary>Whether the market of lanterns has a gift, or the player has not looked at it since it began again.</summary>
    public bool HasLanterns() => save.IsCarnivalOpen(GameEvent.Lanterns)
        && (IsUnseen(GameEvent.Lanterns, PlayerSlot.SeenLanterns)
            || HasReachedTier(LocalModelManager.Instance.AccMoney2, save.Vip.AccMoney2));

    public bool HasGlow() =>
        save.IsCarnivalOpen(GameEvent.Glow) && HasReachedTier(LocalModelManager.Instance.AccMoneyNew, save.Vip.AccMoneyNew);

    public bool HasGlowOfTheDay() =>
        save.IsCarnivalOpen(GameEvent.GlowOfTheDay) && HasReachedTier(LocalModelManager.Instance.AccMoneyNew2, save.Vip.AccMoneyNew2);

    public bool HasFirstMorning()
    {
        var signs = save.base_lg.GetPlayerDBSignData();
        return save.IsCarnivalOpen(GameEvent.FirstMornings) && signs.SevenResetTime < TimeAPI.GetDaily(0)
            && LocalModelManager.Instance.Sign.GetBeanById(signs.GetNextSevenThiry() + 1)?.SignReward is { Length: > 0 };
    }

    public bool HasBirthdayMorning()
    {
        var signs = save.base_lg.GetPlayerDBSignData();
        return save.IsCarnivalOpen(GameEvent.Birthday) && signs.LaceWeddingResetTime < TimeAPI.GetDaily(0)
            && LocalModelManager.Instance.Sign.GetBeanById(signs.GetLaceWeddingThiry() + 1)?.SignReward2 is { Length: > 0 };
    }

    private static bool HasTorchGift(NewAccMoneyData paid, int days) =>
        HasUntakenDay(paid.AccFlag, paid.AccReward, days) || HasUntakenDay(paid.AccBigRewardFlag, paid.AccBigReward, days);

    private static int EventDays(LocalModel<ContAccMoneySmall, int> rows) => rows.GetBeanById(1)?.ContDay ?? 0;

    /// <summary>How many days the torches burn, by which of their two events runs; 0 when none does.</summary>
    private int BurningDays(NewAccMoneyData paid, [IdOf("EventCalendar")] int firstEvent, [IdOf("EventCalendar")] int secondEvent)
    {
        var id = (int)paid.AccMoneyKey.GetCarnivalIndex();
        if ((id != firstEvent && id != secondEvent) || !save.IsCarnivalOpen(id))
            return 0;
        var row = LocalModelManager.Instance.ContAccMoneySmall.GetBeanById(1);
        var days = id == firstEvent ? row?.ContDay : row?.ContDay2;
        return Math.Max(0, days ?? 0);
    }
}
