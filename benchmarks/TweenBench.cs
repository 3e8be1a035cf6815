/*
 * Measures a game frame while 5,000 looping tweens run; as they loop, none finishes before the
 * measurement ends.
 */
using Engine;

namespace Benchmarks;

public static class TweenBench
{
    public static void Run()
    {
        var loop = Singletons.Get<GameLoop>();
        var sum = 0f;
        for (var i = 0; i < 5000; i++)
            Tweens.New().Change(0.3f, t => sum += t).Loop(alternate: true);
        Measure.Print("a game frame with 5,000 tweens", 200, loop.RunFrame);
        Singletons.Reset();
    }
}
