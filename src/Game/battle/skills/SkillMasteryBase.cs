namespace Game.Battle;

/// <summary>A mastery that a skill brings, as in "101:sword": the class and what it is told. It stays for the battle.</summary>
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
