using Com.Define;
using Com.Main;
using Mvc.Patterns;

namespace Game.App;

/// <summary>Tells screens and logic that something happened, by a name of <see cref="NotifyConst"/>.</summary>
public static class Notice
{
    public static void Send(string name, object? body = null, string? type = null) => Facade.Instance.SendNotification(name, body, type);

    /// <summary>Sends a number beside the body: a level, a slot, or what has changed.</summary>
    public static void Send(string name, object? body, int number) => Facade.Instance.SendNotification(name, body, number);

    public static void Send(string name, object? body, int itemID, int itemNum) =>
        Facade.Instance.SendNotification(name, body, itemID, itemNum);

    /// <summary>Tells the scripts what has happened.</summary>
    public static void TellScripts(UI_EVENT_TYPE eventType, params ReadOnlySpan<object?> values) =>
        AppFacade.getInstance().UIEventMgr?.OnGameEvent(eventType, values);
}
