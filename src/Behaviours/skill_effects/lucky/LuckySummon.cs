using Game.Save;

namespace Game.Battle;

// Skills that sometimes call helpers, who fight for some seconds and go
public sealed class SkillAlone1009562() : LuckySummon(When.OwnKill, 1820, seconds: 10, count: 5, pause: 0)
{
    protected override (float Chance, float Strength) ChanceAndStrength => (100, RolledNumbers(5, 1).second / 100);

    protected override float Count => RolledNumbers(5).first;

    protected override EntityBase? HostFor(EntityBase? target) => target;
}

public sealed class SkillAlone1009576() : LuckySummon(When.Dizzy, 1823, seconds: 10, pause: 0)
{
    protected override (float Chance, float Strength) ChanceAndStrength => (100, RolledNumbers(1).first / 100);
}

public sealed class SkillAlone1009564() : LuckySummon(When.Hit, 1821, seconds: 10, pause: 0)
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
public sealed class SkillAlone1009571() : LuckySummon(When.NextRoom, 1822, seconds: 10, pause: 0)
{
    private const string LastRoomKey = "SkillAlone1009571_RoomID", RoomCountKey = "SkillAlone1009571_RoomCount";

    protected override (float Chance, float Strength) ChanceAndStrength => (100, RolledNumbers(10, 1).second / 100);

    protected override float Count => (int)RolledNumbers(10).first;

    /// <summary>Counts the room. True every few rooms, beginning with the first.</summary>
    protected override bool Fits(EntityBase? target, in HitStruct hit)
    {
        var save = LocalSave.Instance;
        if (save.Notes[LastRoomKey] == Room)
            return false;
        save.Notes[LastRoomKey] = Room;
        var before = save.Notes[RoomCountKey];
        save.Notes[RoomCountKey] = before + 1;
        var roomInterval = GetInt("roomnum", 4);
        return roomInterval > 0 ? before % roomInterval == 0 : before == 0;
    }
}

/// <summary>Calls a companion in each new room.</summary>
public sealed class SkillAlone1021020() : LuckySummon(When.NextRoom, 1824, seconds: 30, maxLiving: 1, pause: 0)
{
    protected override float Seconds => GetFloat("time", 30);

    protected override (float X, float Z) Spot(EntityBase host) => SpotAround(host, cells: 3);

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
/// <param name="maxLiving">How many may live at once; 0 for any number.</param>
public abstract class LuckySummon(When when, [IdOf("PartBody")] int body,
    float seconds, int count = 1, int maxLiving = 0, int chance = 100, float pause = 0.3f)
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

    /// <summary>The fighter beside whom they appear.</summary>
    protected virtual EntityBase? HostFor(EntityBase? target) => m_Entity;

    /// <summary>The place where a helper appears: a free cell right beside that fighter.</summary>
    protected virtual (float X, float Z) Spot(EntityBase host) => SpotAround(host, cells: 1);

    protected static (float X, float Z) SpotAround(EntityBase host, int cells)
    {
        GameLogic.Release.MapCreatorCtrl.RandomItemSide(host, cells, out var x, out var z);
        return (x, z);
    }

    /// <summary>A free place at most <paramref name="cells"/> cells away.</summary>
    protected static (float X, float Z) SpotNear(EntityBase host, int cells, int nearest = 1)
    {
        GameLogic.Release.MapCreatorCtrl.RandomItemSides(host, nearest, cells, out var x, out var z, autoAddRange: true);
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
        for (var i = 0; i < Count && (maxLiving == 0 || living.Count < maxLiving); i++)
            Summon(HostFor(target));
    }

    protected void Summon(EntityBase? host)
    {
        if (!host.Exists())
            return;
        var (x, z) = Spot(host);
        m_Entity.CreatePartBody(Body, new(x, host.position.Y, z), Seconds, mSkillLevel, part =>
        {
            living.Add(part);
            part.OnRemoveEvent2 = _ =>
            {
                living.Remove(part);
                OnGone(part);
            };
            part.SetEntityType(EntityType.PartBody);
            GameLogic.IgnoreCollision(part, m_Entity, true);
            part.m_EntityData?.ExcuteAttributes("Attack", Attack);
            OnSummoned(part);
        });
    }

    /// <summary>Removes all helpers who still live.</summary>
    protected void SendAway()
    {
        foreach (var part in living.ToArray())
            GameLogic.Release.Entity.RemovePartBody(part, goesToNextRoom: false);
        living.Clear();
    }
}
