using Qel.Util;

namespace Game.Battle;

/// <summary>Spikes in the floor, which hurt the hero once a second while he stands on them.</summary>
public sealed class Goods1004 : GoodsBase
{
    private const float HitPauseSeconds = 1;

    private float lastHitTime;
    private long lastFrame;

    public override void UpdateProcess(float interpolation) => lastFrame = GameTime.FrameCount;

    protected override void Init()
    {
        lastHitTime = 0;
        lastFrame = 0;
        SceneObject.GetComponentInChildren<GoodsColliderBase>(alsoInactive: true)?.SetGoods(this);
    }

    protected override void ChildTriggerEnter(SceneObject other)
    {
        if (!IsHero(other) || Hero!.GetIsDead() || !Hero.m_EntityData.GetCanTrapHit())
            return;
        // The pause counts only while the spikes are updated. Otherwise only GetCanTrapHit spares the hero.
        var isUpdated = GameTime.FrameCount - lastFrame < 2;
        if (isUpdated && Updater.AliveTime - lastHitTime <= HitPauseSeconds)
            return;
        lastHitTime = Updater.AliveTime;
        Traps.HitHero();
    }
}
