namespace Game.Battle;

/// <summary>Leaves an area where it lands.</summary>
public abstract class AreaLob(float height) : BulletBase
{
    /// <summary>Gives an area its owner, and the skill of the bullet that has left it.</summary>
    internal static void StartArea(BulletBase bullet, SkillAloneAttrGoodBase area, EntityBase? owner) =>
        area.Init(owner, bullet.mBulletTransmit?.mSkillLevel ?? 1, bullet.mBulletTransmit?.mSkillType ?? 0);

    protected override void AwakeInit() => Parabola_MaxHeight = height;

    protected override void OnDeadEffect(SceneObject effect) =>
        StartArea(this, effect.GetOrAddComponent<SkillAloneAttrGoodBase>(), m_Entity);
}

/// <summary>Spins on its way like its base, but only the area that it leaves hurts.</summary>
public class Bullet1203 : Bullet1003
{
    protected override bool CanHitEntity(EntityBase entity) => false;

    protected override void OnDeadEffect(SceneObject effect) =>
        AreaLob.StartArea(this, effect.GetOrAddComponent<SkillAloneAttrGoodBase>(), m_Entity);
}

/// <summary>Lands where it was fired.</summary>
public class Bullet1236() : AreaLob(height: 0)
{
    private const float TinyDistance = 0.01f;

    public override void SetTarget(EntityBase? entity, int size = 1)
    {
        base.SetTarget(entity, size: 0);
        PosFromStart2Target = TinyDistance;
    }

    protected override void OnInit()
    {
        base.OnInit();
        PosFromStart2Target = TinyDistance;
    }
}

/// <summary>Hurts nobody itself: its area hits as hard as the shot would have. Its row may say that the area has no owner.</summary>
public class Bullet1237() : AreaLob(height: 2)
{
    private bool IsNotEntity => GetInputParamInt("not_entity", 0) == 1;

    protected override bool CanHitEntity(EntityBase entity) => false;

    protected override void OnDeadEffect(SceneObject effect)
    {
        var area = effect.GetOrAddComponent<SkillAloneAttrGoodBase>();
        area.SetWeapon(m_Data?.WeaponID ?? 0);
        area.SetInputDamage((int)(mBulletTransmit?.GetAttackStruct().before_hit ?? 0));
        StartArea(this, area, IsNotEntity ? null : m_Entity);
    }
}

/// <summary>Leaves dense fog for everybody. Its arguments are those of the fog.</summary>
public class Bullet1000811() : AreaLob(height: 5)
{
    protected override void OnDeadEffect(SceneObject effect)
    {
        if (effect.GetComponent<DenseFogHit>() is not { } fog)
            return;
        StartArea(this, fog, m_Entity);
        fog.SetArgs(ArgList);
        fog.SetCheckTeam(false);
        fog.SetFilterPlayer(false);
        fog.SetFilterSelf(false);
    }
}
