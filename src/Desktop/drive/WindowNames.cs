using Game.Ui;

namespace Desktop.Drive;

/// <summary>Finds the windows that steps name.</summary>
internal static class WindowNames
{
    /// <summary>Finds a window by its number or its name, "PopWindow" or "WindowID_PopWindow".</summary>
    public static bool TryFind(string name, out WindowID id) =>
        (Enum.TryParse(name, ignoreCase: true, out id) || Enum.TryParse("WindowID_" + name, ignoreCase: true, out id))
            && UIResourceDefine.Ids.Contains(id);

    /// <summary>The window of that number or name; one whose number has no name is called like its class.</summary>
    public static WindowID Find(string name) =>
        TryFind(name, out var id) ? id : UIResourceDefine.Find(name) ?? throw new StepException($"there is no window '{name}'.");
}
