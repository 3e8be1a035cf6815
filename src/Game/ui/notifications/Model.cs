using Mvc.Interfaces;
using Mvc.Patterns;

namespace Mvc.Core;

/// <summary>The proxies of a core, by their names. A new one replaces the old one of the same name.</summary>
public partial class Model : IModel, IDisposable
{
    private readonly Dictionary<string, IProxy> proxies = [];

    public Model(string key = Facade.DefaultKey)
    {
        MultitonKey = key;
        CoreMembers<Model>.All.Add(key, this);
        InitializeModel();
    }

    public IReadOnlyCollection<string> ListProxyNames => proxies.Keys;

    public static IModel GetInstance(string key = Facade.DefaultKey) => CoreMembers<Model>.All.Find(key) ?? new Model(key);

    public void Dispose()
    {
        proxies.Clear();
        GC.SuppressFinalize(this);
    }

    protected virtual void InitializeModel()
    {
    }
}
