using System.Globalization;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The processor's name and speed. The speed is 0 if the system does not tell it.</summary>
public sealed record Processor(string Name, int Megahertz)
{
    private const string LinuxFile = "/proc/cpuinfo";

    public static Processor Read()
    {
        var lines = File.Exists(LinuxFile) ? File.ReadAllLines(LinuxFile) : [];
        return new(
            ReadValue(lines, "model name") ?? RuntimeInformation.ProcessArchitecture.ToString(),
            float.TryParse(ReadValue(lines, "cpu MHz"), CultureInfo.InvariantCulture, out var megahertz) ? (int)megahertz : 0);
    }

    private static string? ReadValue(string[] lines, string name) =>
        Array.Find(lines, line => line.StartsWith(name, StringComparison.Ordinal))?.Split(':', 2)[^1].Trim();
}
