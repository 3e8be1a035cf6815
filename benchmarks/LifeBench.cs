using Lives;

namespace Benchmarks;

/// <summary>Whether everything that pools keep lives the second time as it did the first.</summary>
public static class LifeBench
{
    /// <summary>Plays some lives in a process of its own.</summary>
    public const string Part = "life-part";

    private const int Together = 24;

    /// <param name="only">Such as "weapon 5137", or a kind; everything when there is none.</param>
    public static int Run(string[] only)
    {
        var all = SecondLives.All().Where(life => only is [] || only.Contains(life) || only.Contains(life.Split(' ')[0])).ToArray();
        var wrong = 0;
        Parallel.ForEach(all.Chunk(Together), new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, part =>
        {
            using var process = Again.Start([Part, .. part]);
            while (process.StandardOutput.ReadLine() is { } line)
            {
                Interlocked.Increment(ref wrong);
                Console.WriteLine(line);
            }

            process.WaitForExit();
            if (process.ExitCode != 0)
                Interlocked.Increment(ref wrong);
        });
        Console.WriteLine($"{all.Length} things lived again, {wrong} differences.");
        return wrong == 0 ? 0 : 1;
    }

    public static void Live(string[] things)
    {
        foreach (var line in SecondLives.Differences(things))
            Console.WriteLine(line);
    }
}
