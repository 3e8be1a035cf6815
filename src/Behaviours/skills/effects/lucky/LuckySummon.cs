using Game.Save;

namespace Game.Battle;

// Skills that sometimes call helpers, who fight for some seconds and go
public sealed class SkillAlone1009562() : LuckySummon(When.OwnKill, body: 1820, seconds: 10, count: 5, pause: 0)
{
    protected override (float Chance, float Strength) ChanceAndStrength => (100, RolledNumbers(5, 1).second / 100);

    protected override float Count => RolledNumbers(5).first;

    protected override EntityBase? HostFor(EntityBase? target) => target;
}

public sealed class SkillAlone1009576() : LuckySummon(When.EnemyDizzy, body: 1823, seconds: 10, pause: 0)
{
    protected override (float Chance, float Strength) ChanceAndStrength => (100, RolledNumbers(1).first / 100);
}

public sealed class SkillAlone1009564() : LuckySummon(When.PlainBulletHit, body: 1821, seconds: 10, pause: 0)
{
    protected override (float Chance, float Strength) ChanceAndStrength => RolledChanceAndStrength(GetFloat("ratio", 50), 1);

    protected override void OnInstall()
    {
        // The bullets of the helper give this buff.
        Publish("buffid", GetBuffID(9009));
        base.OnInstall();
    }
}

/// <summary>Calls a band of helpers every few rooms. A battle that is taken up again goes on counting the rooms.</summary>
public sealed class SkillAlone1009571() : LuckySummon(When.NextRoom, body: 1822, seconds: 10, pause: 0)
{
    private const string LastRoomKey = "SkillAlone1009571_RoomID", RoomCountKey = "SkillAlone1009571_RoomCount";

    protected override (float Chance, float Strength) ChanceAndStrength => (100, RolledNumbers(10, 1).second / 100);

    protected override float Count => (int)RolledNumbers(10).first;

    /// <summary>Counts the room. True every few rooms, beginning with the first.</summary>
    protected override bool ShouldAnswer(EntityBase? target, in HitStruct hit)
    {
        var save = LocalSave.Instance;
        if (save.Notes[LastRoomKey] == Room)
            return false;
        save.Notes[LastRoomKey] = Room;
        var roomsBefore = save.Notes[RoomCountKey];
        save.Notes[RoomCountKey] = roomsBefore + 1;
        var roomInterval = GetInt("roomnum", 4);
        return roomInterval > 0 ? roomsBefore % roomInterval == 0 : roomsBefore == 0;
    }
}

/// <summary>Calls a companion in each new room.</summary>
public sealed class SkillAlone1021020() : LuckySummon(When.NextRoom, body: 1824, seconds: 30, pause: 0)
{
    protected override (float Chance, float Strength) ChanceAndStrength => (100, 1);

    protected override float Seconds => GetFloat("time", 30);

    protected override (float X, float Z) ChoosePosition(EntityBase host) => PositionAround(host, cells: 3);

    protected override void Act(EntityBase? target, in HitStruct hit)
    {
        SendAway();
        base.Act(target, hit);
    }
}

/// <summary>
/// Calls helpers who stay for some seconds. Their attack grows by a part of the hero's, as it was when the first of them came.
/// </summary>
/// <param name="body">The row of the helpers, unless the skill has a "charid".</param>
/// <param name="seconds">How long they live, unless the skill has a "holdtime".</param>
public abstract class LuckySummon(When when, [IdOf("PartBody")] int body,
    float seconds, int count = 1, int chance = 100, float pause = 0.3f)
    : LuckyEffect(when, chance, pause)
{
    private readonly List<EntityPartBodyBase> living = [];
    private long? attack;

    /// <summary>How many come at a time, rounded up.</summary>
    protected virtual float Count => count;

    protected IReadOnlyList<EntityPartBodyBase> Living => living;

    protected virtual long Attack => attack ??= GameLogic.GetHeroAttackBase(Strength);

    [IdOf("PartBody")] protected virtual int Body => GetInt("charid", body);

    protected virtual float Seconds => GetFloat("holdtime", seconds);

    /// <summary>The fighter beside which the helpers appear; null for no helpers.</summary>
    protected virtual EntityBase? HostFor(EntityBase? target) => m_Entity;

    /// <summary>The place where a helper appears: a free cell right beside that fighter.</summary>
    protected virtual (float X, float Z) ChoosePosition(EntityBase host) => PositionAround(host, cells: 1);

    protected static (float X, float Z) PositionAround(EntityBase host, int cells)
    {
        GameLogic.Release.MapCreatorCtrl.RandomItemSide(host, cells, out var x, out var z);
        return (x, z);
    }

    /// <summary>A free place at most <paramref name="maxCells"/> cells away.</summary>
    protected static (float X, float Z) PositionNear(EntityBase host, int maxCells, int minCells = 1)
    {
        GameLogic.Release.MapCreatorCtrl.RandomItemSides(host, minCells, maxCells, out var x, out var z, autoAddRange: true);
        return (x, z);
    }

    protected virtual void OnSummoned(EntityPartBodyBase part)
    {
    }

    /// <summary>Called when its time is over, or the hero has left the room.</summary>
    protected virtual void OnGone(EntityPartBodyBase part)
    {
    }

    protected override void Act(EntityBase? target, in HitStruct hit)
    {
        for (var i = 0; i < Count; i++)
            Summon(HostFor(target));
    }

    protected void Summon(EntityBase? host)
    {
        if (!host.Exists())
            return;
        Introduce();
        var (x, z) = ChoosePosition(host);
        m_Entity.CreatePartBody(Body, new(x, host.position.Y, z), Seconds, mSkillLevel, helper =>
        {
            living.Add(helper);
            helper.OnRemoveEvent2 = _ =>
            {
                living.Remove(helper);
                OnGone(helper);
            };
            helper.SetEntityType(EntityType.PartBody);
            GameLogic.IgnoreCollision(helper, m_Entity, ignore: true);
            helper.m_EntityData?.ExcuteAttributes("Attack", Attack);
            OnSummoned(helper);
        });
    }

    /// <summary>Removes all helpers who still live.</summary>
    protected void SendAway()
    {
        foreach (var helper in living.ToArray())
            GameLogic.Release.Entity.RemovePartBody(helper, goesToNextRoom: false);
        living.Clear();
    }
}
