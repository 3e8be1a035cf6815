using Qel.Util;

namespace Game.Battle;

/// <summary>Spikes in the floor: who stands on them is hurt once a second.</summary>
public sealed class Goods1004 : GoodsBase
{
    private const float Every = 1;

    private float trapTime;
    private long framecount;

    protected override void Init()
    {
        trapTime = 0;
        framecount = 0;
        SceneObject.GetComponentInChildren<GoodsColliderBase>(alsoInactive: true)?.SetGoods(this);
    }

    protected override void ChildTriggerEnter(SceneObject o)
    {
        if (!IsHero(o) || Hero!.GetIsDead() || !Hero.m_EntityData.GetCanTrapHit())
            return;
        // While its own clock stands still only the hero's holds it back.
        if (Updater.AliveTime - trapTime <= Every && GameTime.FrameCount - framecount < 2)
            return;
        trapTime = Updater.AliveTime;
        Traps.Hit();
    }

    public override void UpdateProcess(float interpolation) => framecount = GameTime.FrameCount;
}
