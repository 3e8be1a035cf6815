namespace Game.Ui;

/// <summary>Where a window may open.</summary>
public enum WindowState
{
    AtHome = 0,
    InBattle = 1,
    Anywhere = 2,

    /// <summary>Anywhere, without being counted among the open windows.</summary>
    Uncounted = 3,
}

/// <summary>Which window lies over which.</summary>
public enum WindowPlace
{
    /// <summary>What opens last lies in front.</summary>
    InTurn,

    /// <summary>Below all windows. The back key leaves the game from here.</summary>
    Page,

    /// <summary>It stays on its layer: the purse, which windows of lower layers leave in sight.</summary>
    Fixed,

    /// <summary>Over all others, also those that open while it is there.</summary>
    OverAll,
}

/// <summary>Knows of each window who drives it, where it lies and when it may open.</summary>
public static partial class UIResourceDefine
{
    /// <param name="ClassName">The class of its mediator.</param>
    /// <param name="isPop">Set: it lies in a frame that swings in and out.</param>
    public sealed record WindowData(string ClassName, WindowMediator.LayerType LayerType = WindowMediator.LayerType.eRoot, bool isPop = false, WindowState State = WindowState.AtHome, WindowPlace Place = WindowPlace.InTurn);

    /// <summary>All that there are, by their numbers.</summary>
    public static IEnumerable<WindowID> Ids => rows.Keys.Order();

    /// <summary>What is known of a window, or null when there is none of that number.</summary>
    public static WindowData? GetWindowData(WindowID id)
    {
        if (rows.TryGetValue(id, out var row))
            return row;
        Debug.LogWarning($"WindowData is null ,WindowID:{id}");
        return null;
    }

    public static WindowMediator.LayerType GetWindowLayerType(string classname) => GetWindowData(classname).LayerType;

    public static bool GetWindowPop(string classname) => GetWindowData(classname).isPop;

    internal static WindowData GetWindowData(string classname) => byClass.GetValueOrDefault(classname) ?? new(classname);
}
