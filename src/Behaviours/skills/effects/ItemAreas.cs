namespace Game.Battle;

// Skills of items that leave areas. The item has rolled how often, and how hard the areas hit.

/// <summary>When the fighter is hit, a blow of cold air strikes all around it, and one of them freezes.</summary>
public sealed class SkillAlone1005100() : LuckyArea(When.Hitted, effectId: 10007049, pause: 1)
{
    private const int FreezeBuff = 5009;
    private const int UnitsPerSize = 3;

    protected override (float Chance, float Strength) ChanceAndStrength => (100, RolledNumbers(second: 100).second / 100);

    protected override void Act(EntityBase? target, in HitStruct hit)
    {
        var range = GetInt("range", 6);
        var blow = GameLogic.PlaceArea(GetInt("effectid", 10007049), m_Entity.position, m_Entity,
            Strength, width: range / UnitsPerSize, skillLevel: mSkillLevel, skillType: mSkillType);
        if (blow is not null && GameLogic.Release.Entity.GetRandomEntity(m_Entity, range, sameTeam: false) is { } frozenEnemy)
            GameLogic.SendBuff(frozenEnemy, m_Entity, GetBuffID(FreezeBuff), skillLevel: 1, skillType: 0, 0, RolledNumbers(3).first);
    }
}

/// <summary>Some bullets leave a snare where they hit. Enemies in it take more damage.</summary>
public sealed class SkillAlone1007000() : LuckyArea(When.AnyBulletHit, effectId: 1000932, buff: 1075, pause: 10)
{
    protected override (float Chance, float Strength) ChanceAndStrength => RolledChanceAndStrength(GetFloat("ratio", 50), GetHiratio(50));

    protected override bool ShouldAnswer(EntityBase? target, in HitStruct hit) =>
        target.IsAlive() && hit.sourcetype == HitSourceType.eBullet;

    protected override void Prepare(BulletTriggerCtrl area) =>
        area.SetBuffArgs(Strength, RolledNumbers(third: GetFloat("damagedeep", 30)).third);
}

/// <summary>Some attacks put up a fence before the fighter, which stands until the next room.</summary>
public sealed class SkillAlone1007100() : AreaAhead(effectId: 1000933, buff: 1076)
{
    protected override void Prepare(BulletTriggerCtrl area)
    {
        base.Prepare(area);
        area.EnaleAutoDestroy(false);
    }
}

/// <summary>A scream that frightens all around when the fighter is hit.</summary>
public sealed class SkillAlone1008400() : LuckyArea(When.Hitted, effectId: 10008385, buff: 1077, pause: 20)
{
    private const int RingEffect = 10008386;
    private const int MsPerSecond = 1000;

    protected override (float Chance, float Strength) ChanceAndStrength => (100, GetHiratio(1));

    protected override void Act(EntityBase? target, in HitStruct hit)
    {
        base.Act(target, hit);
        m_Entity.PlayEffect(GetInt("effectid2", RingEffect), m_Entity.position,
            onLoaded: ring => ring?.GetComponent<AutoDespawn>()?.SetSecondsLeft(GetFloat("time", 2)));
    }

    protected override void Prepare(BulletTriggerCtrl area)
    {
        area.SetRadius(GetInt("range", 5));
        area.SetCheckSelf(false);
        area.SetRemoveBuff(false);
        area.SetBuffArgs(Strength, RolledNumbers(5).first * MsPerSecond);
    }
}

/// <summary>Dense fog shelters the hero: he hits harder in it, and is hit less often.</summary>
public sealed class SkillAlone1007200 : SkillAloneBase
{
    private const int FlashEffect = 3000019;

    protected override void OnInstall()
    {
        var (attackPercent, missPercent, _) = RolledNumbers(30, 20);
        Publish("Attack", $"Attack% + {ValueHelper.ConvertToString(attackPercent)}", fighter: m_Entity);
        Publish("MissRate", $"MissRate% + {ValueHelper.ConvertToString(missPercent)}", fighter: m_Entity);
        Publish("effectid", GetInt("effectid", FlashEffect), fighter: m_Entity, replace: true);
    }
}
