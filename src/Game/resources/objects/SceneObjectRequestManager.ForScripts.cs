using Common;

namespace Com.Res;

public sealed partial class SceneObjectRequestManager
{
    private readonly IDGenerator m_IDCreator = new();

    public void SetOneFramCreatCount(int count) => m_OneFramCount = Math.Max(1, count);

    /// <summary>The answer serves to stop it; 0 when nothing was asked for.</summary>
    public int StartCreatSceneObject(int resID, int priority, ISceneObjectRequester? handle)
    {
        if (resID == 0 || handle is null)
            return 0;
        var request = new SceneObjectRequest(m_IDCreator.GeneratIntID(), resID, priority, handle);
        var place = priority < 1 ? 0 : m_RequestList.FindIndex(other => other.Priority >= priority);
        m_RequestList.Insert(place < 0 ? m_RequestList.Count : place, request);
        return request.Id;
    }

    public void StopCreat(ref int id)
    {
        var wanted = id;
        m_RequestList.Find(request => request.Id == wanted)?.Stop();
        id = 0;
    }
}
