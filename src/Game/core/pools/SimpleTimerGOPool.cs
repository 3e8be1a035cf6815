namespace Common;

/// <summary>Scene objects with one component that wait, switched off, for their next use; each for a time only.</summary>
public sealed partial class SimpleTimerGOPool<T> where T : Component, new()
{
    private readonly List<T> idleComponents = [];
    private readonly List<float> secondsLeft = [];
    private readonly Transform poolTop;
    private readonly string defaultName = typeof(T).Name;
    private readonly bool isInWindows;
    private float maxLife = 60;
    private int maxCount;

    /// <param name="max">How many wait at most.</param>
    /// <param name="inWindows">Whether the objects are nodes of windows.</param>
    public SimpleTimerGOPool(int max = 10, bool inWindows = false)
    {
        this.isInWindows = inWindows;
        maxCount = Math.Max(0, max);
        poolTop = new SceneObject(defaultName + "_Pool").Transform;
    }

    /// <summary>Sets for how many seconds the pool keeps an item that comes from now on; below 0 for ever.</summary>
    public void SetMaxLife(float life) => maxLife = life;

    /// <summary>Lets time pass. At most one item goes at a time, so that no frame has to remove many.</summary>
    public void Tick(float delta)
    {
        for (var i = 0; i < idleComponents.Count; i++)
        {
            if (secondsLeft[i] < 0)
                continue;
            secondsLeft[i] = Math.Max(0, secondsLeft[i] - delta);
            if (secondsLeft[i] > 0)
                continue;
            Remove(i);
            return;
        }
    }

    private void Remove(int index)
    {
        if (idleComponents[index].Exists())
            idleComponents[index].SceneObject.Destroy();
        Forget(index);
    }

    private void Forget(int index)
    {
        idleComponents.RemoveAt(index);
        secondsLeft.RemoveAt(index);
    }
}
