namespace Game.Battle;

/// <summary>A cloud of poison: the first who comes into it is hit, all later ones are poisoned.</summary>
public sealed class PoisonHit : SkillAloneAttrGoodBase
{
    [IdOf("Buff_alone")] private int buff;
    private int hitCount;

    /// <summary>Arguments: hit ratio, radius, seconds, the buff.</summary>
    protected override void OnInit()
    {
        hitCount = 0;
        buff = GetArgs(3, 0);
        var radius = GetArgs(1, -1f);
        if (radius >= 0)
            SetRadius(radius);
        var seconds = GetArgs(2, -1f);
        if (seconds >= 0)
            SceneObject.GetOrAddComponent<AutoDespawn>().SetDespawnTime(seconds);
    }

    protected override void AttackByArg(EntityBase entity)
    {
        hitCount++;
        if (hitCount == 1)
            base.AttackByArg(entity);
        else if (buff != 0)
            GameLogic.SendBuff(entity, m_Entity, buff, mSkillLevel);
    }
}

/// <summary>The splinters of an arrow: a buff, and no damage.</summary>
public sealed class BrokenBullet : SkillAloneAttrGoodBase
{
    [IdOf("Buff_alone")] private int buff;

    /// <summary>Arguments: hit ratio, size, the buff.</summary>
    protected override void OnInit()
    {
        SetSize(GetArgs(1, 1));
        buff = GetArgs<int>(2);
    }

    protected override void TriggerEnter(EntityBase entity)
    {
        if (entity != GameLogic.Self)
            GameLogic.SendBuff(entity, m_Entity, buff, mSkillLevel, mSkillType);
    }
}

/// <summary>An explosion whose damage counts as that of a touched body.</summary>
public sealed class BombHit3013 : SkillAloneAttrGoodBase
{
    private const int BaseAttack = 20;
    private const int HitSound = 4100001;

    protected override void TriggerEnter(EntityBase entity)
    {
        if (m_Entity is { } owner)
            GameLogic.SendHit_Damage(DamageKind.Body, entity, owner,
                -(int)(GetArgs(0, 1f) * owner.m_EntityData.GetAttack(BaseAttack)), soundID: HitSound);
    }
}

/// <summary>The ground shakes where a boss has landed. It hurts only as long as the boss lives.</summary>
public sealed class BossJumpHit5005 : SkillAloneAttrGoodBase
{
    protected override void Attack(EntityBase entity, float hitRatio)
    {
        if (m_Entity.IsAlive())
            base.Attack(entity, hitRatio);
    }
}
