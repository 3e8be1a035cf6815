using System.Numerics;
using Engine;
using Game.Battle;

namespace Benchmarks;

/// <summary>What a boss does while he lives.</summary>
public sealed class BossDiary(EntityBase boss)
{
    /// <summary>Shots that follow each other within so many seconds are one attack.</summary>
    private const double Volley = 0.5;

    private readonly HashSet<uint> shots = [];
    private Vector3 position = boss.position;
    private double lastShotTime;

    public int Kind { get; } = boss.ClassID;

    /// <summary>In seconds.</summary>
    public double Lived { get; private set; }

    public double Walked { get; private set; }

    public int Attacks { get; private set; }

    /// <summary>What the hero has lost to him, as a part of a full life.</summary>
    public double Taken { get; set; }

    public void Look(double seconds)
    {
        Lived += seconds;
        Walked += Vector3.Distance(position, boss.position);
        position = boss.position;
        foreach (var running in GameLogic.Release.Bullet.Running)
            if (running is BulletBase bullet && bullet.m_Entity == boss && shots.Add(bullet.ObjID))
            {
                if (GameTime.RealNow - lastShotTime > Volley)
                    Attacks++;
                lastShotTime = GameTime.RealNow;
            }
    }
}
