/*
 * Queues object requests and cancels them by number; a cancelled one stays in the list, marked as
 * finished, until the next Tick.
 */
using Common;

namespace Com.Res;

public sealed partial class SceneObjectRequestManager
{
    private readonly IDGenerator m_IDCreator = new();

    public void SetOneFramCreatCount(int count) => requestsPerFrame = Math.Max(1, count);

    /// <summary>The answer serves to stop it; 0 when nothing was asked for.</summary>
    public int StartCreatSceneObject(int resID, int priority, ISceneObjectRequester? handle)
    {
        if (resID == 0 || handle is null)
            return 0;
        var request = new SceneObjectRequest(m_IDCreator.GeneratIntID(), resID, priority, handle);
        // Tick answers from the end, so a new 3 goes before the 3s in 1, 3, 3 and is answered
        // after them.
        var index = priority < 1 ? 0 : requestList.FindIndex(other => other.Priority >= priority);
        requestList.Insert(index < 0 ? requestList.Count : index, request);
        return request.Id;
    }

    public void StopCreat(ref int id)
    {
        // A lambda cannot capture a ref parameter.
        var wanted = id;
        requestList.Find(request => request.Id == wanted)?.Stop();
        id = 0;
    }
}
