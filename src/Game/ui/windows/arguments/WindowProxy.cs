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
    /// <param name="reports">
    /// The reports for missing arguments, for empty ones, and for arguments of another class. If there are fewer, the last one also stands
    /// for those after it.
    /// </param>
    public static TData? ArgumentsOf(string window, params ReadOnlySpan<string> reports)
    {
        if (Arguments is { } arguments)
            return arguments;
        if (reports.IsEmpty)
            reports = ["proxy is null", "proxy.Data is null", $"proxy is not a {NAME}.Transfer."];
        var proxy = Facade.Instance.RetrieveProxy(NAME);
        var reportIndex = proxy switch { null => 0, { Data: null } => 1, _ => 2 };
        Services.SdkManager.CrashReport(window, reports[Math.Min(reportIndex, reports.Length - 1)]);
        return null;
    }
}
