using Com.Interfaces;

namespace Com.Core;

/// <summary>Base of the commands. The log tells when one runs.</summary>
public abstract class ControllerCommand : ICommand
{
    public virtual void Execute(IMessage message) => Debug.Log($"{GetType().FullName} Execute: {message.Name}");
}
