/*
 * Keeps each state as 1 or 0 in the args of m_EntityData, so the strings here are keys that must
 * match those of the readers. Without m_EntityData, setting does nothing and reading gives false.
 */
namespace Game.Battle;

/// <summary>
/// States that skills and buffs switch on and off. They are kept among the shared values, where other classes read them by name.
/// </summary>
public abstract partial class EntityBase
{
    /// <summary>Whether nobody aims at the fighter and nothing hits it.</summary>
    public bool VirtualEntity
    {
        // The second key is the property's own name, so renaming the property changes the key.
        get => m_EntityData?.GetArgs<int>(_name, nameof(VirtualEntity)) == 1;
        set => m_EntityData?.SetArgs(_name, nameof(VirtualEntity), value ? 1 : 0, replace: true);
    }

    public void ImmuneFreeze(bool value) => SetState("icebuff", value);

    public void ImmuneFear(bool value) => SetState("fearbuff", value);

    public void ImmunePetrochemical(bool value) => SetState("petrifactionbuff", value);

    public void ImmuneDizzy(bool value) => SetState("dizzybuff", value);

    public void ImmuneTransformation(bool value) => SetState("changebody", value);

    public bool GetImmuneTransformation() => GetState("changebody");

    public void ImmuneKnockback(bool value) => SetState("knockback", value);

    public void ImmuneDisorder(bool value) => SetState("immuneDisorder", value);

    public bool GetImmuneDisorder() => GetState("immuneDisorder");

    public void ImmuneBodyHit(bool value) => SetState("immuneBodyHit", value);

    public bool GetImmuneBodyHit() => GetState("immuneBodyHit");

    public void ImmuneTrapHit(bool value) => SetState("immuneTrapHit", value);

    public bool GetImmuneTrapHit() => GetState("immuneTrapHit");

    public void SetInSurfing(bool value) => SetState("InSurfing", value);

    public bool GetInSurfing() => GetState("InSurfing");

    /// <summary>
    /// Covers seven states; body hits, trap hits and surfing stay as they are. Passing false also
    /// ends an immunity that was switched on singly.
    /// </summary>
    public void ImmuneAllControls(bool enable)
    {
        ImmuneFreeze(enable);
        ImmuneFear(enable);
        ImmunePetrochemical(enable);
        ImmuneDizzy(enable);
        ImmuneTransformation(enable);
        ImmuneKnockback(enable);
        ImmuneDisorder(enable);
    }

    /// <summary>
    /// The name serves as both keys. Replacing overwrites instead of adding, so states are not
    /// counted: after two calls with true, one with false leaves 0, and the state is off for all
    /// who set it.
    /// </summary>
    private void SetState(string name, bool value) => m_EntityData?.SetArgs(name, name, value ? 1 : 0, replace: true);

    private bool GetState(string name) => m_EntityData?.GetArgs<int>(name, name) == 1;
}
