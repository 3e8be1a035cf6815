namespace Engine;

/// <summary>
/// Holds the one instance that each service has. They are the only state that outlives a call without an owner, so
/// <see cref="Reset"/> ends a game completely and the next one in the same process starts afresh.
/// </summary>
public static class Singletons
{
    private static readonly List<(object Instance, Action Forget)> made = [];

    /// <summary>The instance of a service, made on first use.</summary>
    public static T Get<T>() where T : class, new() => Slot<T>.Instance ?? Make<T>();

    /// <summary>The instance of a service, or null when nothing has used it yet.</summary>
    public static T? Find<T>() where T : class => Slot<T>.Instance;

    /// <summary>Puts a service in place whose constructor needs arguments.</summary>
    public static T Set<T>(T instance) where T : class
    {
        lock (made)
        {
            made.RemoveAll(service => ReferenceEquals(service.Instance, Slot<T>.Instance));
            made.Add((instance, static () => Slot<T>.Instance = null));
            Slot<T>.Instance = instance;
            return instance;
        }
    }

    /// <summary>Forgets a service, without disposing it. Whoever asks for it next gets a new one.</summary>
    public static void Drop<T>() where T : class
    {
        lock (made)
        {
            made.RemoveAll(service => ReferenceEquals(service.Instance, Slot<T>.Instance));
            Slot<T>.Instance = null;
        }
    }

    /// <summary>Disposes and drops all services, the newest first: threads, sockets and files end here.</summary>
    public static void Reset()
    {
        // A service that is used while another one ends is made anew, so this goes on until none is left.
        while (true)
        {
            (object Instance, Action Forget) last;
            lock (made)
            {
                if (made.Count == 0)
                    return;
                last = made[^1];
                made.RemoveAt(made.Count - 1);
            }

            try
            {
                (last.Instance as IDisposable)?.Dispose();
            }
            catch (Exception e)
            {
                Console.Error.WriteLine($"{last.Instance.GetType().Name} did not end cleanly: {e}");
            }

            last.Forget();
        }
    }

    private static T Make<T>() where T : class, new()
    {
        lock (made)
        {
            if (Slot<T>.Instance is { } other)
                return other;
            if (Slot<T>.Making)
                throw new InvalidOperationException($"{typeof(T).Name} asks for itself while it is being made.");
            Slot<T>.Making = true;
            try
            {
                return Set(new T());
            }
            finally
            {
                Slot<T>.Making = false;
            }
        }
    }

    private static class Slot<T> where T : class
    {
        public static volatile T? Instance;
        public static bool Making;
    }
}
