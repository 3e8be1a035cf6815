using System.Numerics;
using Game.Save;
using Qel.Util;

namespace Game.Battle;

// Explosions, traps and fields that answer hits and attacks.

/// <summary>An explosion out of the weak, the burning, the poisoned and the cursed.</summary>
public sealed class SkillAlone1009400() : LuckyArea(When.Crit, 3500078, pause: 0)
{
    protected override (float Chance, float Strength) Numbers => (100, Rolled(GetHiratio(20)).first / 100);

    protected override bool Fits(EntityBase? target, in HitStruct hit)
    {
        if (!target.Exists() || target.GetIsDead() || target.m_Body is not { } body)
            return false;
        return target.m_EntityData.GetIsInfirmity()
            || body.GetElement("Att_Fire") || body.GetElement("Att_Poison") || body.GetElement("Att_Curse");
    }
}

/// <summary>An explosion where a bullet has killed.</summary>
public sealed class SkillAlone1009538() : LuckyArea(When.BulletKill, 1000982, pause: 0)
{
    protected override (float Chance, float Strength) Numbers => (100, Rolled().first / 100);

    protected override long Damage => GameLogic.GetHeroAttackBase(Strength);
}

/// <summary>Hurts, a moment after the death, all enemies that are still there.</summary>
public sealed class SkillAlone1009531() : LuckyArea(When.BulletKill, 1010534, pause: 0)
{
    /// <summary>How long it still hurts after its blow; an enemy that comes later is safe.</summary>
    private const float LateSeconds = 0.1f;

    protected override (float Chance, float Strength) Numbers => (100, Rolled(20).first / 100);

    protected override long Damage => GameLogic.GetHeroBeforehit(Strength, true);

    protected override void Prepare(BulletTriggerCtrl area)
    {
        area.delayTime = GetFloat("delaytime", 0.5f);
        area.enterDestroy = false;
        area.SetDestroyTime(Math.Min(GetFloat("alltime", 1.5f), area.delayTime + LateSeconds));
        area.SetCheckSelf(false);
    }
}

/// <summary>Something stays where a bullet hit, and bites all who stand there.</summary>
public sealed class SkillAlone1009550() : LuckyArea(When.AnyBullet, 1000986, chance: 50)
{
    protected override (float Chance, float Strength) Numbers => (GetFloat("ratio", 50), Rolled().first / 100);

    protected override float Seconds => GetFloat("destime", 5.5f);

    protected override long Damage => GameLogic.GetHeroAttackBase(Strength);

    protected override void Prepare(BulletTriggerCtrl area) => Beat(area, GetFloat("cd", 1));
}

/// <summary>A trap under the fighter; who steps on it sets off an explosion around the fighter.</summary>
public sealed class SkillAlone1009200() : LuckyArea(When.AnyBullet, 1000939, size: 5)
{
    private BulletTriggerCtrl? trap;

    protected override (float Chance, float Strength) Numbers => RolledNumbers(GetFloat("ratio", 100), GetHiratio(50));

    protected override float Seconds => GetFloat("time", float.PositiveInfinity);

    protected override void OnInitData()
    {
        base.OnInitData();
        mHitTime = GetFloat("interval", 8);
    }

    protected override void OnInstall()
    {
        base.OnInstall();
        AtEnd(() => trap?.SetDestroyTime(0));
    }

    protected override bool Fits(EntityBase? target, in HitStruct hit) => hit.sourcetype == HitSourceType.eBullet;

    protected override Vector3? Place(EntityBase? target) => m_Entity.position;

    protected override void Prepare(BulletTriggerCtrl area)
    {
        trap = area;
        area.SetOnDestroyAction(_ =>
        {
            if (trap == area)
                trap = null;
        });
        area.SetTriggerEntity(entity =>
        {
            area.AddFilter(entity);
            area.SetDestroyTime(0);
            GameLogic.PlaceArea(GetInt("exportid", 1000940), m_Entity.position + Vector3.UnitY,
                m_Entity, Strength, 0, Size, 0, mSkillLevel, mSkillType);
        }, null);
    }
}

/// <summary>Ground ahead of the fighter that brings a buff, for the rest of the room.</summary>
public sealed class SkillAlone1009532() : LuckyArea(When.Attack, 1000981, buff: 1101, pause: 15)
{
    protected override bool Generous => true;

    protected override (float Chance, float Strength) Numbers => RolledNumbers(GetFloat("ratio", 50), GetHiratio(50));

    protected override float Seconds => float.PositiveInfinity;

    protected override Vector3? Place(EntityBase? target) =>
        m_Entity.position + (m_Entity.m_MoveCtrl?.GetForwardDir() ?? default) * GetFloat("dis", 1.5f);

    protected override void Prepare(BulletTriggerCtrl area) => area.SetBuffArgs(-Rolled().third);
}

/// <summary>A blast around a fighter whom too many enemies crowd.</summary>
public sealed class SkillAlone1009580() : LuckyArea(When.Always, 10008391, buff: 9014, size: 10)
{
    private readonly List<EntityBase> near = [];

    protected override (float Chance, float Strength) Numbers => (100, Rolled().first / 100);

    protected override bool Fits(EntityBase? target, in HitStruct hit)
    {
        near.Clear();
        GameLogic.Release.Entity.FindRoundEntities(near, m_Entity.position, GetFloat("rang", 15), m_Entity);
        return near.Count >= GetInt("num", 3);
    }

    protected override Vector3? Place(EntityBase? target) => m_Entity.position;

    protected override void Prepare(BulletTriggerCtrl area) => area.SetBuffArgs(-GameLogic.GetHeroAttackBase(Strength));
}

/// <summary>The ground breaks open ahead, as far as the next wall.</summary>
public sealed class SkillAlone1009606() : LuckyArea(When.Attack, 3500170, buff: 9042, size: 5)
{
    protected override int Effect => GetInt("effectID", 3500170);

    protected override (float Chance, float Strength) Numbers => WholeChance(RolledNumbers(0, 0));

    protected override void OnInstall()
    {
        Publish("hitRatio", Strength);
        base.OnInstall();
    }

    protected override Vector3? Place(EntityBase? target)
    {
        RayCastManager.CastMinDistance(m_Entity.position, Heading, fly: true, out var wall);
        return m_Entity.position + Utils.GetDirection(Heading) * Math.Min(GetRange(4), wall);
    }
}

/// <summary>A boiling field under those who burn and are poisoned. It keeps them so.</summary>
public sealed class SkillAlone1009611() : LuckyArea(When.Hit, 3500195, size: 5)
{
    private const int Poison = 1005, Fire = 10007000;

    protected override int Effect => GetInt("effectID", 3500195);

    protected override (float Chance, float Strength) Numbers => WholeChance(RolledNumbers(0, 0));

    protected override long Damage => GameLogic.GetHeroAttackBase(Strength);

    protected override bool Fits(EntityBase? target, in HitStruct hit) =>
        target.Exists() && !target.GetIsDead() && target.HaveBuff(Poison) && target.HaveBuff(Fire);

    protected override void Prepare(BulletTriggerCtrl area)
    {
        Beat(area, GetFloat("attackTime", 0.5f));
        area.SetAttackAction(entity =>
        {
            if (entity.GetIsDead())
                return;
            GameLogic.SendBuff(entity, m_Entity, Poison, 1, 0);
            GameLogic.SendBuff(entity, m_Entity, Fire, 1, 0);
        });
    }
}

/// <summary>The soaked burst, and soak who is near.</summary>
public sealed class SkillAlone1009623() : LuckyArea(When.Hit, 10009155, buff: Soaked, pause: 2)
{
    private const int Soaked = 10005000;

    protected override bool Generous => true;

    protected override int Effect => GetInt("fxID", 10009155);

    protected override (float Chance, float Strength) Numbers => (GetInt("random", 80), Rolled().first / 100);

    protected override long Damage => GameLogic.GetHeroAttackBase(Strength);

    protected override bool Fits(EntityBase? target, in HitStruct hit) => target.Exists() && !target.GetIsDead() && target.HaveBuff(Soaked);

    protected override void Prepare(BulletTriggerCtrl area)
    {
        area.SetHitOnce(true);
        area.SetRemoveBuff(false);
    }
}

/// <summary>A swamp under the target of an attack.</summary>
public sealed class SkillAlone1021001() : LuckyArea(When.Attack, 1000973, buff: 1086, pause: 5)
{
    protected override bool Generous => true;

    protected override (float Chance, float Strength) Numbers => (GetFloat("maxratio", 50), GetHiratio(0.25f));

    protected override float Seconds => GetFloat("time", 2.5f);

    protected override bool Fits(EntityBase? target, in HitStruct hit) => target.Exists();
}

/// <summary>Once a room, a hit leaves ground that protects the fighter as long as it stands there.</summary>
public sealed class SkillAlone1021011() : LuckyArea(When.Hitted, 1000951, buff: 1081, size: 5, pause: 0)
{
    private const string LastRoom = "roomid";

    private bool used;
    private int here;

    protected override bool Generous => true;

    protected override (float Chance, float Strength) Numbers => (GetFloat("maxratio", 80), GetHiratio(1));

    protected override void OnInstall()
    {
        base.OnInstall();
        // A battle that is taken up again in the same room has had it.
        OnNextRoom(room =>
        {
            here = room.RoomID;
            used = LocalSave.Instance.GetPlayerPrefs(ClassName, LastRoom) == here;
        });
        AtEnd(RemoveEffect);
    }

    protected override bool Fits(EntityBase? target, in HitStruct hit) => !used && target.Exists() && !target.GetIsDead();

    protected override void Act(EntityBase? target, in HitStruct hit)
    {
        used = true;
        LocalSave.Instance.SetPlayerPrefs(ClassName, LastRoom, here);
        // It belongs to the attacker, so the hero's side feels it.
        if (GameLogic.PlaceArea(Effect, m_Entity.position, target, Strength, Buff, Size, GetFloat("time", 3)) is not { } area)
            return;
        area.checkPlayer = true;
        effect = area.SceneObject;
    }
}
