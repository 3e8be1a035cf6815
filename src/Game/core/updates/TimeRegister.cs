namespace Qel.Util;

/// <summary>Callbacks that repeat in battle time, with a first delay, by number.</summary>
[ForScripts]
public sealed class TimeRegister
{
    private readonly Dictionary<int, TimeRepeat> repeats = [];
    private int lastNumber;

    private static TimeRegister Instance => Singletons.Get<TimeRegister>();

    /// <summary>Calls back again and again, the first time after the delay and one period. Returns the number of the callback.</summary>
    /// <param name="callsAtOnce">Whether the first call comes after the delay alone.</param>
    public static int Register(string name, float updateTime, Action? callback, bool callsAtOnce = false, float delayTime = 0)
    {
        var register = Instance;
        register.lastNumber++;
        register.repeats.Add(register.lastNumber, new(name, updateTime, callback, callsAtOnce, delayTime));
        return register.lastNumber;
    }

    public static void UnRegister(int index)
    {
        if (Instance.repeats.Remove(index, out var repeat))
            repeat.UnRegister();
    }
}

/// <summary>One repeating callback.</summary>
public sealed class TimeRepeat
{
    private readonly string name;
    private float updateTime;
    private float lastCallTime;
    private Action? callback;

    public TimeRepeat(string name, float updateTime, Action? callback, bool callsAtOnce, float delayTime)
    {
        this.name = name;
        Init(updateTime, callback, callsAtOnce, delayTime);
    }

    public void Init(float updateTime, Action? callback, bool callsAtOnce, float delayTime)
    {
        this.updateTime = updateTime;
        this.callback = callback;
        lastCallTime = Updater.AliveTime + delayTime - (callsAtOnce ? updateTime : 0);
        Register();
    }

    public void Register() => Updater.AddUpdate(name, OnUpdate);

    [ForScripts]
    public void UnRegister() => Updater.RemoveUpdate(name, OnUpdate);

    private void OnUpdate(float delta)
    {
        if (Updater.AliveTime - lastCallTime < updateTime)
            return;
        lastCallTime += updateTime;
        callback?.Invoke();
    }
}
