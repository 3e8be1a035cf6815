using Engine;
using Game.Battle;

namespace Benchmarks;

/// <summary>What becomes of a hero in the room in which he is.</summary>
public sealed class RoomDiary
{
    private double entered, seen;
    private float health = 1;

    public int Room { get; private set; } = -1;

    /// <summary>How long he has been there, and for how much of that somebody was there to fight.</summary>
    public double Seconds => GameTime.RealNow - entered;

    public double Fought { get; private set; }

    /// <summary>All that he has lost, as parts of a full life.</summary>
    public double Lost { get; private set; }

    public void Open(int room)
    {
        Room = room;
        entered = seen = GameTime.RealNow;
        Fought = Lost = 0;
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
