namespace Game.Battle;

/// <summary>Ground that does something to the hero for as long as it touches him, and lets go of him when it ends.</summary>
public abstract class HoldingGround : GoodsBase
{
    private bool inTrigger;

    protected bool IsHolding => inTrigger;

    /// <summary>Takes hold of the hero, and not again before it has let go.</summary>
    protected virtual void HoldHero()
    {
    }

    protected virtual void ReleaseHero()
    {
    }

    protected override void ChildTriggerEnter(SceneObject other)
    {
        if (inTrigger || !IsHero(other))
            return;
        inTrigger = true;
        HoldHero();
    }

    protected override void ChildTriggetExit(SceneObject other)
    {
        if (Hero is null || IsHero(other))
            End();
    }

    protected override void OnDeInit()
    {
        base.OnDeInit();
        End();
    }

    private void End()
    {
        if (!inTrigger)
            return;
        inTrigger = false;
        ReleaseHero();
    }
}
