using Game.Ui;
using Mvc.Core;
using Mvc.Interfaces;

namespace Desktop.Drive;

/// <summary>Remembers which notifications were sent since the step before this one, so that none is missed between two steps.</summary>
public sealed class News : IDisposable
{
    private readonly View view = (View)View.Instance;
    private HashSet<string> before = [];
    private HashSet<string> now = [];

    public News() => view.Notified += Hear;

    public void Dispose() => view.Notified -= Hear;

    /// <summary>Called when a new step begins: forgets what was sent before the last one.</summary>
    public void Turn()
    {
        (before, now) = (now, before);
        now.Clear();
    }

    public bool Has(string name) => now.Contains(name) || before.Contains(name);

    /// <summary>Finds a window by its number or its name, "PopWindow" or "WindowID_PopWindow".</summary>
    public static bool TryWindow(string name, out WindowID id) =>
        (Enum.TryParse(name, ignoreCase: true, out id) || Enum.TryParse("WindowID_" + name, ignoreCase: true, out id))
            && UIResourceDefine.Ids.Contains(id);

    /// <summary>The window of that number or name; one whose number has no name is called like its class.</summary>
    public static WindowID Window(string name) =>
        TryWindow(name, out var id) ? id : UIResourceDefine.Find(name) ?? throw new StepException($"there is no window '{name}'.");

    private void Hear(INotification notification) => now.Add(notification.Name);
}
