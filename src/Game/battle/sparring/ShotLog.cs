using System.Numerics;

namespace Game.Battle;

/// <summary>Records how far each bullet of a fight flies and what it hits, for tests and measurements.</summary>
public sealed partial class ShotLog
{
    private readonly Dictionary<uint, Shot> flying = [];

    /// <summary>The bullets in the order in which they were fired.</summary>
    public List<Shot> Shots { get; } = [];

    /// <summary>Counts the hits on a fighter.</summary>
    [ForScripts]
    public void Watch(EntityBase target) => target.OnHitted += (_, change, hit) =>
    {
        if (change >= 0 || hit.bulletdata?.bullet is not { } bullet)
            return;
        var shot = GetShot(bullet);
        shot.Hits++;
        shot.Life -= change;
    };

    /// <summary>Has to be called after each frame.</summary>
    [ForScripts]
    public void Follow()
    {
        foreach (var running in GameLogic.Release.Bullet.Running)
            if (running is BulletBase bullet && bullet.GetInit())
                GetShot(bullet).Follow(bullet);
    }

    private Shot GetShot(BulletBase bullet)
    {
        if (flying.TryGetValue(bullet.ObjID, out var shot))
            return shot;
        shot = new(bullet);
        flying[bullet.ObjID] = shot;
        Shots.Add(shot);
        return shot;
    }

    /// <summary>The record of one bullet.</summary>
    public sealed partial class Shot(BulletBase bullet)
    {
        private Vector3 lastPosition = bullet.Transform.Position;

        /// <summary>How far it has flown.</summary>
        public float DistanceFlown { get; private set; }

        public int Frames { get; private set; }

        internal void Follow(BulletBase bullet)
        {
            DistanceFlown += Vector3.Distance(lastPosition, bullet.Transform.Position);
            lastPosition = bullet.Transform.Position;
            Frames++;
        }
    }
}
