namespace Game.Battle;

/// <summary>Hurts nobody itself, but leaves an area where it lands.</summary>
public abstract class AreaLob(float height) : BulletBase
{
    protected override void AwakeInit() => Parabola_MaxHeight = height;

    protected override bool CanHitEntity(EntityBase entity) => false;

    protected override void OnDeadEffect(SceneObject effectGo) => Start(effectGo.GetComponent<SkillAloneAttrGoodBase>(), m_Entity);

    protected void Start(SkillAloneAttrGoodBase? area, EntityBase? owner) => area?.Init(owner, mBulletTransmit?.mSkillLevel ?? 1, mBulletTransmit?.mSkillType ?? 0);
}

public class Bullet1203() : AreaLob(4)
{
    public override void SetTarget(EntityBase? entity, int size = 1)
    {
        const float Nearest = 3;
        base.SetTarget(entity, size);
        PosFromStart2Target = Math.Max(Nearest, PosFromStart2Target);
    }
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

/// <summary>Its area hits as hard as the shot would have. Its template may say that it is nobody's.</summary>
public class Bullet1237() : AreaLob(2)
{
    protected override void OnDeadEffect(SceneObject effectGo)
    {
        if (effectGo.GetComponent<SkillAloneAttrGoodBase>() is not { } area)
            return;
        area.SetWeapon(m_Data?.WeaponID ?? 0);
        area.SetInputDamage((int)(mBulletTransmit?.GetAttackStruct().before_hit ?? 0));
        Start(area, GetInputParamInt("not_entity", 0) == 1 ? null : m_Entity);
    }
}

/// <summary>Leaves dense fog for everybody. Its arguments are those of the fog.</summary>
public class Bullet1000811() : AreaLob(5)
{
    protected override void OnDeadEffect(SceneObject effectGo)
    {
        if (effectGo.GetComponent<DenseFogHit>() is not { } fog)
            return;
        Start(fog, m_Entity);
        fog.SetArgs(ArgList);
        fog.SetCheckTeam(false);
        fog.SetFilterPlayer(false);
        fog.SetFilterSelf(false);
    }
}
