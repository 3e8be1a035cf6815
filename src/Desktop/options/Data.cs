using Engine;

namespace Desktop;

/// <summary>Chooses the folder that the game writes to: the player's own, or for a driven run one that is gone afterwards.</summary>
public static class Data
{
    private const string StoppingViewSetting = "CameraFreePerspective";

    public static void Open(Options options)
    {
        var data = Singletons.Get<DataFolder>();
        var isDriven = options.Headless || options.DriveFile is not null || options.GalleryPiece is not null;
        var ownFolder = options.Data ?? (isDriven ? null : UserFolder());
        if (ownFolder is not null)
            data.Root = ownFolder;
        var folder = data.Root;
        try
        {
            if (options.Fresh && ownFolder is not null && Directory.Exists(ownFolder))
            {
                // The claim makes sure that no other game uses the folder. It ends before the move, as its file lies in the folder.
                Claim(data);
                data.ReleaseClaim();
                SetAside(ownFolder);
            }

            CheckWritable(folder);
            Claim(data);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new FatalException($"The game cannot save to {folder} ({e.Message}). Choose another folder with --data DIR.");
        }

        var settings = Singletons.Get<SettingsStore>();
        settings.Open(Path.Combine(folder, "settings.json"));
        // In a window as tall as a phone the view of a battle stops at the edges of the room, unless the player wants it otherwise.
        if (!settings.Has(StoppingViewSetting))
            settings.Set(StoppingViewSetting, 1);
    }

    private static void CheckWritable(string folder)
    {
        Directory.CreateDirectory(folder);
        var probe = Path.Combine(folder, ".probe");
        File.WriteAllText(probe, "");
        File.Delete(probe);
    }

    private static void Claim(DataFolder data)
    {
        if (!data.Claim())
            throw new FatalException(
                $"The game is running already. A second one needs a folder of its own (--data DIR), other than {data.Root}.");
    }

    private static string UserFolder() =>
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData,
            Environment.SpecialFolderOption.DoNotVerify), "Mirel");

    private static void SetAside(string folder)
    {
        var name = folder.TrimEnd(Path.DirectorySeparatorChar) + ".old";
        var freeFolder = Enumerable.Range(1, int.MaxValue).Select(n => name + n).First(n => !Directory.Exists(n));
        Directory.Move(folder, freeFolder);
        Console.WriteLine($"The old game lies in {freeFolder}.");
    }
}
