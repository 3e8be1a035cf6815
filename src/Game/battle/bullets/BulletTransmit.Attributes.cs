namespace Game.Battle;

/// <summary>The abilities that the bullet takes over from its shooter.</summary>
public sealed partial class BulletTransmit
{
    private EntityAttributeBase? ownAttribute;

    /// <summary>How often the bullet flies on to another fighter. Each reading of the value draws it anew.</summary>
    public EntityAttributeBase.ValueRange ArrowEject { get; set; } = new();

    /// <summary>How often the bullet bounces off walls. Each reading of the value draws it anew.</summary>
    public EntityAttributeBase.ValueRange ReboundWall { get; set; } = new();

    /// <summary>Whether the bullet turns to its target.</summary>
    public bool ArrowTrack { get; set; }

    /// <summary>All attributes of the shooter. Few bullets need them, so they are copied only when they are first read.</summary>
    public EntityAttributeBase attribute
    {
        get
        {
            if (ownAttribute is not null)
                return ownAttribute;
            ownAttribute = entity?.m_Data is { } row ? new(row.CharID) : new();
            if (entity is not null && !onlyAttack)
                entity.m_EntityData.attribute.AttributeTo(ownAttribute, maxHP: 0);
            return ownAttribute;
        }
    }

    /// <summary>Adds what the weapon's row gives its bullets, like "ReboundWall + 2".</summary>
    public void AddAttributes(string[] texts)
    {
        foreach (var text in texts)
            attribute.Excute(text);
        ArrowEject = attribute.ArrowEject;
        ReboundWall = attribute.ReboundWall;
        ArrowTrack = attribute.ArrowTrack.Enable;
    }

    /// <summary>Forgets all abilities; the attack stays.</summary>
    public void Clear()
    {
        ArrowEject.Clear();
        ReboundWall.Clear();
        ArrowTrack = false;
        ownAttribute = null;
        mThroughEnemy = 0;
        BulletThroughCount = 0;
        mHitCreate2 = 0;
        ArrowEjectDistance = 0;
        trailType = EElementType.eNone;
        headType = EElementType.eNone;
        debuffList = null;
    }

    private void CopyAbilities(EntityBase shooter)
    {
        var data = shooter.m_EntityData;
        ArrowEject.InitValue(data.attribute.ArrowEject);
        ReboundWall.InitValue(data.attribute.ReboundWall);
        ArrowTrack = data.attribute.ArrowTrack.Enable;
        CritRate = data.attribute.CritRate.Value;
        CritSuperRate = data.attribute.CritSuperRate.Value;
        mThroughEnemy = data.ThroughEnemy ? 1 : 0;
        mThroughRatio = data.ThroughRatio;
        BulletThroughCount = data.BulletThroughCount;
        mHitCreate2 = data.HitCreate2;
        mHitCreate2Percent = data.HitCreate2Percent;
        mHitSputter = data.BulletSputter;
        trailType = data.ArrowTrailType;
        headType = data.ArrowHeadType;
        debuffList = shooter.GetDebuffList();
    }
}
