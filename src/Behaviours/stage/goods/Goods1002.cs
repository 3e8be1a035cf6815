using Qel.Util;

namespace Game.Battle;

/// <summary>Mud or thorns: while the hero stands in it he has a buff, which ends soon after he has left.</summary>
public sealed class Goods1002 : HoldingGround
{
    private const int StuckBuff = 1020;
    private const float BuffPauseSeconds = 0.1f;

    private float lastBuffTime;

    public override void UpdateProcess(float interpolation)
    {
        if (!IsHolding || Hero is not { } hero || hero.GetIsDead())
            return;
        if (Updater.AliveTime - lastBuffTime <= BuffPauseSeconds)
            return;
        lastBuffTime = Updater.AliveTime;
        GameLogic.SendBuff(hero, StuckBuff);
    }

    protected override void Init() => lastBuffTime = 0;

    protected override void HoldHero() => lastBuffTime = -1;
}
