namespace Sdk;

/// <summary>The only place that calls the program around the game. Whatever goes wrong there is only logged.</summary>
internal static class HostBridge
{
    /// <summary>The program around the game; a desktop unless somebody has put another one in place.</summary>
    public static IHost Host => Singletons.Find<IHost>() ?? Singletons.Set<IHost>(new DesktopHost());

    public static object? Ask(string method, Func<IHost, object?> call)
    {
        try
        {
            return call(Host);
        }
        catch (Exception e)
        {
            Debug.LogWarning($"The host could not do {method}: {e.Message}");
            return null;
        }
    }
}
