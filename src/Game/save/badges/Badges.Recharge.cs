using ClientLogic.Data;
using Game.App;
using static Game.Save.BadgeChecks;

namespace Game.Save;

/// <summary>The badges of events that reward payments and signing in.</summary>
public sealed partial class Badges
{
    /// <summary>How many days the path of torches has that is open now; 0 when none is.</summary>
    private int TorchPathDays => PathDays(save.Vip.MoneyData, GameEvent.Torches, GameEvent.Torches2);

    /// <summary>How many days the path has whose torches are lit by glow cubes; 0 when it is not open.</summary>
    private int GlowPathDays => PathDays(save.Vip.MoneyDataEnergy, GameEvent.GlowTorches, GameEvent.GlowTorches2);

    /// <summary>Makes the home screen and the tribe check their badges again.</summary>
    public void Refresh() => Notice.Send(NotifyConst.Tribe_RedNode_Update_OnCall);

    public bool AreTorchesOpen() => TorchPathDays > 0;

    public bool HasTorches() => HasPathGift(save.Vip.MoneyData, TorchPathDays);

    public bool AreGlowTorchesOpen() => GlowPathDays > 0;

    public bool HasGlowTorches() => HasPathGift(save.Vip.MoneyDataEnergy, GlowPathDays);

    public bool AreTorchDaysOpen() => IsRunning(LocalModelManager.Instance.ContAccMoneySmall3, save.Vip.MoneyData3.AccDayBeginTime);

    public bool HasTorchDays()
    {
        var isUnseen = save.CustomData[PlayerSlot.SeenTorchDays] != save.Vip.MoneyData3.AccDayNo + 1;
        return AreTorchDaysOpen() && (isUnseen || HasTorchDayGift());
    }

    public bool HasTorchDayGift()
    {
        var paid = save.Vip.MoneyData3;
        var days = EventDays(LocalModelManager.Instance.ContAccMoneySmall3);
        return AreTorchDaysOpen()
            && (HasUntakenDay(paid.AccFlag, paid.AccReward, days) || HasUntakenDay(paid.AccBigRewardFlag, paid.AccBigReward, days));
    }

    public bool IsPicnicOpen() => IsRunning(LocalModelManager.Instance.ContAccMoneySmall2, save.Vip.MoneyData2.AccDayBeginTime);

    public bool HasPicnic()
    {
        var isUnseen = save.CustomData[PlayerSlot.SeenPicnicBasket] != save.Vip.MoneyData2.AccDayNo + 1;
        return IsPicnicOpen() && (isUnseen || HasPicnicGift());
    }

    public bool HasPicnicGift()
    {
        var paid = save.Vip.MoneyData2;
        return IsPicnicOpen() && HasUntakenDay(paid.AccFlag, paid.AccReward, EventDays(LocalModelManager.Instance.ContAccMoneySmall2));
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
        && (IsUnseen(GameEvent.Lanterns, PlayerSlot.SeenLanterns) || HasLanternGift());

    public bool HasLanternGift() =>
        save.IsCarnivalOpen(GameEvent.Lanterns) && HasReachedTier(LocalModelManager.Instance.AccMoney2, save.Vip.AccMoney2);

    public bool HasGlow() =>
        save.IsCarnivalOpen(GameEvent.Glow) && HasReachedTier(LocalModelManager.Instance.AccMoneyNew, save.Vip.AccMoneyNew);

    public bool HasGlowOfTheDay() =>
        save.IsCarnivalOpen(GameEvent.GlowOfTheDay) && HasReachedTier(LocalModelManager.Instance.AccMoneyNew2, save.Vip.AccMoneyNew2);

    /// <summary>Whether the player has been at the window with the gifts of the first mornings today.</summary>
    public bool IsMorningSeen => save.CustomData[PlayerSlot.SeenMorning] > 0;

    public void MarkMorningSeen()
    {
        if (!IsMorningSeen)
            save.base_lg.UpdateCustomData(PlayerSlot.SeenMorning, 1, resetsDaily: true);
    }

    public bool HasFirstMorning()
    {
        var signs = save.base_lg.GetPlayerDBSignData();
        return save.IsCarnivalOpen(GameEvent.FirstMornings) && signs.SevenResetTime < TimeAPI.GetDaily(offset: 0)
            && LocalModelManager.Instance.Sign.GetBeanById(signs.GetNextSevenThiry() + 1)?.SignReward is { Length: > 0 };
    }

    public bool HasBirthdayMorning()
    {
        var signs = save.base_lg.GetPlayerDBSignData();
        return save.IsCarnivalOpen(GameEvent.Birthday) && signs.LaceWeddingResetTime < TimeAPI.GetDaily(offset: 0)
            && LocalModelManager.Instance.Sign.GetBeanById(signs.GetLaceWeddingThiry() + 1)?.SignReward2 is { Length: > 0 };
    }

    /// <summary>Whether a torch is lit whose gift was not taken.</summary>
    private static bool HasPathGift(NewAccMoneyData paid, int days) =>
        HasUntakenDay(paid.AccFlag, paid.AccReward, days) || HasUntakenDay(paid.AccBigRewardFlag, paid.AccBigReward, days);

    private static int EventDays(LocalModel<ContAccMoneySmall, int> rows) => rows.GetBeanById(1)?.ContDay ?? 0;

    /// <summary>How many days a path of torches has. It depends on which of its two events runs; 0 when neither does.</summary>
    private int PathDays(NewAccMoneyData paid, [IdOf("EventCalendar")] int firstEvent, [IdOf("EventCalendar")] int secondEvent)
    {
        var id = (int)paid.AccMoneyKey.GetCarnivalIndex();
        if ((id != firstEvent && id != secondEvent) || !save.IsCarnivalOpen(id))
            return 0;
        var row = LocalModelManager.Instance.ContAccMoneySmall.GetBeanById(1);
        var days = id == firstEvent ? row?.ContDay : row?.ContDay2;
        return Math.Max(0, days ?? 0);
    }
}
