using Engine;
using Game.Battle;

namespace Benchmarks;

/// <summary>What becomes of a hero in the room in which he is.</summary>
public sealed class RoomDiary
{
    private readonly Queue<(double Time, double Share, string Who)> lastSecond = [];
    private double entered, seen;
    private float health = 1;

    public int Room { get; private set; } = -1;

    /// <summary>How long he has been there, and for how much of that somebody was there to fight.</summary>
    public double Seconds => GameTime.RealNow - entered;

    public double Fought { get; private set; }

    /// <summary>All that he has lost, as parts of a full life.</summary>
    public double Lost { get; private set; }

    /// <summary>The hardest blow, and the most that he has lost within a second, as parts of a full life.</summary>
    public (double Share, string Who) WorstBlow { get; private set; }

    public (double Share, string Who) WorstSecond { get; private set; }

    public void Open(int room)
    {
        Room = room;
        WorstBlow = WorstSecond = (0, "nobody");
        lastSecond.Clear();
        entered = seen = GameTime.RealNow;
        Fought = Lost = 0;
    }

    /// <summary>Notes each blow from now on.</summary>
    public void Watch(EntityBase hero) => hero.OnHitted += (attacker, change, hit) =>
        NoteBlow(-(double)change / hero.m_EntityData.MaxHP, ChapterPlayer.WhoHits(attacker, hit));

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
            Fought += GameTime.RealNow - seen;
        seen = GameTime.RealNow;
    }
}
