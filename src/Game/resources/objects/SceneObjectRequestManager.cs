namespace Com.Res;

/// <summary>Receives the object that it has requested.</summary>
public interface ISceneObjectRequester
{
    /// <param name="sceneObject">Null when the resource makes no object.</param>
    void OnGetSceneObject(SceneObject? sceneObject, int id);
}

/// <summary>Makes the objects that were requested: the urgent ones first, and only some in a frame.</summary>
public sealed partial class SceneObjectRequestManager : Singleton<SceneObjectRequestManager>
{
    private readonly List<SceneObjectRequest> requestList = [];
    private int requestsPerFrame = 1;

    public void Tick(float delta)
    {
        var remaining = requestsPerFrame;
        foreach (var request in requestList.ToArray().Reverse())
            if (remaining > 0 && request.TryAnswer())
                remaining--;
        requestList.RemoveAll(static request => request.IsFinished);
    }

    private sealed class SceneObjectRequest(int id, int template, int priority, ISceneObjectRequester handle) : IResourceRequestEvent
    {
        private SingleAssetsLoader? loader;
        private bool isLoaded;

        public int Id => id;

        public int Priority => priority;

        public bool IsFinished { get; private set; }

        /// <summary>Makes the object, or first loads its resource. True when the request was answered.</summary>
        public bool TryAnswer()
        {
            if (IsFinished || loader is not null && !isLoaded)
                return false;
            var sceneObject = SceneObjectManager.Instance.Creat(template);
            if (sceneObject is null && !isLoaded)
            {
                loader = AssetsLoadManager.Instance.CreatSingleLoader();
                loader.SetPriority(priority);
                loader.Load(template, eventType: 0, state: null, this, typeof(SceneObject));
                return false;
            }

            Stop();
            handle.OnGetSceneObject(sceneObject, template);
            return true;
        }

        public void Stop()
        {
            IsFinished = true;
            AssetsLoadManager.Instance.Recycle(ref loader);
        }

        void IResourceRequestEvent.OnResourcePrepare(SingleAssetsLoader loader, int type, int resourceID, object? state) => isLoaded = true;
    }
}
