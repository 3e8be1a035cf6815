using ClientLogic;
using Engine;
using Game.Battle;

namespace Battle.Tests;

/// <summary>A battle without a window, on the shipped tables. All that it made is gone after the test.</summary>
public abstract class BattleTest : IDisposable
{
    protected BattleTest(long seed = 1)
    {
        Desktop.Catalogues.Register();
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
        Ground = SparringGround.Open(seed);
    }

    /// <summary>What went to the log as an error.</summary>
    protected List<string> Errors { get; } = [];

    protected SparringGround Ground { get; }

    public void Dispose()
    {
        Singletons.Reset();
        GC.SuppressFinalize(this);
    }

    /// <summary>Lets game frames pass.</summary>
    protected static void Run(int frames)
    {
        for (var i = 0; i < frames; i++)
            Singletons.Get<GameLoop>().Frame();
    }
}
