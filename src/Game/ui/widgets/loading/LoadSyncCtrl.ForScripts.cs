/*
 * Loads a template through Templates and hands it to a callback as the type asked for, while a
 * scene object made for the request stands for the wait and is destroyed once the answer is there.
 */
namespace Game.Ui;

public sealed partial class LoadSyncCtrl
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
            // This is set for a missing template too, although the callback is not called then.
            loader.bComplete = true;
            if (made is null)
                Debug.Log($"Panel prefab is null:{path}");
            else
                complete(made as T ?? made.Transform as T ?? made.GetComponent<T>());
            // The caller may have called DeInit before the answer came.
            if (loader.Exists())
                loader.DeInit();
        });
        return loader;
    }

    public void DeInit() => SceneObject.Destroy();
}
