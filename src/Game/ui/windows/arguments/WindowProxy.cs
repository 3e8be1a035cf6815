using Mvc.Patterns;

namespace Game.Ui;

/// <summary>What a window is opened with: whoever opens it fills the data, registers them and shows the window.</summary>
public abstract class WindowProxy<TSelf, TData>(TData? data) : Proxy(NAME, data) where TData : class
{
    /// <summary>The name that it is registered under.</summary>
    public static string NAME => typeof(TSelf).Name;

    /// <summary>What the window was last opened with; null when there is nothing.</summary>
    public static TData? Given => Facade.Instance.RetrieveProxy(NAME)?.Data as TData;
}
