namespace Game.Battle;

/// <summary>Pools of copies, each of one template: a resource, or an object that the caller gives.</summary>
public sealed partial class PathObjectPool : Qel.SingletonComponent<PathObjectPool>
{
    /// <summary>A pool of one kind of object. Waiting objects are switched off.</summary>
    public abstract class PoolCache(Transform cacheParent, Func<SceneObject> create)
        : Qel.SceneObjectPool<SceneObject>(create, OnGet, obj => OnRelease(obj, cacheParent))
    {
        [ForScripts]
        public void OnPoolDestroy()
        {
            while (countInactive > 0)
                Get().Destroy();
        }

        private static void OnGet(SceneObject obj)
        {
            obj.Transform.SetParent(null);
            obj.SetActive(true);
        }

        private static void OnRelease(SceneObject obj, Transform cacheParent)
        {
            obj.SetActive(false);
            obj.Transform.SetParent(cacheParent);
        }
    }

    public sealed class ResourcePool(Transform cacheParent, string resPath)
        : PoolCache(cacheParent, () => Singletons.Get<Templates>().Make(resPath));

    public sealed class CustomPool(Transform cacheParent, SceneObject origin) : PoolCache(cacheParent, () => origin.Copy());
}
