namespace Game.Battle;

/// <summary>Ground that does something to the hero for as long as it touches him, and lets go of him when it ends.</summary>
public abstract class HoldingGround : GoodsBase
{
    protected bool IsHolding { get; private set; }

    /// <summary>Called when it takes hold of the hero, and not again before it has let go of him.</summary>
    protected virtual void HoldHero()
    {
    }

    protected virtual void ReleaseHero()
    {
    }

    protected override void ChildTriggerEnter(SceneObject other)
    {
        if (IsHolding || !IsHero(other))
            return;
        IsHolding = true;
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
        if (!IsHolding)
            return;
        IsHolding = false;
        ReleaseHero();
    }
}
