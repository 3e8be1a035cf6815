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
    public static TData? GivenTo(string window)
    {
        if (Given is { } given)
            return given;
        var proxy = Facade.Instance.RetrieveProxy(NAME);
        Services.SdkManager.CrashReport(window, proxy is null ? "proxy is null" : proxy.Data is null ? "proxy.Data is null" : $"proxy is not a {NAME}.Transfer.");
        return null;
    }
}
