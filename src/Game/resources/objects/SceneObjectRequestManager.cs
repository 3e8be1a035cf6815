namespace Com.Res;

public interface ISceneObjectRequester
{
    /// <param name="go">Null when the resource makes no object.</param>
    void OnGetSceneObject(SceneObject? go, int id);
}

/// <summary>Makes objects in their turn, the urgent ones first and only some in a frame.</summary>
public sealed partial class SceneObjectRequestManager : Singleton<SceneObjectRequestManager>
{
    private readonly List<SceneObjectRequest> m_RequestList = [];
    private int m_OneFramCount = 1;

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
