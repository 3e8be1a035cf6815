namespace Game.Battle;

/// <summary>
/// Gives the fighter one attribute text, such as "Attack% + 20": that of the skill, or the usual one of the class. Also on the dead, who
/// may live again: what was given is always what is taken.
/// </summary>
public class SkillAloneAttributes(string defineAtt = "") : SkillAloneBase
{
    protected string att { get; set; } = "";

    protected bool bAdded { get; private set; }

    /// <param name="force">Also when the fighter is dead.</param>
    public virtual void AddAttributes(bool force)
    {
        if (bAdded)
            return;
        bAdded = true;
        ModifyAttributes(att, false, force);
    }

    public virtual void RemoveAttributes(bool force)
    {
        if (!bAdded)
            return;
        bAdded = false;
        ModifyAttributes(att, true, force);
    }

    protected virtual void ModifyAttributes(string att, bool del, bool force) => GameLogic.ModifyAttributes(m_Entity, att, del, force);

    protected override void OnInitData() => att = GetStr("att", defineAtt);

    protected override void OnInstall() => Hold(() => AddAttributes(true), () => RemoveAttributes(true));
}
