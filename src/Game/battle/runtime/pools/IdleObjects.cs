using System.Diagnostics.CodeAnalysis;

namespace Game.Battle;

/// <summary>Scene objects that wait for their next use. The one that has waited longest is taken first.</summary>
internal sealed class IdleObjects<TKey> where TKey : notnull
{
    private readonly Dictionary<TKey, Queue<SceneObject>> idleQueues = [];

    /// <summary>All that wait: to search the long queues for each that comes back would take longer than what is saved.</summary>
    private readonly HashSet<SceneObject> waiting = [];

    public Dictionary<TKey, Queue<SceneObject>> Queues => idleQueues;

    /// <summary>Takes an object out; false when none waits. Destroyed ones are skipped.</summary>
    public bool TryTake(TKey key, [NotNullWhen(true)] out SceneObject? taken)
    {
        taken = null;
        if (!idleQueues.TryGetValue(key, out var queue))
            return false;
        while (queue.TryDequeue(out taken))
        {
            waiting.Remove(taken);
            if (taken.Exists())
                return true;
        }

        return false;
    }

    public bool Contains(SceneObject instance) => waiting.Contains(instance);

    /// <summary>Takes an object in. It is destroyed if <paramref name="maxIdle"/> objects of its kind wait already.</summary>
    public void Put(TKey key, SceneObject instance, Transform parent, int maxIdle)
    {
        OwnEffect.Forget(instance);
        instance.SetActive(false);
        instance.Hidden = false;
        instance.Transform.SetParent(parent, keepWorldPlace: false);
        if (!idleQueues.TryGetValue(key, out var queue))
            idleQueues[key] = queue = [];
        if (waiting.Contains(instance))
            return;
        if (queue.Count == maxIdle)
        {
            instance.Destroy();
            return;
        }

        queue.Enqueue(instance);
        waiting.Add(instance);
    }

    /// <summary>Destroys the oldest objects until no more than <paramref name="maxCount"/> are left.</summary>
    public void Shrink(Queue<SceneObject> queue, int maxCount)
    {
        while (queue.Count > maxCount)
        {
            var oldest = queue.Dequeue();
            waiting.Remove(oldest);
            if (oldest.Exists())
                oldest.Destroy();
        }
    }

    public void Clear()
    {
        foreach (var queue in idleQueues.Values)
            Shrink(queue, maxCount: 0);
        idleQueues.Clear();
    }
}
