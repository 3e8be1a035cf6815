using Screens.Shared;

namespace Screens.Events;

public sealed class LeiJiChargeCode() : TierTab(TierSource.Leaves, new(0, "超值累充", Effect: 10008227));

public sealed class KaiFuChargeCode() : TierTab(TierSource.Glow, new(0, "开服累充", "开服累充广告语", Effect: 10008498));

public sealed class KaiFuDayChargeCode() : TierTab(TierSource.GlowOfTheDay, new(0, "每日累充", "每日累充广告语", Effect: 10008499));

/// <summary>The page with rewards for purchases during a festival.</summary>
public sealed class FestivalRechargeCode() : TierTab(TierSource.FestivalLeaves, new(0, "圣诞狂欢", "圣诞狂欢活动描述", Effect: 10008256))
{
    private const int AirEffect = 10008227;

    private readonly EffectLoader airEffect = new();

    protected override void OnOpen()
    {
        base.OnOpen();
        airEffect.PlayUIEffect(AirEffect, Transform);
    }

    protected override void OnClose()
    {
        base.OnClose();
        airEffect.StopLoad();
    }

    protected override void Fill(bool isOpening)
    {
        base.Fill(isOpening);
        // The server stores that the player has seen this round of the festival. The next one may begin while he looks.
        if (isOpening && Save.carnival_lg.FindCarnivalStatus(GameEvent.Lanterns)?.CarnivalID.GetCarnivalTime() is { } round
            && Save.CustomData[PlayerSlot.SeenLanterns] != (int)round)
            Save.SetCustomData(PlayerSlot.SeenLanterns, (int)round);
    }
}
