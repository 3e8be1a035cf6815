using Mvc.Patterns;

namespace Game.Ui;

/// <summary>What a window is opened with: whoever opens it fills the data, registers them and shows the window.</summary>
public abstract class WindowProxy<TSelf, TData>(TData? data) : Proxy(NAME, data) where TData : class
{
    /// <summary>The name that it is registered under.</summary>
    public static string NAME => typeof(TSelf).Name;

    /// <summary>What the window was last opened with; null when there is nothing.</summary>
    public static TData? Given => Facade.Instance.RetrieveProxy(NAME)?.Data as TData;

    /// <summary>The same for a window that makes no sense without it: what is missing is reported.</summary>
    /// <param name="words">The report when there are no arguments, when nothing is in them,
    /// and when it is something else. The last one stands for what follows.</param>
    public static TData? GivenTo(string window, params ReadOnlySpan<string> words)
    {
        if (Given is { } given)
            return given;
        if (words.IsEmpty)
            words = ["proxy is null", "proxy.Data is null", $"proxy is not a {NAME}.Transfer."];
        var proxy = Facade.Instance.RetrieveProxy(NAME);
        var fault = proxy switch { null => 0, { Data: null } => 1, _ => 2 };
        Services.SdkManager.CrashReport(window, words[Math.Min(fault, words.Length - 1)]);
        return null;
    }
}
