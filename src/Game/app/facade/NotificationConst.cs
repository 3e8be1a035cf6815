namespace Com.Define;

/// <summary>The messages that run commands of the application.</summary>
public static class NotificationConst
{
    public const string START_UP = "StartUp";
}
