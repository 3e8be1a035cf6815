using Game.Save;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// A super skill, which a double tap sets off. Its row says how often. The class of skill 1001 is <c>SuperSkill1001</c>.
/// </summary>
[Family]
public abstract partial class SuperSkillBase : Reversible
{
    private float? lastUseTime;

    public int SkillID => int.Parse(ClassName.AsSpan(ClassName.Length - 4));

    protected RowData? m_superData { get; private set; }

    public void Init(EntityHero hero)
    {
        m_Entity = hero;
        m_superData = LocalSave.Instance.GetTableRowData("Skill_super", SkillID);
        OnInit();
    }

    public void DeInit() => UndoAll();

    /// <summary>Whether enough time has passed since the last use.</summary>
    public bool CanUseSkill() =>
        m_superData is { } row && (lastUseTime is not { } last || Updater.AliveTime - last >= row.GetFloat("CD", 0));

    public void UseSkill()
    {
        if (!CanUseSkill())
            return;
        lastUseTime = Updater.AliveTime;
        OnUseSkill();
    }

    protected virtual void OnInit()
    {
    }

    protected abstract void OnUseSkill();
}
