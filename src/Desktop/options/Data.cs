using Engine;

namespace Desktop;

/// <summary>Chooses the folder that the game writes to: the player's own, or for a driven run one that is gone afterwards.</summary>
public sealed class Data : IDisposable
{
    private readonly string? temporary;

    public Data(Options options)
    {
        var driven = options.Headless || options.Drive is not null || options.Gallery is not null;
        var folder = options.Data ?? (driven ? temporary = Path.Combine(Path.GetTempPath(), $"mirel-{Environment.ProcessId}") : Own());
        try
        {
            if (options.Fresh && Directory.Exists(folder))
                SetAside(folder);
            Directory.CreateDirectory(folder);
            var probe = Path.Combine(folder, ".probe");
            File.WriteAllText(probe, "");
            File.Delete(probe);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new FatalException($"The game cannot save to {folder} ({e.Message}). Choose another folder with --data DIR.");
        }

        Singletons.Get<DataFolder>().Root = folder;
        Singletons.Get<SettingsStore>().Open(Path.Combine(folder, "settings.json"));
    }

    public void Dispose()
    {
        if (temporary is not null)
            Directory.Delete(temporary, recursive: true);
    }

    private static string Own() => Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Mirel");

    private static void SetAside(string folder)
    {
        var name = folder.TrimEnd(Path.DirectorySeparatorChar) + ".old";
        var free = Enumerable.Range(1, int.MaxValue).Select(n => name + n).First(n => !Directory.Exists(n));
        Directory.Move(folder, free);
        Console.WriteLine($"The old game lies in {free}.");
    }
}
