/// <summary>Marks stretches of code for a profiler. Builds for players have none, so it does nothing.</summary>
[ForScripts]
public static class ProfilerHelper
{
    public static void BeginSample(string formatName, params ReadOnlySpan<object?> args)
    {
    }

    public static void EndSample()
    {
    }
}
