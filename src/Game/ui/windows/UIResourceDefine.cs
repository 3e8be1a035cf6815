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

/// <summary>Knows of each window who drives it, where it lies and when it may open.</summary>
public static partial class UIResourceDefine
{
    /// <param name="ClassName">The class of its mediator.</param>
    /// <param name="isPop">Set: it lies in a frame that swings in and out.</param>
    public sealed record WindowData(string ClassName, WindowMediator.LayerType LayerType = WindowMediator.LayerType.eRoot, bool isPop = false, WindowState State = WindowState.AtHome);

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

    public static WindowMediator.LayerType GetWindowLayerType(string classname) => byClass.GetValueOrDefault(classname)?.LayerType ?? WindowMediator.LayerType.eRoot;

    public static bool GetWindowPop(string classname) => byClass.GetValueOrDefault(classname)?.isPop ?? false;
}
