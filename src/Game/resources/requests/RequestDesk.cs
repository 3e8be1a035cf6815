namespace Com.Res;

/// <summary>The requests of one kind. All that want the same resource share one load and one claim.</summary>
/// <param name="delay">Seconds for which a resource stays when its last request was given back.</param>
internal sealed class RequestDesk(float delay, Type? type, RES_MAX_LOAD_TYPE kind)
{
    private readonly Dictionary<int, Controller> m_RequstController = [];
    private readonly Dictionary<int, int> m_RequestMap = [];
    private readonly Common.IDGenerator ids = new();

    public int GetRequest(int resource, RequestInstance request)
    {
        var id = ids.GeneratIntID();
        m_RequestMap.Add(id, resource);
        if (!m_RequstController.TryGetValue(resource, out var controller))
            m_RequstController.Add(resource, controller = new(resource, type, kind));
        controller.GetRes(id, request);
        return id;
    }

    public void ReturnRequest(int id)
    {
        if (!m_RequestMap.Remove(id, out var resource) || !m_RequstController.TryGetValue(resource, out var controller) || !controller.Recycle(id))
            return;
        m_RequstController.Remove(resource);
        controller.Clear(delay);
    }

    /// <summary>Drops requests without an answer.</summary>
    public void Clear(Func<RequestInstance, bool> isMeant)
    {
        foreach (var controller in m_RequstController.Values.ToArray())
            foreach (var id in controller.Find(isMeant))
                ReturnRequest(id);
    }

    private sealed class Controller(int resID, Type? type, RES_MAX_LOAD_TYPE kind) : IResourceRequestEvent
    {
        private readonly Dictionary<int, RequestInstance> m_Request = [];
        private readonly List<int> m_UnHandledRequest = [];
        private SingleAssetsLoader? m_Loader;
        private object? m_Res;
        private int m_UseID;

        public void GetRes(int id, RequestInstance request)
        {
            m_Request.Add(id, request);
            m_UnHandledRequest.Add(id);
            if (m_Res is not null)
            {
                HandleRequest();
                return;
            }

            if (m_Loader is null)
                (m_Loader = AssetsLoadManager.Instance.CreatSingleLoader()).SetMaxType(kind);
            if (!m_Loader.IsLoading)
                m_Loader.Load(resID, 0, null, this, type);
        }

        /// <summary>True when nobody is left.</summary>
        public bool Recycle(int id)
        {
            m_UnHandledRequest.Remove(id);
            m_Request.Remove(id);
            return m_Request.Count == 0;
        }

        public int[] Find(Func<RequestInstance, bool> isMeant) => [.. m_Request.Where(request => isMeant(request.Value)).Select(static request => request.Key)];

        public void Clear(float delay)
        {
            EngineObjectManager.Instance.ReturnEngineObject(ref m_UseID, ref m_Res, delay);
            AssetsLoadManager.Instance.Recycle(ref m_Loader);
        }

        void IResourceRequestEvent.OnResourcePrepare(SingleAssetsLoader loader, int eventType, int id, object? par)
        {
            EngineObjectManager.Instance.ReturnEngineObject(ref m_UseID);
            m_UseID = EngineObjectManager.Instance.GetEngineObject(resID, out m_Res);
            HandleRequest();
        }

        private void HandleRequest()
        {
            var resource = ResourceManager.Instance.GetLoadedInstance(resID);
            var waiting = m_UnHandledRequest.ToArray();
            m_UnHandledRequest.Clear();
            foreach (var id in waiting)
                if (m_Request.TryGetValue(id, out var request))
                    request.HandleRequest(resID, request.Pick(resource, m_Res));
        }
    }
}
