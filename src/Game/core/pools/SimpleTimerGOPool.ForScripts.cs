/*
 * Creat hands out the idle object that has waited longest or makes one, and Release switches it
 * off and stores it under poolTop. The items and their remaining seconds lie in two parallel
 * lists, so every change must touch both at the same index. Store, Forget and Remove see to that.
 */
namespace Common;

public sealed partial class SimpleTimerGOPool<T>
{
    public Transform Top => poolTop;

    public IReadOnlyList<T> PoolLst => idleComponents;

    public void SetMaxCount(int count)
    {
        maxCount = Math.Max(0, count);
        Shrink(maxCount);
    }

    public T Creat()
    {
        if (idleComponents.Count > 0)
        {
            var item = idleComponents[0];
            // Forget only takes it off the lists; Remove would destroy the object about to be
            // handed out.
            Forget(0);
            if (item.Exists())
            {
                item.SceneObject.SetActive(true);
                return item;
            }

            // One destroyed item is dropped per call, then a new object is made even if others
            // wait.
            Debug.LogWarning("SimpleGOPool pool list have null item,the item was destroyed by others,check logic");
        }

        return Make(active: true);
    }

    /// <summary>Takes the item back; the caller's reference is gone.</summary>
    public void Release(ref T? obj)
    {
        if (!obj.Exists())
            return;
        if (idleComponents.Count < maxCount)
        {
            obj.SceneObject.SetActive(false);
            obj.Transform.SetParent(poolTop);
            Store(obj);
        }
        else
        {
            obj.SceneObject.Destroy();
        }

        obj = null;
    }

    /// <summary>
    /// With a limit of 10, PreWarm(20) stops at 10; PreWarm(3) with 7 idle destroys the 4 oldest.
    /// </summary>
    public void PreWarm(int count)
    {
        var target = Math.Max(0, Math.Min(maxCount, count));
        while (idleComponents.Count < target)
            Store(Make(active: false));
        Shrink(target);
    }

    public void Clear() => Shrink(0);

    private T Make(bool active)
    {
        var sceneObject = new SceneObject(defaultName, isInWindows ? new Engine.Ui.RectTransform() : new Transform(), poolTop.SceneObject);
        sceneObject.SetActive(active);
        return sceneObject.AddComponent<T>();
    }

    private void Store(T item)
    {
        idleComponents.Add(item);
        // The lifetime is fixed here, so a later SetMaxLife leaves waiting items alone.
        secondsLeft.Add(maxLife);
    }

    private void Shrink(int count)
    {
        while (idleComponents.Count > count)
            Remove(0);
    }
}
