namespace Qel.Util;

/// <summary>Callbacks that repeat in battle time, with a first delay, by number.</summary>
[ForScripts]
public sealed class TimeRegister
{
    private readonly Dictionary<int, TimeRepeat> repeats = [];
    private int index;

    private static TimeRegister Instance => Singletons.Get<TimeRegister>();

    /// <summary>Calls back again and again, for the first time after the delay and one period. The answer is its number.</summary>
    /// <param name="firstdo">Whether the first call comes after the delay alone.</param>
    public static int Register(string name, float updatetime, Action? callback, bool firstdo = false, float delaytime = 0)
    {
        var register = Instance;
        register.index++;
        register.repeats.Add(register.index, new(name, updatetime, callback, firstdo, delaytime));
        return register.index;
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
    private float updatetime;
    private float starttime;
    private Action? callback;

    public TimeRepeat(string name, float updatetime, Action? callback, bool firstdo, float delaytime)
    {
        this.name = name;
        Init(updatetime, callback, firstdo, delaytime);
    }

    public void Init(float updatetime, Action? callback, bool firstdo, float delaytime)
    {
        this.updatetime = updatetime;
        this.callback = callback;
        starttime = Updater.AliveTime + delaytime - (firstdo ? updatetime : 0);
        Register();
    }

    public void Register() => Updater.AddUpdate(name, OnUpdate);

    [ForScripts]
    public void UnRegister() => Updater.RemoveUpdate(name, OnUpdate);

    private void OnUpdate(float delta)
    {
        if (Updater.AliveTime - starttime < updatetime)
            return;
        starttime += updatetime;
        callback?.Invoke();
    }
}
