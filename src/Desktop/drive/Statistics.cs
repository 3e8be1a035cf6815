using System.Diagnostics;
using System.Text.Json;
using Engine;
using Game.Battle;
using Game.Save;
using Game.Ui;

namespace Desktop.Drive;

/// <summary>What a driven run can tell about the game in one line of JSON. A new figure is one line in the table.</summary>
public sealed class Statistics
{
    private static readonly (string Name, Func<Statistics, object?> Read)[] figures =
    [
        ("seconds", static _ => Math.Round(GameTime.RealNow, 2)),
        ("windows", static _ => WindowUI.mAllList.Select(static id => (int)id)),
        ("mode", static _ => GameLogic.InGame ? GameLogic.Hold.BattleData.GetMode().ToString() : null),
        ("stage", static _ => GameLogic.InGame ? GameLogic.Hold.BattleData.Level_CurrentStage : null),
        ("room", static _ => GameLogic.InGame ? GameLogic.Release.Mode.GetCurrentRoomID() : null),
        ("health", static _ => GameLogic.Self?.m_EntityData?.CurrentHP),
        ("monsters", static _ => GameLogic.InGame ? GameLogic.Release.Entity.GetActiveEntityCount() : 0),
        ("bullets", static _ => GameLogic.InGame ? GameLogic.Release.Bullet.Count : 0),
        ("kills", static _ => GameLogic.Hold.BattleData.GetKillMonsters() + GameLogic.Hold.BattleData.GetKillBoss()),
        ("attack", static _ => GameLogic.SelfAttributeShow(isUI: false).attribute.GetAttrValueInt("Attack")),
        ("life", static _ => GameLogic.SelfAttributeShow(isUI: false).attribute.GetAttrValueInt("HPMax")),
        ("gold", static _ => LocalSave.Instance.Purse.Gold()),
        ("diamonds", static _ => LocalSave.Instance.Purse.Diamonds()),
        ("objects", static _ => Singletons.Get<Scene>().Count),
        ("memory_mb", static _ => Environment.WorkingSet >> 20),
        ("frame_ms", static s => s.frameCount == 0 ? 0 : Math.Round(s.totalTime.TotalMilliseconds / s.frameCount, 3)),
        ("worst_ms", static s => Math.Round(s.longestTime.TotalMilliseconds, 3)),
        ("frame_bytes", static s => s.frameCount == 0 ? 0 : s.allocatedBytes / s.frameCount),
    ];

    private readonly Dictionary<string, double> lastValues = [];
    private long started;
    private long bytesAtStart;
    private int frameCount;
    private long allocatedBytes;
    private TimeSpan totalTime;
    private TimeSpan longestTime;

    /// <summary>Measures the game frames from now on, without the server's turn after them.</summary>
    public void Begin()
    {
        started = Stopwatch.GetTimestamp();
        bytesAtStart = GC.GetAllocatedBytesForCurrentThread();
    }

    public void End()
    {
        var time = Stopwatch.GetElapsedTime(started);
        allocatedBytes += GC.GetAllocatedBytesForCurrentThread() - bytesAtStart;
        totalTime += time;
        longestTime = time > longestTime ? time : longestTime;
        frameCount++;
    }

    /// <summary>How much a figure has grown since it was last asked for; all of it at first.</summary>
    public double TakeGrowth(string name)
    {
        var figure = Array.Find(figures, f => f.Name == name);
        if (figure.Read?.Invoke(this) is not { } value || value is string)
            throw new StepException($"there is no figure '{name}' now.");
        var current = Convert.ToDouble(value, System.Globalization.CultureInfo.InvariantCulture);
        var growth = current - lastValues.GetValueOrDefault(name);
        lastValues[name] = current;
        return growth;
    }

    /// <summary>All figures as a line of JSON. Those of the frames begin anew after it.</summary>
    public string TakeAllAsJson()
    {
        var line = JsonSerializer.Serialize(figures.ToDictionary(f => f.Name, f => f.Read(this)));
        frameCount = 0;
        allocatedBytes = 0;
        totalTime = default;
        longestTime = default;
        return line;
    }
}
