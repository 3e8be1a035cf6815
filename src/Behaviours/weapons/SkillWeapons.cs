namespace Game.Battle;

// Weapons whose bullets bounce off walls, by a skill that their fighter has as long as it holds them

internal static class LentSkills
{
    public const int Rebound = 1100003;
}

/// <summary>Turns the fighter to the hero after each shot.</summary>
public class Weapon1013 : WeaponBase
{
    protected override void OnStartAttack()
    {
        base.OnStartAttack();
        m_Entity.m_AttackCtrl?.RotateHero(GameLogic.Self);
        m_Entity.m_AniCtrl?.SendEvent(AnimationCtrlBase.Skill, force: false, playSound: true);
    }
}

public class Weapon5012 : Weapon1013
{
    protected override void OnInstall() => LendSkill(LentSkills.Rebound);
}

/// <summary>Fires in three directions at once. Its fighter does not turn to the hero.</summary>
public class Weapon5013 : Weapon5012
{
    public override ReadOnlySpan<float> Aims => [-45, 0, 45];

    protected override void OnStartAttack()
    {
        foreach (var angle in Aims)
            CreateBulletOverride(angle);
    }
}

public class Weapon5014() : BurstWeapon(salvoCount: 3, pause: 0.3f, 0)
{
    protected override void OnInstall() => LendSkill(LentSkills.Rebound);
}
