namespace Game.Battle;

/// <summary>Acts again and again while the fighter lives, after "delaytime" seconds each.</summary>
public abstract class SkillAloneTime : SkillAloneBase
{
    protected float delaytime { get; set; } = 10;

    protected abstract void OnAttack();

    protected override void OnInitData() => delaytime = GetFloat("delaytime", 10);

    protected override void OnInstall() => Every(delaytime, () =>
    {
        if (m_Entity.Exists() && !m_Entity.GetIsDead())
            OnAttack();
    });
}
