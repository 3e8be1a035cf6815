using Common;

namespace Com.Res;

public interface ISceneObjectRequester
{
    /// <param name="go">Null when the resource makes no object.</param>
    void OnGetSceneObject(SceneObject? go, int id);
}

/// <summary>Makes objects in their turn, the urgent ones first and only some in a frame.</summary>
public sealed class SceneObjectRequestManager : Singleton<SceneObjectRequestManager>
{
    private readonly List<SceneObjectRequest> m_RequestList = [];
    private readonly IDGenerator m_IDCreator = new();
    private int m_OneFramCount = 1;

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

    public void Tick(float delta)
    {
        var left = m_OneFramCount;
        foreach (var request in m_RequestList.ToArray().Reverse())
            if (left > 0 && request.Work())
                left--;
        m_RequestList.RemoveAll(static request => request.IsFinishWork);
    }

    private sealed class SceneObjectRequest(int id, int template, int priority, ISceneObjectRequester handle) : IResourceRequestEvent
    {
        private SingleAssetsLoader? m_Loader;
        private bool m_IsLoaded;

        public int Id => id;

        public int Priority => priority;

        public bool IsFinishWork { get; private set; }

        /// <summary>Goes on as far as it can now; true when it was answered.</summary>
        public bool Work()
        {
            if (IsFinishWork || m_Loader is not null && !m_IsLoaded)
                return false;
            var made = SceneObjectManager.Instance.Creat(template);
            if (made is null && !m_IsLoaded)
            {
                m_Loader = AssetsLoadManager.Instance.CreatSingleLoader();
                m_Loader.SetPriority(priority);
                m_Loader.Load(template, 0, null, this, typeof(SceneObject));
                return false;
            }

            Stop();
            handle.OnGetSceneObject(made, template);
            return true;
        }

        public void Stop()
        {
            IsFinishWork = true;
            AssetsLoadManager.Instance.Recycle(ref m_Loader);
        }

        void IResourceRequestEvent.OnResourcePrepare(SingleAssetsLoader loader, int type, int resID, object? par) => m_IsLoaded = true;
    }
}
