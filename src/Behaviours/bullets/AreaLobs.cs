namespace Game.Battle;

/// <summary>Leaves an area where it lands.</summary>
public abstract class AreaLob(float height) : BulletBase
{
    protected override void AwakeInit() => Parabola_MaxHeight = height;

    protected override void OnDeadEffect(SceneObject effectGo) => Start(this, effectGo.GetComponent<SkillAloneAttrGoodBase>(), m_Entity);

    internal static void Start(BulletBase bullet, SkillAloneAttrGoodBase? area, EntityBase? owner) =>
        area?.Init(owner, bullet.mBulletTransmit?.mSkillLevel ?? 1, bullet.mBulletTransmit?.mSkillType ?? 0);
}

/// <summary>Spins on its way as others of its kind do, and hurts nobody itself.</summary>
public class Bullet1203 : Bullet1003
{
    protected override bool CanHitEntity(EntityBase entity) => false;

    protected override void OnDeadEffect(SceneObject effectGo) =>
        AreaLob.Start(this, effectGo.GetComponent<SkillAloneAttrGoodBase>(), m_Entity);
}

/// <summary>Lands where it was fired.</summary>
public class Bullet1236() : AreaLob(0)
{
    private const float AtOnce = 0.01f;

    public override void SetTarget(EntityBase? entity, int size = 1)
    {
        base.SetTarget(entity, 0);
        PosFromStart2Target = AtOnce;
    }

    protected override void OnInit()
    {
        base.OnInit();
        PosFromStart2Target = AtOnce;
    }
}

/// <summary>Hurts nobody itself: its area hits as hard as the shot would have. Its template may say that the area is nobody's.</summary>
public class Bullet1237() : AreaLob(2)
{
    private bool IsNotEntity => GetInputParamInt("not_entity", 0) == 1;

    protected override bool CanHitEntity(EntityBase entity) => false;

    protected override void OnDeadEffect(SceneObject effectGo)
    {
        if (effectGo.GetComponent<SkillAloneAttrGoodBase>() is not { } area)
            return;
        area.SetWeapon(m_Data?.WeaponID ?? 0);
        area.SetInputDamage((int)(mBulletTransmit?.GetAttackStruct().before_hit ?? 0));
        Start(this, area, IsNotEntity ? null : m_Entity);
    }
}

/// <summary>Leaves dense fog for everybody. Its arguments are those of the fog.</summary>
public class Bullet1000811() : AreaLob(5)
{
    protected override void OnDeadEffect(SceneObject effectGo)
    {
        if (effectGo.GetComponent<DenseFogHit>() is not { } fog)
            return;
        Start(this, fog, m_Entity);
        fog.SetArgs(ArgList);
        fog.SetCheckTeam(false);
        fog.SetFilterPlayer(false);
        fog.SetFilterSelf(false);
    }
}
