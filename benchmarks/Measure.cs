using System.Diagnostics;

namespace Benchmarks;

public static class Measure
{
    /// <summary>
    /// Runs something until it is warm, then prints the best time and the fewest bytes allocated of some rounds, for one call.
    /// </summary>
    public static void Print(string label, int calls, Action run)
    {
        var best = double.MaxValue;
        var fewest = long.MaxValue;
        for (var round = 0; round < 7; round++)
        {
            var bytes = GC.GetAllocatedBytesForCurrentThread();
            var start = Stopwatch.GetTimestamp();
            for (var i = 0; i < calls; i++)
                run();
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds / calls);
            fewest = Math.Min(fewest, (GC.GetAllocatedBytesForCurrentThread() - bytes) / calls);
        }

        Print(label, best, $"{fewest} B");
    }

    /// <summary>A line of the table.</summary>
    public static void Print(string label, double ms, string garbage = "") => Console.WriteLine($"{label,-48} {Time(ms)} {garbage,11}");

    public static void PrintHead() => Console.WriteLine($"{"What is measured",-48} {"best time",12} {"garbage",11}");

    private static string Time(double ms) => ms >= 0.1 ? $"{ms,9:F2} ms" : ms >= 0.0001 ? $"{ms * 1e3,9:F2} us" : $"{ms * 1e6,9:F1} ns";
}
