using Mvc.Patterns;

namespace Game.Ui;

/// <summary>The arguments of a window. The caller fills the data, registers the proxy and opens the window.</summary>
public abstract class WindowProxy<TSelf, TData>(TData? data) : Proxy(NAME, data) where TData : class
{
    /// <summary>The name under which the arguments are registered.</summary>
    public static string NAME => typeof(TSelf).Name;

    /// <summary>The last arguments of the window; null when there are none.</summary>
    public static TData? Arguments => Facade.Instance.RetrieveProxy(NAME)?.Data as TData;

    /// <summary>The last arguments of a window that cannot do without. When they are missing, that is reported.</summary>
    /// <param name="words">
    /// The reports for missing arguments, for empty ones, and for arguments of another class. If there are fewer, the last one also stands
    /// for those after it.
    /// </param>
    public static TData? ArgumentsOf(string window, params ReadOnlySpan<string> words)
    {
        if (Arguments is { } given)
            return given;
        if (words.IsEmpty)
            words = ["proxy is null", "proxy.Data is null", $"proxy is not a {NAME}.Transfer."];
        var proxy = Facade.Instance.RetrieveProxy(NAME);
        var fault = proxy switch { null => 0, { Data: null } => 1, _ => 2 };
        Services.SdkManager.CrashReport(window, words[Math.Min(fault, words.Length - 1)]);
        return null;
    }
}
