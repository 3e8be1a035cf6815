using Qel.Util;

namespace Game.Battle;

/// <summary>Mud or thorns: while the hero stands in it he has a buff, which ends soon after he has left.</summary>
public sealed class Goods1002 : HoldingGround
{
    private const int StuckBuff = 1020;
    private const float BuffPause = 0.1f;

    private float buffTime;

    public override void UpdateProcess(float interpolation)
    {
        if (!Holds || Hero is not { } hero || hero.GetIsDead() || Updater.AliveTime - buffTime <= BuffPause)
            return;
        buffTime = Updater.AliveTime;
        GameLogic.SendBuff(hero, StuckBuff);
    }

    protected override void Init() => buffTime = 0;

    protected override void Take() => buffTime = -1;
}
