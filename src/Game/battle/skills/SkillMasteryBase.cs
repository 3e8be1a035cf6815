namespace Game.Battle;

/// <summary>A mastery that a skill gives for the rest of the battle. "101:sword" names the class and its data.</summary>
[Family]
public abstract partial class SkillMasteryBase
{
    protected EntityBase m_Entity { get; private set; } = null!;

    protected string mData { get; private set; } = "";

    public void Init(EntityBase entity, string data)
    {
        m_Entity = entity;
        mData = data;
        OnInit();
    }

    protected abstract void OnInit();
}
