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
public static class UIResourceDefine
{
    private static readonly Dictionary<WindowID, WindowData> rows = [];
    private static readonly Dictionary<string, WindowData> byClass = [];

    /// <param name="ClassName">The class of its mediator.</param>
    /// <param name="isPop">Set: it lies in a frame that swings in and out.</param>
    /// <param name="Make">Makes the mediator, one for each opening.</param>
    public sealed record WindowData(
        string ClassName,
        WindowMediator.LayerType LayerType = WindowMediator.LayerType.eRoot,
        bool isPop = false,
        WindowState State = WindowState.AtHome,
        WindowPlace Place = WindowPlace.InTurn,
        Func<WindowMediator>? Make = null);

    /// <summary>All that there are, by their numbers.</summary>
    public static IEnumerable<WindowID> Ids => rows.Keys.Order();

    /// <summary>The catalogue of each project brings what its classes marked [Window] say of themselves.</summary>
    public static void Add(WindowAttribute window, string mediator, Func<WindowMediator> make)
    {
        var row = new WindowData(mediator, window.Layer, window.IsPop, window.State, window.Place, make);
        if (!rows.TryAdd(window.Id, row) || !byClass.TryAdd(mediator, row))
            throw new InvalidOperationException(
                $"{mediator} has the number or the name of another window: see {window.Id} in another project.");
    }

    /// <summary>What is known of a window, or null when there is none of that number.</summary>
    public static WindowData? GetWindowData(WindowID id)
    {
        if (rows.TryGetValue(id, out var row))
            return row;
        Debug.LogWarning($"WindowData is null ,WindowID:{id}");
        return null;
    }

    /// <summary>The window whose controller is called so, without "UICtrl"; null when there is none.</summary>
    public static WindowID? Find(string name) =>
        byClass.TryGetValue(name + "Mediator", out var window) ? rows.First(row => row.Value == window).Key : null;

    public static WindowMediator.LayerType GetWindowLayerType(string classname) => GetWindowData(classname).LayerType;

    public static bool GetWindowPop(string classname) => GetWindowData(classname).isPop;

    internal static WindowData GetWindowData(string classname) => byClass.GetValueOrDefault(classname) ?? new(classname);
}
