using Mvc.Interfaces;

namespace Mvc.Patterns;

/// <summary>A name with what belongs to it.</summary>
public class Notification(string name, object? body = null, string? type = null) : INotification
{
    public string Name => name;

    public object? Body { get; set; } = body;

    public string? Type { get; set; } = type;

    /// <summary>A small number that goes with it: a level, a slot, a kind.</summary>
    public int SkillLevel { get; init; }

    public int ItemID { get; init; }

    public int ItemNum { get; init; }

    public override string ToString() => $"Notification Name: {Name}\nBody:{Body ?? "null"}\nType:{Type ?? "null"}";
}

/// <summary>Passes notifications on to a window or to the commands.</summary>
public class Observer(string notifyMethod, object notifyContext) : IObserver
{
    /// <summary>Says what the listener does; nothing depends on it.</summary>
    public string NotifyMethod { get; set; } = notifyMethod;

    public object NotifyContext { get; set; } = notifyContext;

    [ForScripts]
    public virtual void NotifyObserver(INotification notification)
    {
        if (NotifyContext is IMediator mediator)
            mediator.HandleNotification(notification);
        else if (NotifyContext is IController controller)
            controller.ExecuteCommand(notification);
    }

    [ForScripts]
    public virtual bool CompareNotifyContext(object context) => NotifyContext.Equals(context);
}
