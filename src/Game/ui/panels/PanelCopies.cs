using Com.Core.UI;
using Common;

namespace Com.Manager;

/// <summary>Copies of panels that were asked for. A few of them are made in each frame.</summary>
internal sealed class PanelCopies
{
    private readonly GeneralPool<PanleCloneRequest> pool = new(30);
    private readonly Queue<PanleCloneRequest> requests = [];
    private readonly IDGenerator numbers = new();

    public int PerFrame { get; set; } = 1;

    /// <summary>Asks for a copy of a template, which is created when its turn comes.</summary>
    /// <returns>The number by which the request can be withdrawn; 0 when there is nothing to copy.</returns>
    public int Ask(ITemplate? template, IPanelCloneRequester? requester, Transform? parent)
    {
        if (template is null || requester is null)
            return 0;
        var request = pool.Create();
        request.SetID(numbers.GeneratIntID());
        request.SetRequester(requester);
        request.SetParent(parent);
        request.SetOrignGO(template);
        requests.Enqueue(request);
        return request.ID;
    }

    public void Withdraw(int id)
    {
        foreach (var request in requests)
            if (request.ID == id)
                request.StopCreat();
    }

    /// <summary>Creates the next copies.</summary>
    public void MakeNext()
    {
        var copiesLeft = PerFrame;
        while (copiesLeft > 0 && requests.TryDequeue(out var request))
        {
            if (request.IsWaiting)
            {
                copiesLeft--;
                request.CreatGO();
            }

            pool.Release(ref request!);
        }
    }

    /// <summary>Forgets the request objects that wait for their next use.</summary>
    [ForScripts]
    public void ClearPool() => pool.Clear();
}
