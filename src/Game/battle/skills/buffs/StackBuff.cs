namespace Game.Battle;

/// <summary>
/// One of a stack of equal buffs. The first of them deals the damage of all, so that ten doses are one hit; when it ends, the next one
/// does.
/// </summary>
public abstract class StackBuff : BuffAloneBase
{
    private const string Speaker = "speaker";

    /// <summary>The icon at the health bar that counts them.</summary>
    protected abstract string Icon { get; }

    protected int Count => m_Entity.m_HPSlider?.GetBuffCount(Icon) ?? 0;

    /// <summary>The one that acts for all of them.</summary>
    private StackBuff? Acting => GameLogic.GetEntityDataArgs<StackBuff>(m_Entity, ClassName, Speaker);

    /// <summary>Lets this one act for all of them, unless another one does already; true when it is this one.</summary>
    protected bool ActForAll()
    {
        if (Acting is null)
            GameLogic.SetEntityDataArgs(m_Entity, ClassName, Speaker, this, true);
        return Acting == this;
    }

    /// <summary>By how much this one is to multiply its damage: by all of them, or by 0.</summary>
    protected int Share() => ActForAll() ? Math.Max(1, Count) : 0;

    protected override void OnRemove()
    {
        if (Acting == this)
            GameLogic.SetEntityDataArgs<StackBuff?>(m_Entity, ClassName, Speaker, null, true);
    }
}
