namespace Game.Services;

/// <summary>
/// A bar with levels, such as the hero's experience: what is added counts at once, and the bar then fills level by level.
/// Values are hundredths of those in the list of levels.
/// </summary>
public sealed class ProgressAniManager
{
    private const float Unit = 100;

    /// <summary>Seconds for a full bar.</summary>
    private const float progresstime = 1;

    private readonly ProgressTransfer mTransfer = new();
    private Sequence? seq;
    private Action<ProgressTransfer>? updatecallback;

    /// <summary>The level and the value within it that the owner has reached, whatever the bar still shows.</summary>
    public int currentlevel { get; private set; } = 1;

    public float currentvalue { get; private set; }

    /// <summary>From this level on nothing is added.</summary>
    public int MaxLevel { get; set; } = int.MaxValue;

    /// <summary>Sets the bar to a level and a value. While it is on its way to just these, it goes on.</summary>
    public void Init(int level, float value, IReadOnlyDictionary<int, float> levellist)
    {
        mTransfer.levellist = levellist;
        if (seq is { IsAlive: true } && level == currentlevel && value == currentvalue)
            return;
        KillSequence();
        (currentlevel, currentvalue) = (level, value);
        mTransfer.Set(level, value);
    }

    /// <summary>Adds so many units of the list of levels. Each level that is completed is reported when the bar gets there.</summary>
    public Sequence Play(float add)
    {
        Add(add * Unit);
        KillSequence();
        seq = Tweens.New();
        var from = mTransfer.value;
        for (var level = mTransfer.currentlevel; level < currentlevel; level++, from = 0)
        {
            var max = mTransfer.MaxOf(level);
            Fill(seq, max, (1 - from / max) * progresstime);
            seq.Call(LevelUp);
        }

        if (currentlevel < MaxLevel && getcurrentmax() is > 0 and var end)
            return Fill(seq, currentvalue, Math.Abs(currentvalue - from) / end * progresstime).Call(() => SetLevelup(islevelup: false, isend: true));
        return seq.Call(() =>
        {
            mTransfer.value = 1;
            SetLevelup(islevelup: false, isend: false);
        });
    }

    /// <summary>What completes the level; -1 when nothing does.</summary>
    public float getcurrentmax() => mTransfer.MaxOf(currentlevel);

    public void SetUpdate(Action<ProgressTransfer> callback) => updatecallback = callback;

    public void KillSequence()
    {
        seq?.Kill();
        seq = null;
    }

    public void Deinit() => KillSequence();

    private void Add(float amount)
    {
        currentvalue += amount;
        while (currentlevel < MaxLevel && getcurrentmax() is > 0 and var max && currentvalue >= max)
        {
            currentvalue -= max;
            currentlevel++;
        }
    }

    private Sequence Fill(Sequence bar, float to, float seconds)
    {
        float? from = null;
        return bar.Change(seconds, part =>
        {
            from ??= mTransfer.value;
            mTransfer.value = from.Value + (to - from.Value) * part;
            SetLevelup(islevelup: false, isend: false);
        });
    }

    private void LevelUp()
    {
        mTransfer.Set(mTransfer.currentlevel + 1, 0);
        SetLevelup(islevelup: true, isend: false);
    }

    private void SetLevelup(bool islevelup, bool isend)
    {
        (mTransfer.islevelup, mTransfer.isend) = (islevelup, isend);
        updatecallback?.Invoke(mTransfer);
    }

    /// <summary>What the bar shows at this moment.</summary>
    public sealed class ProgressTransfer
    {
        internal IReadOnlyDictionary<int, float> levellist = new Dictionary<int, float>();

        public int currentlevel { get; private set; } = 1;

        public float value { get; internal set; }

        /// <summary>Set in the report of a completed level.</summary>
        public bool islevelup { get; internal set; }

        /// <summary>Set in the last report.</summary>
        public bool isend { get; internal set; } = true;

        /// <summary>The filled part; a level without an end is full.</summary>
        public float percent => getcurrentmax() is > 0 and var max ? value / max : 1;

        /// <summary>What completes the level that shows; -1 when nothing does.</summary>
        public float getcurrentmax() => MaxOf(currentlevel);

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
