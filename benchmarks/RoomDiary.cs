using System.Numerics;
using Engine;
using Game.Battle;

namespace Benchmarks;

/// <summary>What becomes of a hero in the room in which he is.</summary>
public sealed class RoomDiary
{
    private readonly Queue<(double Time, double Share, string Who)> lastSecond = [];
    private readonly Dictionary<EntityBase, BossDiary> bosses = [];
    private double entered, seen, foeSeconds;
    private float health = 1;

    public int Room { get; private set; } = -1;

    /// <summary>How long he has been there, and for how much of that somebody was there to fight.</summary>
    public double Seconds => GameTime.RealNow - entered;

    public double Fought { get; private set; }

    /// <summary>For how much of the fight nothing was near him that could hurt.</summary>
    public double Calm { get; private set; }

    /// <summary>For how much of the fight a single monster was left, and no boss.</summary>
    public double Hunted { get; private set; }

    /// <summary>How many he fought at once, on average.</summary>
    public double Foes => Fought > 0 ? foeSeconds / Fought : 0;

    public IEnumerable<BossDiary> Bosses => bosses.Values;

    /// <summary>All that he has lost, as parts of a full life.</summary>
    public double Lost { get; private set; }

    /// <summary>What he has lost to each kind of blow, as a part of a full life, and how many of them there were.</summary>
    public Dictionary<string, (double Share, int Blows)> Hurts { get; } = [];

    /// <summary>How many seconds each kind of monster has fought, all of that kind together.</summary>
    public Dictionary<int, double> Presence { get; } = [];

    /// <summary>The hardest blow, and the most that he has lost within a second, as parts of a full life.</summary>
    public (double Share, string Who) WorstBlow { get; private set; }

    public (double Share, string Who) WorstSecond { get; private set; }

    public void Open(int room)
    {
        Room = room;
        WorstBlow = WorstSecond = (0, "nobody");
        lastSecond.Clear();
        entered = seen = GameTime.RealNow;
        Fought = Calm = Hunted = foeSeconds = Lost = 0;
        bosses.Clear();
        Hurts.Clear();
        Presence.Clear();
    }

    /// <summary>Notes each blow from now on.</summary>
    public void Watch(EntityBase hero) => hero.OnHitted += (attacker, change, hit) =>
    {
        var share = -(double)change / hero.m_EntityData.MaxHP;
        var who = ChapterPlayer.WhoHits(attacker, hit);
        var before = Hurts.GetValueOrDefault(who);
        Hurts[who] = (before.Share + share, before.Blows + 1);
        NoteBlow(share, who);
        if (attacker is not null && bosses.TryGetValue(attacker, out var boss))
            boss.Taken += share;
    };

    private void NoteBlow(double share, string who)
    {
        if (share > WorstBlow.Share)
            WorstBlow = (share, who);
        lastSecond.Enqueue((GameTime.RealNow, share, who));
        while (GameTime.RealNow - lastSecond.Peek().Time > 1)
            lastSecond.Dequeue();
        var lost = lastSecond.Sum(static blow => blow.Share);
        if (lost > WorstSecond.Share)
            WorstSecond = (lost, string.Join(" + ", lastSecond.CountBy(static blow => blow.Who).Select(static who => $"{who.Value} x {who.Key}")));
    }

    /// <summary>To be called after each frame of a battle.</summary>
    public void Look()
    {
        if (GameLogic.Self?.m_EntityData is { } hero)
        {
            var now = hero.GetHPPercent();
            Lost += Math.Max(0, health - now);
            health = now;
        }

        if (GameLogic.Release.Entity.GetActiveEntityCount() > 0 && !GameLogic.Paused)
            LookAtFight(GameTime.RealNow - seen);
        seen = GameTime.RealNow;
    }

    private void LookAtFight(double seconds)
    {
        Fought += seconds;
        if (GameLogic.Self is { } hero && !IsInDanger(hero))
            Calm += seconds;
        var foes = GameLogic.Release.Entity.GetActiveEntityCount();
        foeSeconds += foes * seconds;
        if (foes == 1 && !GameLogic.Release.Entity.GetEntities().Exists(static foe => foe.Type == EntityType.Boss))
            Hunted += seconds;
        foreach (var foe in GameLogic.Release.Entity.GetEntities())
        {
            Presence[foe.ClassID] = Presence.GetValueOrDefault(foe.ClassID) + seconds;
            if (foe.Type == EntityType.Boss && foe.Exists())
            {
                if (!bosses.TryGetValue(foe, out var boss))
                    bosses[foe] = boss = new(foe);
                boss.Look(seconds);
            }
        }
    }

    private static bool IsInDanger(EntityBase hero)
    {
        const float BodyRange = 3, ShotRange = 4;
        return GameLogic.Release.Entity.GetEntities().Exists(fighter => IsFoeNear(fighter, fighter.position, BodyRange))
            || GameLogic.Release.Bullet.Running.OfType<BulletBase>().Any(shot => IsFoeNear(shot.m_Entity, shot.Transform.Position, ShotRange));

        bool IsFoeNear(EntityBase? fighter, Vector3 position, float range) =>
            !GameLogic.IsSameTeam(fighter, hero) && Vector3.Distance(position, hero.position) < range;
    }
}
