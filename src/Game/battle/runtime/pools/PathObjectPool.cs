namespace Game.Battle;

/// <summary>Pools of copies, each of one template: a resource, or an object that the caller gives.</summary>
public sealed partial class PathObjectPool : Qel.SingletonComponent<PathObjectPool>
{
    /// <summary>A pool of one kind of object. Waiting objects are switched off.</summary>
    public abstract class PoolCache(Transform cacheParent, Func<SceneObject> create)
        : Qel.SceneObjectPool<SceneObject>(create, OnGet, instance => OnRelease(instance, cacheParent))
    {
        [ForScripts]
        public void OnPoolDestroy()
        {
            foreach (var idleObject in TakeFree())
                idleObject.Destroy();
        }

        private static void OnGet(SceneObject instance)
        {
            instance.Transform.SetParent(null);
            instance.SetActive(true);
        }

        private static void OnRelease(SceneObject instance, Transform cacheParent)
        {
            instance.SetActive(false);
            instance.Transform.SetParent(cacheParent);
        }
    }

    public sealed class ResourcePool(Transform cacheParent, string resourcePath)
        : PoolCache(cacheParent, () => Singletons.Get<Templates>().Make(resourcePath));

    public sealed class CustomPool(Transform cacheParent, SceneObject origin) : PoolCache(cacheParent, () => origin.Copy());
}
