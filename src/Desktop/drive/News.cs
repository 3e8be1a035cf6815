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

    private void Hear(INotification notification) => now.Add(notification.Name);
}
