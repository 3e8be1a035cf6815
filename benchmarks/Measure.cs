using System.Diagnostics;

namespace Benchmarks;

public static class Measure
{
    /// <summary>Runs something until it is warm, then prints the best time of some rounds and the bytes allocated, for one call.</summary>
    public static void Print(string what, int calls, Action run)
    {
        var best = double.MaxValue;
        long bytes = 0;
        for (var round = 0; round < 7; round++)
        {
            bytes = GC.GetAllocatedBytesForCurrentThread();
            var start = Stopwatch.GetTimestamp();
            for (var i = 0; i < calls; i++)
                run();
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds / calls);
            bytes = (GC.GetAllocatedBytesForCurrentThread() - bytes) / calls;
        }

        Console.WriteLine($"{what,-48} {Time(best)} {bytes,9} B");
    }

    private static string Time(double ms) => ms >= 0.1 ? $"{ms,9:F2} ms" : ms >= 0.0001 ? $"{ms * 1e3,9:F2} us" : $"{ms * 1e6,9:F1} ns";
}
