using Com.Main;
using Common;

namespace Com.Res;

/// <summary>What scripts have asked for by its number in the list of assets. Each request holds its bundle until it is given back.</summary>
public sealed class ResourceRequests
{
    private readonly Dictionary<int, (string Key, int Load)> held = [];
    private readonly IDGenerator ids = new();

    private static ResManager? Bundles => AppFacade.getInstance().ResMgr;

    /// <summary>The answer comes now or later, with null when there is no such thing. The number serves to give it back; -1 when there is nothing to ask for.</summary>
    public int Start(int res_id, Type? type, Action<object?> done)
    {
        if (res_id is -1 or 0 || Bundles is not { } bundles)
            return ResManager.None;
        var (id, key) = (ids.GeneratIntID(), res_id.ToString());
        held[id] = (key, bundles.StartLoad(key, (info, _) => done(info.Obj), resType: type));
        return id;
    }

    /// <summary>Nobody waits for it any more, or uses it.</summary>
    public void End(int id)
    {
        if (!held.Remove(id, out var request))
            return;
        Bundles?.StopLoad(request.Key, request.Load);
        Bundles?.DeleteObject(request.Key);
    }
}
