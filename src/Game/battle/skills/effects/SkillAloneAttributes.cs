namespace Game.Battle;

/// <summary>
/// Gives the fighter one attribute text, such as "Attack% + 20": that of the skill, or the default of the class. Dead fighters are
/// changed too, because they may live again and must not keep the attribute.
/// </summary>
public class SkillAloneAttributes(string defaultAttribute = "") : SkillAloneBase
{
    protected string att { get; set; } = "";

    protected bool bAdded { get; private set; }

    /// <param name="force">Whether a dead fighter is changed too.</param>
    public virtual void AddAttributes(bool force)
    {
        if (bAdded)
            return;
        bAdded = true;
        ModifyAttributes(att, undo: false, force);
    }

    public virtual void RemoveAttributes(bool force)
    {
        if (!bAdded)
            return;
        bAdded = false;
        ModifyAttributes(att, undo: true, force);
    }

    protected virtual void ModifyAttributes(string attribute, bool undo, bool force) =>
        GameLogic.ModifyAttributes(m_Entity, attribute, undo, force);

    protected override void OnInitData() => att = GetStr("att", defaultAttribute);

    protected override void OnInstall() => Hold(() => AddAttributes(force: true), () => RemoveAttributes(force: true));
}
