namespace Game.Services;

/// <summary>
/// A bar with levels, such as the hero's experience: what is added counts at once, and the bar then fills level by level.
/// Values are hundredths of those in the list of levels.
/// </summary>
public sealed partial class ProgressAniManager
{
    private const float Unit = 100;

    private readonly ProgressTransfer transfer = new();
    private Sequence? seq;
    private Action<ProgressTransfer>? onUpdate;

    /// <summary>The level and the value within it that the owner has reached, whatever the bar still shows.</summary>
    public int currentlevel { get; private set; } = 1;

    public float currentvalue { get; private set; }

    /// <summary>From this level on nothing is added.</summary>
    public int MaxLevel { get; set; } = int.MaxValue;

    /// <summary>Sets the bar to a level and a value. While it is on its way to just these, it goes on.</summary>
    public void Init(int level, float value, IReadOnlyDictionary<int, float> levellist)
    {
        transfer.levellist = levellist;
        if (seq is { IsAlive: true } && level == currentlevel && value == currentvalue)
            return;
        KillSequence();
        currentlevel = level;
        currentvalue = value;
        transfer.Set(level, value);
    }

    /// <summary>What completes the level; -1 when nothing does.</summary>
    [ForScripts]
    public float getcurrentmax() => transfer.MaxOf(currentlevel);

    public void KillSequence()
    {
        seq?.Kill();
        seq = null;
    }

    /// <summary>The state of the bar at this moment.</summary>
    public sealed partial class ProgressTransfer
    {
        internal IReadOnlyDictionary<int, float> levellist = new Dictionary<int, float>();

        internal float MaxOf(int level) => levellist.TryGetValue(level, out var max) ? max * Unit : -1;

        internal void Set(int level, float newValue)
        {
            currentlevel = level;
            value = newValue;
            islevelup = false;
            isend = true;
        }
    }
}
