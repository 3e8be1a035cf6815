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

/// <summary>The rules by which windows cover each other.</summary>
public enum WindowPlace
{
    /// <summary>The window that opens last lies in front.</summary>
    InTurn,

    /// <summary>The window lies below all others. The back key leaves the game here.</summary>
    Page,

    /// <summary>The window stays on its layer and covers those of lower layers, as the bar of currencies does.</summary>
    Fixed,

    /// <summary>The window lies above all others, even those that open later.</summary>
    OverAll,
}

/// <summary>The list of all windows: the mediator of each, its layer, and where it may open.</summary>
public static class UIResourceDefine
{
    private static readonly Dictionary<WindowID, WindowData> rows = [];
    private static readonly Dictionary<string, WindowData> byClass = [];

    /// <summary>What the list says of a window.</summary>
    /// <param name="ClassName">The class of its mediator.</param>
    /// <param name="isPop">Whether it lies in a frame that swings in and out.</param>
    /// <param name="CreateMediator">Creates a mediator, each time when the window opens.</param>
    public sealed record WindowData(
        string ClassName,
        WindowMediator.LayerType LayerType = WindowMediator.LayerType.eRoot,
        bool isPop = false,
        WindowState State = WindowState.AtHome,
        WindowPlace Place = WindowPlace.InTurn,
        Func<WindowMediator>? CreateMediator = null);

    /// <summary>All windows, in the order of their numbers.</summary>
    public static IEnumerable<WindowID> Ids => rows.Keys.Order();

    /// <summary>Adds a window to the list. Generated code calls it for each class marked [Window].</summary>
    public static void Add(WindowAttribute window, string mediator, Func<WindowMediator> make)
    {
        var row = new WindowData(mediator, window.Layer, window.IsPop, window.State, window.Place, make);
        if (!rows.TryAdd(window.Id, row) || !byClass.TryAdd(mediator, row))
            throw new InvalidOperationException(
                $"{mediator} has the number or the name of another window: see {window.Id} in another project.");
    }

    /// <summary>The entry of a window; null when there is none with this number.</summary>
    public static WindowData? GetWindowData(WindowID id)
    {
        if (rows.TryGetValue(id, out var row))
            return row;
        Debug.LogWarning($"WindowData is null ,WindowID:{id}");
        return null;
    }

    /// <summary>Finds a window by the name of its controller without "UICtrl"; null when there is none.</summary>
    public static WindowID? Find(string name) =>
        byClass.TryGetValue(name + "Mediator", out var window) ? rows.First(row => row.Value == window).Key : null;

    public static WindowMediator.LayerType GetWindowLayerType(string className) => GetWindowData(className).LayerType;

    public static bool GetWindowPop(string className) => GetWindowData(className).isPop;

    internal static WindowData GetWindowData(string className) => byClass.GetValueOrDefault(className) ?? new(className);
}
