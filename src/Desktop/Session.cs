using Com.Config;
using Com.Main;
using Desktop.Drive;
using Desktop.Gallery;
using Engine;
using LocalServer;

namespace Desktop;

/// <summary>One game from its start to its end. A process may play many, one after the other.</summary>
public static class Session
{
    /// <exception cref="FatalException">It could not start, or a step of a driven run failed.</exception>
    public static void Play(Options options)
    {
        Catalogues.Register();
        if (!File.Exists(Path.Combine(Singletons.Get<ContentFolder>().Root, ".built")))
            throw new FatalException("The content of the game is missing: ./play builds it.");
        Data.Open(options);
        Languages.Choose(options.Language);
        using var host = new Host(options);
        if (options is { Gallery: { } piece, Shot: { } folder })
        {
            new Photographer(OpenGallery(host), host, folder).Save(piece);
            return;
        }

        using var driver = options.Drive is { } file ? new Driver(StepText.Open(file, patient: options.Headless), host.Shoot) : null;
        using var servers = options.Gallery is null ? Serve(inStep: !options.Network && (driver is not null || options.Headless)) : null;
        if (options.Gallery is { } name)
            OpenGallery(host).Open(name);
        else
            AppStartUp.StartUp();
        host.Run(() => driver?.IsDone == true);
        if (driver?.Fault is { } fault)
            throw new FatalException(fault);
    }

    /// <summary>
    /// The servers start with the game. For a player they work beside it; in a driven run they keep step with its frames.
    /// </summary>
    private static IDisposable Serve(bool inStep)
    {
        var options = ServerOptions.OfThisGame() with { DataFile = Path.Combine(Singletons.Get<DataFolder>().Root, "server.db") };
        // With whole seconds, each second begins in the same frame of every run.
        if (inStep)
            return new InnerServer(options with { Clock = new FrameClock(DateTimeOffset.FromUnixTimeSeconds(DateTimeOffset.UtcNow.ToUnixTimeSeconds())) });
        var server = new OpenServer(options);
        ServerConfig.ChangeMainURL(server.WebAddress);
        return server;
    }

    private static Exhibition OpenGallery(Host host)
    {
        host.Background = new(0.45f, 0.58f, 0.62f);
        return new SceneObject("Gallery").AddComponent<Exhibition>();
    }
}
