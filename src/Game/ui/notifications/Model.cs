using Mvc.Interfaces;
using Mvc.Patterns;

namespace Mvc.Core;

/// <summary>The proxies of a core by name. A new one takes the place of the old one.</summary>
public class Model : IModel, IDisposable
{
    private readonly Dictionary<string, IProxy> proxies = [];

    public Model(string key = Facade.DefaultKey)
    {
        MultitonKey = key;
        Cores<Model>.All.Add(key, this);
        InitializeModel();
    }

    public static IModel Instance => GetInstance();

    public string MultitonKey { get; }

    public IReadOnlyCollection<string> ListProxyNames => proxies.Keys;

    public static IModel GetInstance(string key = Facade.DefaultKey) => Cores<Model>.All.Find(key) ?? new Model(key);

    public static void RemoveModel(string key) => Cores<Model>.All.Remove(key)?.Dispose();

    public virtual void RegisterProxy(IProxy proxy)
    {
        proxy.InitializeNotifier(MultitonKey);
        proxies[proxy.ProxyName] = proxy;
        proxy.OnRegister();
    }

    public virtual IProxy? RetrieveProxy(string proxyName) => proxies.GetValueOrDefault(proxyName);

    public virtual IProxy? RemoveProxy(string proxyName)
    {
        if (proxies.Remove(proxyName, out var proxy))
            proxy.OnRemove();
        return proxy;
    }

    public virtual bool HasProxy(string proxyName) => proxies.ContainsKey(proxyName);

    public void Dispose()
    {
        proxies.Clear();
        GC.SuppressFinalize(this);
    }

    protected virtual void InitializeModel()
    {
    }
}
