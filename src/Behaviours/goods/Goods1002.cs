using Qel.Util;

namespace Game.Battle;

/// <summary>Mud or thorns: who stands in it has a buff that soon ends when he leaves.</summary>
public sealed class Goods1002 : HoldingGround
{
    private const int Stuck = 1020;
    private const float Every = 0.1f;

    private float buffTime;

    public override void UpdateProcess(float interpolation)
    {
        if (!Holds || Hero is not { } hero || hero.GetIsDead() || Updater.AliveTime - buffTime <= Every)
            return;
        buffTime = Updater.AliveTime;
        GameLogic.SendBuff(hero, Stuck, 1, 0);
    }

    protected override void Init() => buffTime = 0;

    protected override void Take() => buffTime = -1;
}
