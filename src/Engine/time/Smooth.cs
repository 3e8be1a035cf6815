namespace Engine;

/// <summary>Movement towards a goal that slows down in time and never swings over it.</summary>
public static class Smooth
{
    /// <summary>The next place on the way, which takes about twice the given time. The caller keeps the speed between two steps.</summary>
    public static float Step(float from, float to, ref float speed, float time, float delta)
    {
        // A spring that is damped just enough never to swing. The polynomial stands for e to the power of x.
        var omega = 2 / MathF.Max(0.0001f, time);
        var x = omega * delta;
        var decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
        var difference = from - to;
        var push = (speed + omega * difference) * delta;
        speed = (speed - omega * push) * decay;
        var next = to + (difference + push) * decay;
        var isPastGoal = (to > from) == (next > to);
        if (!isPastGoal)
            return next;
        speed = 0;
        return to;
    }
}
