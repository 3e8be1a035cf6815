/*
 * Makes the hero slide by handing his movement the row's acceleration and friction while he is
 * held, and gives him normal ground again on release. Independently of that, a clock registered in
 * OnAwake plays gusts at the hero's place until damage is paused or the ice is taken down.
 */
using Qel.Util;

namespace Game.Battle;

/// <summary>A sheet of ice on which the hero slides. Now and then a gust shows how cold it is.</summary>
public sealed class Goods2032 : HoldingGround
{
    private const float GustPauseSeconds = 30;
    private const int GustEffect = 3500201;

    private float acceleration, friction;
    private long? clockIndex;

    public override void OnAwake()
    {
        base.OnAwake();
        acceleration = GetInputParamFloat("acceleration", 0);
        friction = GetInputParamFloat("friction", 0);
        // If OnAwake runs again on the same object, dropping the old clock first keeps two from
        // running side by side.
        TimeClock.Unregister(ref clockIndex);
        clockIndex = TimeClock.Register("Goods2032_TimeClock", GustPauseSeconds, OnTimeClockInvoke);
    }

    public override void UpdateProcess(float interpolation)
    {
        if (GameLogic.PausedDmg)
            TimeClock.Unregister(ref clockIndex);
    }

    public void OnTimeClockInvoke()
    {
        if (Hero is { } hero && GameLogic.PlayEffect(GustEffect, hero.position) is { } gust)
            gust.Transform.LocalEulerAngles = new(0, GameRandom.Range(0, 360), 0);
    }

    protected override void HoldHero() => Hero?.m_MoveCtrl?.SetMoveOnIce(acceleration, friction);

    protected override void ReleaseHero() => Hero?.m_MoveCtrl?.SetMoveOnNomalGround();

    protected override void OnDeInit()
    {
        base.OnDeInit();
        TimeClock.Unregister(ref clockIndex);
    }
}
