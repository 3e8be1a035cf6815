using Game.Save;

namespace Game.Battle;

// Skills of clothes that leave something in the room

/// <summary>Some hits call a disco light, which drifts from target to target.</summary>
public sealed class SkillAlone9003006() : LuckyEffect(When.AnyBulletHit)
{
    protected override (float Chance, float Strength) ChanceAndStrength => (100 * GetFloat("ratio", 0.5f), GetHiratio(0.5f));

    protected override void OnInitData()
    {
        base.OnInitData();
        mHitTime = GetFloat("attacktime", 1);
    }

    protected override bool ShouldAnswer(EntityBase? target, in HitStruct hit) =>
        target.IsAlive() && hit.sourcetype == HitSourceType.eBullet;

    protected override void Act(EntityBase? target, in HitStruct hit)
    {
        var range = GetRange(2);
        var position = target!.position + new System.Numerics.Vector3(GetRatioFloat(-range, range), 0, GetRatioFloat(-range, range));
        GameLogic.PlaceArea<LaserHit>(GetInt("effectid", 3500072), position, m_Entity, mSkillLevel, mSkillType,
            Strength, GetFloat("time", 3), GetFloat("duration", 0.8f), GetFloat("interval", 0.3f));
    }
}

/// <summary>Some attacks make an ice rink under the target, which breaks when its time is over.</summary>
public sealed class SkillAlone9003007() : LuckyArea(When.Attack, effectId: 1000971, pause: 10)
{
    protected override (float Chance, float Strength) ChanceAndStrength => (100 * GetFloat("ratio", 0.5f), GetHiratio(0.5f));

    protected override int Buff => GetInt("hitbuffid", 7002);

    protected override float Seconds => GetFloat("time", 5);

    protected override bool ShouldAnswer(EntityBase? target, in HitStruct hit) => target.IsAlive();

    protected override void Prepare(BulletTriggerCtrl area)
    {
        var position = area.Transform.Position;
        area.SetRadius(GetRange(6));
        area.SetBuffArgs(Strength, GetBuffID(7000), GetFloat("offsetratio", 0.05f));
        area.SetDestroyAction(() => PlayEffect(GetInt("endeffectid", 1000972), position));
    }
}

/// <summary>The first hit that hurts the hero in a room makes a bath appear, which heals him and scalds monsters.</summary>
public sealed class SkillAlone9003012 : SkillAloneBase
{
    protected override void OnInstall()
    {
        OnNextRoom(room =>
        {
            var run = LocalSave.Instance.BattleIn;
            if (m_Entity.GetIsDead() || (run?.Effect9003012RoomNum ?? 0) == room.RoomID)
                return;
            run?.SpringEffectHaveUse = false;
            run?.Effect9003012RoomNum = room.RoomID;
        });
        On(fighter => ref fighter.OnHitted, (source, change, _) =>
        {
            if (change >= 0 || !source.Exists() || LocalSave.Instance.BattleIn?.SpringEffectHaveUse == true)
                return;
            LocalSave.Instance.BattleIn?.SpringEffectHaveUse = true;
            CreateBath();
        });
    }

    private void CreateBath()
    {
        var bath = PlayEffect(GetInt("effectid", 1000987), m_Entity.position);
        GameLogic.EffectCache(bath, GetFloat("destime", 5.5f));
        var areas = new List<BulletTriggerCtrl>();
        bath?.GetComponentsInChildren(areas, alsoInactive: true);
        if (areas.Count > 0)
            StartArea(areas[0], owner: null, GetInt("recoverbuff", 8009));
        if (areas.Count > 1)
            StartArea(areas[1], m_Entity, GetInt("damagebuff", 8008));
    }

    private void StartArea(BulletTriggerCtrl area, EntityBase? owner, int buff)
    {
        area.Init(owner, skillLevel: 1, skillType: 0, 1f, buff);
        area.checkPlayer = owner is null;
        area.SetTriggerType(BulletTriggerType.BulletTriggerType_1);
        area.SetHitTime(GetFloat("cd", 1), firstHit: false);
        // The area belongs to the bath, which is used again.
        area.EnaleAutoDestroy(false);
    }
}
