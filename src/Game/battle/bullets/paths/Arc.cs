using System.Numerics;

namespace Game.Battle;

/// <summary>The way of a lob to a target that may move. A point runs straight there, and the bullet flies above that point.</summary>
public struct Arc
{
    private const float ArrivedDistance = 0.1f;

    private Vector3 start;

    /// <summary>The point that runs straight to the end of the way.</summary>
    private Vector3 straightPoint;

    public void Begin(Vector3 from)
    {
        start = from;
        straightPoint = from;
    }

    /// <summary>Moves the bullet on by a step, and returns its new position.</summary>
    /// <param name="curve">How high the bullet is at each part of the way, as a part of the height.</param>
    public Vector3 Advance(Vector3 end, float step, Curve? curve, float height)
    {
        straightPoint = MoveTowards(straightPoint, end, step);
        var distance = Vector3.Distance(start, end);
        var progress = distance > 0 ? Vector3.Distance(start, straightPoint) / distance : 1;
        return straightPoint + new Vector3(0, (curve?.Evaluate(progress) ?? 0) * height, 0);
    }

    public static bool HasArrived(Vector3 position, Vector3 end) => Vector3.Distance(position, end) < ArrivedDistance;

    public static bool IsAbove(Vector3 position, Vector3 end) => HasArrived(position with { Y = 0 }, end with { Y = 0 });

    /// <summary>A step towards a goal, but not beyond it.</summary>
    public static Vector3 MoveTowards(Vector3 from, Vector3 goal, float step)
    {
        var toGoal = goal - from;
        var length = toGoal.Length();
        return step < 0 || length <= step ? goal : from + toGoal / length * step;
    }
}
