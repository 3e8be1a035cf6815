using Engine;
using Game.Battle;

namespace Benchmarks;

/// <summary>Whether a fighter shoots where the arrows at its feet have pointed.</summary>
public sealed class AimWatch(ShotLog log)
{
    /// <summary>In degrees. Many shots go a little astray.</summary>
    private const float Spread = 35;

    /// <summary>The first shots come at most so many frames after the arrows have vanished.</summary>
    private const int Moment = 3;

    private readonly List<float> arrows = [];
    private int knownShots;
    private long latestFrame;

    /// <summary>The weapons that have shot elsewhere.</summary>
    public HashSet<int> Astray { get; } = [];

    /// <summary>Has to be called after each frame, when the log knows its shots.</summary>
    public void Follow(EntityBase fighter)
    {
        for (; knownShots < log.Shots.Count; knownShots++)
            Judge(fighter, log.Shots[knownShots]);
        var shown = Singletons.Get<Engine.Scene>().Objects.Where(thing =>
            thing.Name is AimSigns.ShotSign or AimSigns.RowSign && thing.ActiveInHierarchy && thing.GetComponentInParent<EntityBase>() == fighter);
        var headings = shown.Select(static arrow => arrow.Transform.EulerAngles.Y).ToList();
        if (headings is [])
            return;
        latestFrame = GameTime.FrameCount;
        arrows.Clear();
        arrows.AddRange(headings);
    }

    private void Judge(EntityBase fighter, ShotLog.Shot shot)
    {
        var isAnnounced = latestFrame > 0 && GameTime.FrameCount - latestFrame <= Moment;
        if (isAnnounced && fighter.m_Weapon?.m_Data?.WeaponID == shot.Weapon
            && arrows.TrueForAll(arrow => MathF.Abs(MathF.IEEERemainder(arrow - shot.Heading, 360)) > Spread))
            Astray.Add(shot.Weapon);
    }
}
