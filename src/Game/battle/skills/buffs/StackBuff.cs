using Qel.Util;

namespace Game.Battle;

/// <summary>
/// A buff in a stack of equal ones. The first of them deals the damage of all, so that ten buffs are one hit. When it ends, the next
/// one takes over.
/// </summary>
public abstract class StackBuff : BuffAloneBase
{
    private const string ActingKey = "speaker", HitAtKey = "hitAt";

    /// <summary>The part of a period in which a buff that takes over does not hit: the last hit was for all.</summary>
    private const float RestPart = 0.25f;

    /// <summary>The icon at the health bar that shows the number of buffs.</summary>
    protected abstract string Icon { get; }

    protected int Count => m_Entity.m_HPSlider?.GetBuffCount(Icon) ?? 0;

    /// <summary>The buff that acts for the whole stack.</summary>
    private StackBuff? ActingBuff => GameLogic.GetEntityDataArgs<StackBuff>(m_Entity, ClassName, ActingKey);

    /// <summary>When the stack has hit last.</summary>
    private float HitAt
    {
        get => GameLogic.GetEntityDataArgs<float>(m_Entity, ClassName, HitAtKey);
        set => GameLogic.SetEntityDataArgs(m_Entity, ClassName, HitAtKey, value, replace: true);
    }

    /// <summary>Makes this buff act for the stack, if none does yet. Returns whether this buff acts for it.</summary>
    protected bool TryActForAll()
    {
        if (ActingBuff is null)
            GameLogic.SetEntityDataArgs(m_Entity, ClassName, ActingKey, this, replace: true);
        return ActingBuff == this;
    }

    /// <summary>The factor for the damage of this buff: the size of the stack if it acts for all, else 0.</summary>
    protected int GetDamageFactor()
    {
        var hasJustHit = Updater.AliveTime - HitAt < BuffUpdatetime * RestPart;
        if ((ActingBuff is null && hasJustHit) || !TryActForAll())
            return 0;
        HitAt = Updater.AliveTime;
        return Math.Max(1, Count);
    }

    protected override void OnRemove()
    {
        if (ActingBuff == this)
            GameLogic.SetEntityDataArgs<StackBuff?>(m_Entity, ClassName, ActingKey, null, replace: true);
        if (Count == 0)
            GameLogic.RemoveEntityDataArgs(m_Entity, ClassName, HitAtKey);
    }
}
