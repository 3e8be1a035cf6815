using Qel.Util;

namespace Game.Battle;

/// <summary>Spikes in the floor: who stands on them is hurt once a second.</summary>
public sealed class Goods1004 : GoodsBase
{
    private const float Every = 1;

    private float hitTime;
    private long lastFrame;

    protected override void Init()
    {
        hitTime = 0;
        lastFrame = 0;
        SceneObject.GetComponentInChildren<GoodsColliderBase>(alsoInactive: true)?.SetGoods(this);
    }

    protected override void ChildTriggerEnter(SceneObject o)
    {
        if (!IsHero(o) || Hero!.GetIsDead() || !Hero.m_EntityData.GetCanTrapHit())
            return;
        // While its own clock stands still only the hero's holds it back.
        if (Updater.AliveTime - hitTime <= Every && GameTime.FrameCount - lastFrame < 2)
            return;
        hitTime = Updater.AliveTime;
        Traps.Hit();
    }

    public override void UpdateProcess(float interpolation) => lastFrame = GameTime.FrameCount;
}
