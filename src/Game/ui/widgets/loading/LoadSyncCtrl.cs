namespace Game.Ui;

/// <summary>Brings one template in and is gone. Whoever asked can drop it; an answer that is on its way comes all the same.</summary>
[ForScripts]
public sealed class LoadSyncCtrl : Component
{
    /// <summary>Set once the answer is there.</summary>
    public bool bComplete { get; private set; }

    /// <summary>Asks for a template; null when nobody wants the answer.</summary>
    public static LoadSyncCtrl? Load<T>(string path, Action<T?>? complete) where T : class
    {
        if (complete is null)
            return null;
        var loader = new SceneObject($"LoadSyncCtrl.Load[{path}]").AddComponent<LoadSyncCtrl>();
        Singletons.Get<Templates>().TryLoad(path, made =>
        {
            loader.bComplete = true;
            if (made is null)
                Debug.Log($"Panel prefab is null:{path}");
            else
                complete(made as T ?? made.Transform as T ?? made.GetComponent<T>());
            if (loader.Exists())
                loader.DeInit();
        });
        return loader;
    }

    public void DeInit() => SceneObject.Destroy();
}
