using Mvc.Interfaces;

namespace Mvc.Patterns;

/// <summary>Sends notifications through the facade of its core.</summary>
public abstract partial class Notifier : INotifier
{
    public virtual string MultitonKey { get; private set; } = "";

    public virtual void InitializeNotifier(string key) => MultitonKey = key;
}
