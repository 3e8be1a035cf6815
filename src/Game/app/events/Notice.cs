namespace Game.App;

/// <summary>Tells screens and logic that something happened, by a name of <see cref="NotifyConst"/>.</summary>
public static class Notice
{
    public static void Send(string name, object? body = null, string? type = null) => Mvc.Patterns.Facade.Instance.SendNotification(name, body, type);
}
