using Mvc.Core;
using Mvc.Interfaces;

namespace Desktop.Drive;

/// <summary>Remembers which notifications were sent since the step before this one, so that none is missed between two steps.</summary>
public sealed class NotificationLog : IDisposable
{
    private readonly View view = (View)View.Instance;
    private HashSet<string> previousNames = [];
    private HashSet<string> currentNames = [];

    public NotificationLog() => view.Notified += Remember;

    public void Dispose() => view.Notified -= Remember;

    /// <summary>Called when a new step begins: forgets what was sent before the last one.</summary>
    public void BeginStep()
    {
        (previousNames, currentNames) = (currentNames, previousNames);
        currentNames.Clear();
    }

    public bool WasSent(string name) => currentNames.Contains(name) || previousNames.Contains(name);

    private void Remember(INotification notification) => currentNames.Add(notification.Name);
}
