using Qel.Util;

namespace Game.Battle;

/// <summary>Mud or thorns: who stands in it has a buff that soon ends when he leaves.</summary>
public sealed class Goods1002 : GoodsBase
{
    private const int Stuck = 1020;
    private const float Every = 0.1f;

    private bool bStartTrap;
    private float trapTime;

    public override void UpdateProcess(float m_fInterpolation)
    {
        if (!bStartTrap || Hero is not { } hero || hero.GetIsDead() || Updater.AliveTime - trapTime <= Every)
            return;
        trapTime = Updater.AliveTime;
        GameLogic.SendBuff(hero, Stuck, 1, 0);
    }

    protected override void ChildTriggerEnter(SceneObject o)
    {
        if (IsHero(o))
            (bStartTrap, trapTime) = (true, -1);
    }

    protected override void ChildTriggetExit(SceneObject o)
    {
        if (Hero is null || IsHero(o))
            bStartTrap = false;
    }

    /// <summary>The room may end while he is in it.</summary>
    protected override void OnDeInit()
    {
        base.OnDeInit();
        bStartTrap = false;
    }
}
