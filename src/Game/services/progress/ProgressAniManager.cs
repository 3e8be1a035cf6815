namespace Game.Services;

/// <summary>
/// A bar with levels, such as that of the hero's experience. An added amount counts at once, and the bar then fills level by level. The
/// values here are a hundred times those in the list of levels.
/// </summary>
public sealed partial class ProgressAniManager
{
    /// <summary>How much one unit in the list of levels is worth here.</summary>
    private const float ValuePerListUnit = 100;

    private readonly ProgressTransfer transfer = new();
    private Sequence? filling;
    private Action<ProgressTransfer>? onUpdate;

    /// <summary>The level that has been reached, even if the bar still shows a lower one.</summary>
    public int currentlevel { get; private set; } = 1;

    /// <summary>The value that has been reached within the level.</summary>
    public float currentvalue { get; private set; }

    /// <summary>From this level on nothing is added.</summary>
    public int MaxLevel { get; set; } = int.MaxValue;

    /// <summary>Sets the bar to a level and a value. If the bar is moving there already, the motion goes on.</summary>
    public void Init(int level, float value, IReadOnlyDictionary<int, float> levelList)
    {
        transfer.levellist = levelList;
        if (filling is { IsAlive: true } && level == currentlevel && value == currentvalue)
            return;
        KillSequence();
        currentlevel = level;
        currentvalue = value;
        transfer.Set(level, value);
    }

    /// <summary>The value that completes the present level; -1 when the list does not have that level.</summary>
    [ForScripts]
    public float getcurrentmax() => transfer.MaxOf(currentlevel);

    public void KillSequence()
    {
        filling?.Kill();
        filling = null;
    }

    /// <summary>The state of the bar at this moment.</summary>
    public sealed partial class ProgressTransfer
    {
        internal IReadOnlyDictionary<int, float> levellist = new Dictionary<int, float>();

        internal float MaxOf(int level) => levellist.TryGetValue(level, out var max) ? max * ValuePerListUnit : -1;

        internal void Set(int level, float newValue)
        {
            currentlevel = level;
            value = newValue;
            islevelup = false;
            isend = true;
        }
    }
}
