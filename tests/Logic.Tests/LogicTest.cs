using Mvc.Core;
using Net.Tests;

namespace Logic.Tests;

/// <summary>The client's logic against a server of which the test plays the part: it says what it likes and hears what is asked.</summary>
public abstract class LogicTest : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("mirel-logic-").FullName;
    private readonly ServerSide server;

    protected LogicTest()
    {
        Engine.Catalogue.Register();
        Game.Catalogue.Register();
        Begin();
        server = new();
    }

    /// <summary>A game as it stands before the login.</summary>
    private void Begin()
    {
        Singletons.Get<DataFolder>().Root = folder;
        Singletons.Get<SettingsStore>().Open(Path.Combine(folder, "settings.json"));
        Singletons.Get<LogBook>().ConsoleLevel = LogLevel.Error + 1;
        Singletons.Get<LogBook>().Written += (_, line) => Said.Add(line);
        ReadTables();
        ((View)View.Instance).Notified += notice => Notices.Add($"{notice.Name} {notice.Body}".TrimEnd());
    }

    protected static LogicClient Client => LogicClient.GetSingleton();

    /// <summary>Where this game and the next keep their files.</summary>
    protected string Folder => folder;

    protected static BaseLogic Base => Client.GetLogicBox().GetLogic<BaseLogic>();

    protected static ItemLogic Items => Client.GetLogicBox().GetLogic<ItemLogic>();

    protected static ClientMainPlayer Player => Client.GetMainPlayer();

    protected static DPlayerGameRunData Run => Player.GetGameRunData();

    /// <summary>What went to the log.</summary>
    protected List<string> Said { get; } = [];

    /// <summary>What screens were told, with the body behind the name.</summary>
    protected List<string> Notices { get; } = [];

    /// <summary>Ends the game and begins another one on the same files.</summary>
    protected void Restart()
    {
        Singletons.Reset();
        Begin();
    }

    public virtual void Dispose()
    {
        Singletons.Reset();
        Directory.Delete(folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    protected static void Connect()
    {
        Client.Start("127.0.0.1", 1, "Anna", "secret", 0, 11, 1);
        Client.HeartBeat();
    }

    /// <summary>The client's turn, for so many seconds, in which the server answers nothing.</summary>
    protected static void Pass(float seconds)
    {
        for (var frames = (int)MathF.Round(seconds * 60); frames > 0; frames--)
        {
            Singletons.Get<GameLoop>().Frame();
            Client.HeartBeat();
        }
    }

    protected void Say<T>(GAME_PACKET_LIST id, Action<T>? fill = null)
    {
        server.Say(id, fill);
        Client.HeartBeat();
    }

    protected void Result(PDWorldClientToClientSC.CMD_DEFINE cmd, params long[] args) => Say<PDWorldClientToClientSC>(GAME_PACKET_LIST.PE_WORLD_CLIENT_TO_CLIENT_SC, r =>
    {
        r.Cmd = (int)cmd;
        for (var i = 0; i < args.Length; i++)
            r.SetArg_INT64((byte)i, args[i]);
    });

    private static void ReadTables()
    {
        var ready = false;
        GameTable.Instance.CacheConfig(() => ready = true);
        for (var i = 0; i < 100 && !ready; i++)
            Singletons.Get<GameLoop>().Frame();
        Assert.True(ready);
    }

    /// <summary>All that the client has sent, as the server reads it.</summary>
    protected List<IPacket> Hear()
    {
        Client.HeartBeat();
        return server.Hear();
    }

    /// <summary>The commands among it, each as its number and its arguments.</summary>
    protected List<string> Asked() =>
        [.. Hear().OfType<PDClientToWorldClientCS>()
            .Select(c => string.Join(' ', [c.Cmd, .. c.Args.AsSpan().ToArray().Select(a => a == long.MaxValue ? "-" : a.ToString())]))];
}
