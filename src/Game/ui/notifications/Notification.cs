using Mvc.Interfaces;

namespace Mvc.Patterns;

/// <summary>A notification: its name, and what comes with it.</summary>
public class Notification(string name, object? body = null, string? type = null) : INotification
{
    public string Name => name;

    public object? Body { get; set; } = body;

    public string? Type { get; set; } = type;

    /// <summary>A number that comes with the body, such as a level, a place or a count.</summary>
    public int SkillLevel { get; init; }

    public int ItemID { get; init; }

    public int ItemNum { get; init; }

    public override string ToString() => $"Notification Name: {Name}\nBody:{Body ?? "null"}\nType:{Type ?? "null"}";
}

/// <summary>Passes notifications on to a window or to the commands.</summary>
public class Observer(string notifyMethod, object notifyContext) : IObserver
{
    /// <summary>A description of what the listener does. The game does not use it.</summary>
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
