using System.Numerics;

namespace Game.Battle;

// Areas that items leave: they have rolled how often, and how hard those are.

/// <summary>A blow of cold air for whoever hits the fighter; one of those near by freezes.</summary>
public sealed class SkillAlone1005100() : LuckyArea(When.Hitted, 10007049, pause: 1)
{
    private const int Frozen = 5009, Part = 3;

    protected override (float Chance, float Strength) Numbers => (100, Rolled(0, 100).second / 100);

    protected override void Act(EntityBase? target, in HitStruct hit)
    {
        var range = GetInt("range", 6);
        var blow = GameLogic.PlaceArea(GetInt("effectid", 10007049), m_Entity.position, m_Entity,
            Strength, size: range / Part, skillLv: mSkillLevel, skillType: mSkillType);
        if (blow is not null && GameLogic.Release.Entity.GetRandomEntity(m_Entity, range, false) is { } unlucky)
            GameLogic.SendBuff(unlucky, m_Entity, GetBuffID(Frozen), 1, 0, 0, Rolled(3).first);
    }
}

/// <summary>A snare under whom the fighter hits: who steps into it takes more damage.</summary>
public sealed class SkillAlone1007000() : LuckyArea(When.AnyBullet, 1000932, 1075, pause: 10)
{
    protected override (float Chance, float Strength) Numbers => RolledNumbers(GetFloat("ratio", 50), GetHiratio(50));

    protected override bool Fits(EntityBase? target, in HitStruct hit) =>
        target.Exists() && !target.GetIsDead() && hit.sourcetype == HitSourceType.eBullet;

    protected override void Prepare(BulletTriggerCtrl area) => area.SetBuffArgs(Strength, Rolled(0, 0, GetFloat("damagedeep", 30)).third);
}

/// <summary>A fence before the fighter that stands until the next room.</summary>
public sealed class SkillAlone1007100() : LuckyArea(When.Attack, 1000933, 1076, pause: 15)
{
    protected override bool Generous => true;

    protected override (float Chance, float Strength) Numbers => RolledNumbers(GetFloat("ratio", 50), GetHiratio(50));

    protected override Vector3? Place(EntityBase? target) =>
        m_Entity.position + (m_Entity.m_MoveCtrl?.GetForwardDir() ?? default) * GetFloat("dis", 1.5f);

    protected override void Prepare(BulletTriggerCtrl area)
    {
        area.Transform.LocalRotation = m_Entity.m_Body?.Transform.LocalRotation ?? Quaternion.Identity;
        area.EnaleAutoDestroy(false);
    }
}

/// <summary>A scream that frightens all around when the fighter is hit.</summary>
public sealed class SkillAlone1008400() : LuckyArea(When.Hitted, 10008385, 1077, pause: 20)
{
    private const int Ring = 10008386, Milliseconds = 1000;

    protected override (float Chance, float Strength) Numbers => (100, GetHiratio(1));

    protected override void Act(EntityBase? target, in HitStruct hit)
    {
        base.Act(target, hit);
        m_Entity.PlayEffect(GetInt("effectid2", Ring), m_Entity.position,
            onLoaded: shown => shown?.GetComponent<AutoDespawn>()?.LastFor(GetFloat("time", 2)));
    }

    protected override void Prepare(BulletTriggerCtrl area)
    {
        area.SetRadius(GetInt("range", 5));
        area.SetCheckSelf(false);
        area.SetRemoveBuff(false);
        area.SetBuffArgs(Strength, Rolled(5).first * Milliseconds);
    }
}

/// <summary>Fog gives the hero shelter: he hits harder in it, and is hit less.</summary>
public sealed class SkillAlone1007200 : SkillAloneBase
{
    private const int Flash = 3000019;

    protected override void OnInstall()
    {
        var (attack, miss, _) = Rolled(30, 20);
        Publish("Attack", $"Attack% + {ValueHelper.ConvertToString(attack)}", on: m_Entity);
        Publish("MissRate", $"MissRate% + {ValueHelper.ConvertToString(miss)}", on: m_Entity);
        Publish("effectid", GetInt("effectid", Flash), on: m_Entity, over: true);
    }
}
