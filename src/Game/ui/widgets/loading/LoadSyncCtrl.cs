namespace Game.Ui;

/// <summary>Loads one template and then removes itself. The caller can remove it earlier, but he still gets the template.</summary>
[ForScripts]
public sealed class LoadSyncCtrl : Component
{
    /// <summary>Whether the template has been loaded, or is missing.</summary>
    public bool bComplete { get; private set; }

    /// <summary>Loads a template. Without a callback nothing is loaded and the answer is null.</summary>
    public static LoadSyncCtrl? Load<T>(string path, Action<T?>? complete) where T : class
    {
        if (complete is null)
            return null;
        var loader = new SceneObject($"LoadSyncCtrl.Load[{path}]").AddComponent<LoadSyncCtrl>();
        Singletons.Get<Templates>().TryLoad(path, sceneObject =>
        {
            loader.bComplete = true;
            if (sceneObject is null)
                Debug.Log($"Panel prefab is null:{path}");
            else
                complete(sceneObject as T ?? sceneObject.Transform as T ?? sceneObject.GetComponent<T>());
            if (loader.Exists())
                loader.DeInit();
        });
        return loader;
    }

    public void DeInit() => SceneObject.Destroy();
}
