/*
 * Registers, finds and removes the proxies of one key in a dictionary.
 */
using Mvc.Interfaces;

namespace Mvc.Core;

public partial class Model
{
    public static IModel Instance => GetInstance();

    public string MultitonKey { get; }

    public static void RemoveModel(string key) => CoreMembers<Model>.All.Remove(key)?.Dispose();

    public virtual void RegisterProxy(IProxy proxy)
    {
        // Key and entry are set before OnRegister, so that the proxy can already send
        // notifications and be found by name in it.
        proxy.InitializeNotifier(MultitonKey);
        proxies[proxy.ProxyName] = proxy;
        proxy.OnRegister();
    }

    public virtual IProxy? RetrieveProxy(string proxyName) => proxies.GetValueOrDefault(proxyName);

    public virtual IProxy? RemoveProxy(string proxyName)
    {
        // The entry is gone before OnRemove runs; an unknown name gives null.
        if (proxies.Remove(proxyName, out var proxy))
            proxy.OnRemove();
        return proxy;
    }

    public virtual bool HasProxy(string proxyName) => proxies.ContainsKey(proxyName);
}
