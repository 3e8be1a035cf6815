namespace Game.Battle;

/// <summary>
/// One of a stack of equal buffs. The first of them deals the damage of
/// all, so that ten doses are one hit; when it ends, the next one does.
/// </summary>
public abstract class StackBuff : BuffAloneBase
{
    private const string Speaker = "speaker";

    /// <summary>The icon at the health bar that counts them.</summary>
    protected abstract string Icon { get; }

    protected int Count => m_Entity.m_HPSlider?.GetBuffCount(Icon) ?? 0;

    private StackBuff? Speaks => GameLogic.GetEntityDataArgs<StackBuff>(m_Entity, ClassName, Speaker);

    /// <summary>Whether this one acts for all of them; who asks first does.</summary>
    protected bool IsSpeaker()
    {
        if (Speaks is null)
            GameLogic.SetEntityDataArgs(m_Entity, ClassName, Speaker, this, true);
        return Speaks == this;
    }

    /// <summary>By how much this one is to multiply its damage: by all of them, or by 0.</summary>
    protected int Share() => IsSpeaker() ? Math.Max(1, Count) : 0;

    protected override void OnRemove()
    {
        if (Speaks == this)
            GameLogic.SetEntityDataArgs<StackBuff?>(m_Entity, ClassName, Speaker, null, true);
    }
}
