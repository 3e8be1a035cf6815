using ClientLogic;
using Engine;
using Game.Battle;

namespace Battle.Tests;

/// <summary>A battle without a window, on the shipped tables. All that it made is gone after the test.</summary>
public abstract class BattleTest : IDisposable
{
    /// <summary>For a hero that only goes through the motions: who stands near it lives longer.</summary>
    protected const int NoWeapon = 0;

    protected BattleTest()
    {
        Desktop.Catalogues.Register();
        Ground = Begin(1);
    }

    /// <summary>What went to the log as an error.</summary>
    protected List<string> Errors { get; } = [];

    protected SparringGround Ground { get; private set; }

    public void Dispose()
    {
        Singletons.Reset();
        GC.SuppressFinalize(this);
    }

    /// <summary>Ends the game and begins another fight in a new one.</summary>
    protected void Restart(long seed)
    {
        Singletons.Reset();
        Ground = Begin(seed);
    }

    /// <summary>Lets game frames pass.</summary>
    protected static void Run(int frames)
    {
        for (var i = 0; i < frames; i++)
            Singletons.Get<GameLoop>().Frame();
    }

    /// <summary>How many of so many game frames allocate. Every five seconds one does: the run is written to the disk.</summary>
    protected static int Littering(int frames, Action<int>? before = null)
    {
        var count = 0;
        for (var i = 0; i < frames; i++)
        {
            var bytes = GC.GetAllocatedBytesForCurrentThread();
            before?.Invoke(i);
            Run(1);
            count += GC.GetAllocatedBytesForCurrentThread() == bytes ? 0 : 1;
        }

        return count;
    }

    /// <summary>Builds a room from its map, as a run does.</summary>
    protected static void Build(int map)
    {
        var room = new RoomGenerateBase.Room();
        room.SetTmx(map, setRoomType: false);
        var face = Singletons.Get<Templates>().Make(RoomLooks.Template(RoomLooks.First, room.ResourcesID)).GetComponent<RoomControl>();
        GameLogic.Release.MapCreatorCtrl.CreateMap(new() { roomctrl = face, room = room, stageid = 1, roomid = 0, resourcesid = room.ResourcesID, tmxid = map, roomtype = RoomGenerateBase.RoomType.eNormal });
    }

    private SparringGround Begin(long seed)
    {
        Singletons.Get<LogBook>().Console = LogLevel.Error + 1;
        Singletons.Get<LogBook>().Written += (level, text) =>
        {
            if (level == LogLevel.Error)
                Errors.Add(text);
        };
        var ready = false;
        GameTable.Instance.CacheConfig(() => ready = true);
        for (var i = 0; i < 100 && !ready; i++)
            Run(1);
        return SparringGround.Open(seed);
    }
}
