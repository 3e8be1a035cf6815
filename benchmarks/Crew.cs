using System.Collections.Concurrent;
using System.Diagnostics;

namespace Benchmarks;

/// <summary>
/// Processes of this program that do one thing after the other: each takes long to get up to speed, above all on a busy machine.
/// </summary>
public static class Crew
{
    public const string Member = "crew-member";

    private const string Done = "done";

    private static readonly ConcurrentBag<Process> idle = [];

    /// <summary>What one of them tells, line by line, when it is given these words.</summary>
    public static List<string[]> Ask(params ReadOnlySpan<string> words)
    {
        var member = idle.TryTake(out var free) ? free : Again.Start(Member);
        member.StandardInput.WriteLine(string.Join('\t', words));
        var told = new List<string[]>();
        while (member.StandardOutput.ReadLine() is { } line)
        {
            if (line == Done)
            {
                idle.Add(member);
                return told;
            }

            told.Add(line.Split('\t'));
        }

        using (member)
        {
            member.WaitForExit();
            told.Add(["fault", words[1], $"ended with {member.ExitCode}"]);
        }

        return told;
    }

    /// <summary>Does what it is asked for, until the program that has started it ends.</summary>
    public static void Serve(Action<string[]> act)
    {
        while (Console.ReadLine() is { } words)
        {
            act(words.Split('\t'));
            Console.WriteLine(Done);
        }
    }
}
