using System.Numerics;
using Game.Save;
using Qel.Util;

namespace Game.Battle;

// Skills that answer hits and attacks with explosions, traps and fields

/// <summary>Critical hits on enemies who are weakened, burning, poisoned or cursed let them explode.</summary>
public sealed class SkillAlone1009400() : LuckyArea(When.Crit, effectId: 3500078, pause: 0)
{
    protected override (float Chance, float Strength) ChanceAndStrength => (100, RolledNumbers(GetHiratio(20)).first / 100);

    protected override bool ShouldAnswer(EntityBase? target, in HitStruct hit)
    {
        if (!target.IsAlive() || target.m_Body is not { } body)
            return false;
        return target.m_EntityData.GetIsInfirmity()
            || body.GetElement("Att_Fire") || body.GetElement("Att_Poison") || body.GetElement("Att_Curse");
    }
}

/// <summary>Enemies that a bullet kills explode.</summary>
public sealed class SkillAlone1009538() : LuckyArea(When.PlainBulletKill, effectId: 1000982, pause: 0)
{
    protected override (float Chance, float Strength) ChanceAndStrength => (100, RolledNumbers().first / 100);

    protected override long Damage => GameLogic.GetHeroAttackBase(Strength);
}

/// <summary>A moment after a bullet has killed somebody, all enemies who are still at that place are hurt.</summary>
public sealed class SkillAlone1009531() : LuckyArea(When.PlainBulletKill, effectId: 1010534, pause: 0)
{
    /// <summary>For how many seconds after its blow the area still hurts enemies who come into it.</summary>
    private const float LateSeconds = 0.1f;
    private const int BlastEffect = 1010536;

    protected override (float Chance, float Strength) ChanceAndStrength => (100, RolledNumbers(20).first / 100);

    protected override long Damage => GameLogic.GetHeroBeforehit(Strength, checkWeapon: true);

    protected override void Prepare(BulletTriggerCtrl area)
    {
        area.delayTime = GetFloat("delaytime", 0.5f);
        area.enterDestroy = false;
        area.SetDestroyTime(Math.Min(GetFloat("alltime", 1.5f), area.delayTime + LateSeconds));
        var position = area.Transform.Position;
        area.SetDestroyAction(() => PlayEffect(BlastEffect, position));
        area.SetCheckSelf(false);
    }
}

/// <summary>Some bullets leave an area where they hit, which bites all who stand there.</summary>
public sealed class SkillAlone1009550() : LuckyArea(When.AnyBulletHit, effectId: 1000986, chance: 50)
{
    protected override (float Chance, float Strength) ChanceAndStrength => (GetFloat("ratio", 50), RolledNumbers().first / 100);

    protected override float Seconds => GetFloat("destime", 5.5f);

    protected override long Damage => GameLogic.GetHeroAttackBase(Strength);

    protected override void Prepare(BulletTriggerCtrl area) => HitEvery(area, GetFloat("cd", 1));
}

/// <summary>Some hits leave a trap under the fighter. An enemy who steps on it sets off an explosion around the fighter.</summary>
public sealed class SkillAlone1009200() : LuckyArea(When.AnyBulletHit, effectId: 1000939, size: 5)
{
    private BulletTriggerCtrl? trap;

    protected override (float Chance, float Strength) ChanceAndStrength => RolledChanceAndStrength(GetFloat("ratio", 100), GetHiratio(50));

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

    protected override bool ShouldAnswer(EntityBase? target, in HitStruct hit) => hit.sourcetype == HitSourceType.eBullet;

    protected override Vector3? PositionFor(EntityBase? target) => m_Entity.position;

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
                m_Entity, Strength, buff: 0, Size, seconds: 0, mSkillLevel, mSkillType);
        }, onEntityExit: null);
    }
}

/// <summary>Some attacks leave ground ahead of the fighter that gives a buff. It stays as long as the room.</summary>
public sealed class SkillAlone1009532() : AreaAhead(effectId: 1000981, buff: 1101)
{
    protected override float Seconds => float.PositiveInfinity;

    protected override void Prepare(BulletTriggerCtrl area)
    {
        base.Prepare(area);
        area.SetBuffArgs(-RolledNumbers().third);
    }
}

/// <summary>When too many enemies are near, a blast goes off around the fighter.</summary>
public sealed class SkillAlone1009580() : LuckyArea(When.EachFrame, effectId: 10008391, buff: 9014, size: 10)
{
    private readonly List<EntityBase> nearEnemies = [];

    protected override (float Chance, float Strength) ChanceAndStrength => (100, RolledNumbers().first / 100);

    protected override bool ShouldAnswer(EntityBase? target, in HitStruct hit)
    {
        nearEnemies.Clear();
        GameLogic.Release.Entity.FindRoundEntities(nearEnemies, m_Entity.position, GetFloat("rang", 15), m_Entity);
        return nearEnemies.Count >= GetInt("num", 3);
    }

    protected override Vector3? PositionFor(EntityBase? target) => m_Entity.position;

    protected override void Prepare(BulletTriggerCtrl area) => area.SetBuffArgs(-GameLogic.GetHeroAttackBase(Strength));
}

/// <summary>Some attacks break the ground open ahead of the fighter, but not beyond the next wall.</summary>
public sealed class SkillAlone1009606() : LuckyArea(When.Attack, effectId: 3500170, buff: 9042, size: 5)
{
    protected override int Effect => GetInt("effectID", 3500170);

    protected override (float Chance, float Strength) ChanceAndStrength => RoundChance(RolledChanceAndStrength(chance: 0, strength: 0));

    protected override void OnInstall()
    {
        Publish("hitRatio", Strength);
        base.OnInstall();
    }

    protected override Vector3? PositionFor(EntityBase? target)
    {
        RayCastManager.CastMinDistance(m_Entity.position, Heading, fly: true, out var wallDistance);
        return m_Entity.position + Utils.GetDirection(Heading) * Math.Min(GetRange(4), wallDistance);
    }
}

/// <summary>Hits on enemies who burn and are poisoned may leave a boiling field, which keeps them burning and poisoned.</summary>
public sealed class SkillAlone1009611() : LuckyArea(When.PlainBulletHit, effectId: 3500195, size: 5)
{
    private const int PoisonBuff = 1005, FireBuff = 10007000;

    protected override int Effect => GetInt("effectID", 3500195);

    protected override (float Chance, float Strength) ChanceAndStrength => RoundChance(RolledChanceAndStrength(chance: 0, strength: 0));

    protected override long Damage => GameLogic.GetHeroAttackBase(Strength);

    protected override bool ShouldAnswer(EntityBase? target, in HitStruct hit) =>
        target.IsAlive() && target.HaveBuff(PoisonBuff) && target.HaveBuff(FireBuff);

    protected override void Prepare(BulletTriggerCtrl area)
    {
        HitEvery(area, GetFloat("attackTime", 0.5f));
        area.SetAttackAction(entity =>
        {
            if (entity.GetIsDead())
                return;
            GameLogic.SendBuff(entity, m_Entity, PoisonBuff);
            GameLogic.SendBuff(entity, m_Entity, FireBuff);
        });
    }
}

/// <summary>Soaked enemies who are hit may burst, and soak those who are near.</summary>
public sealed class SkillAlone1009623() : LuckyArea(When.PlainBulletHit, effectId: 10009155, buff: SoakedBuff, pause: 2)
{
    private const int SoakedBuff = 10005000;

    protected override bool IsChanceInclusive => true;

    protected override int Effect => GetInt("fxID", 10009155);

    protected override (float Chance, float Strength) ChanceAndStrength => (GetInt("random", 80), RolledNumbers().first / 100);

    protected override long Damage => GameLogic.GetHeroAttackBase(Strength);

    protected override bool ShouldAnswer(EntityBase? target, in HitStruct hit) =>
        target.IsAlive() && target.HaveBuff(SoakedBuff);

    protected override void Prepare(BulletTriggerCtrl area)
    {
        area.SetHitOnce(true);
        area.SetRemoveBuff(false);
    }
}

/// <summary>Some attacks make a swamp under their target.</summary>
public sealed class SkillAlone1021001() : LuckyArea(When.Attack, effectId: 1000973, buff: 1086, pause: 5)
{
    protected override bool IsChanceInclusive => true;

    protected override (float Chance, float Strength) ChanceAndStrength => (GetFloat("maxratio", 50), GetHiratio(0.25f));

    protected override float Seconds => GetFloat("time", 2.5f);

    protected override bool ShouldAnswer(EntityBase? target, in HitStruct hit) => target.Exists();
}

/// <summary>Once in a room a hit on the fighter leaves ground that protects it while it stands there.</summary>
public sealed class SkillAlone1021011() : LuckyArea(When.Hitted, effectId: 1000951, buff: 1081, size: 5, pause: 0)
{
    private const string LastRoomKey = "roomid";

    private bool isUsed;
    private int currentRoom;

    protected override bool IsChanceInclusive => true;

    protected override (float Chance, float Strength) ChanceAndStrength => (GetFloat("maxratio", 80), GetHiratio(1));

    protected override void OnInstall()
    {
        base.OnInstall();
        // A battle that is taken up again in the same room has had its area already.
        OnNextRoom(room =>
        {
            currentRoom = room.RoomID;
            isUsed = LocalSave.Instance.GetPlayerPrefs(ClassName, LastRoomKey) == currentRoom;
        });
        AtEnd(RemoveEffect);
    }

    protected override bool ShouldAnswer(EntityBase? target, in HitStruct hit) => !isUsed && target.IsAlive();

    protected override void Act(EntityBase? target, in HitStruct hit)
    {
        isUsed = true;
        LocalSave.Instance.SetPlayerPrefs(ClassName, LastRoomKey, currentRoom);
        // The area belongs to the attacker, so that it works on the hero's side.
        if (GameLogic.PlaceArea(Effect, m_Entity.position, target, Strength, Buff, Size, GetFloat("time", 3)) is not { } area)
            return;
        area.checkPlayer = true;
        effect = area.SceneObject;
    }
}
