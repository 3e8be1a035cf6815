using System.Diagnostics;

namespace Benchmarks;

/// <summary>How long the player waits for the login window. The splash is left out: it has a length of its own.</summary>
public static class StartBench
{
    private const int Runs = 5;

    public static void Run()
    {
        var best = TimeSpan.MaxValue;
        for (var i = 0; i < Runs; i++)
        {
            var watch = Stopwatch.StartNew();
            DrivenGame.Play("speed 0\nwait Account 60\nspeed 1\nrun 0.01\nquit\n");
            best = watch.Elapsed < best ? watch.Elapsed : best;
        }

        Measure.Print("the whole start to the login window, no splash", best.TotalMilliseconds);
    }
}
