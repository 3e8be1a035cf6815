/// <summary>A service with one instance, made when it is first asked for.</summary>
public abstract class CInstance<T> where T : class, new()
{
    public static T Instance => Singletons.Get<T>();
}

namespace Common
{
    /// <summary>A service with one instance that can be let go: whoever asks next gets a new one.</summary>
    public abstract class Singleton<T> where T : class, new()
    {
        public static T Instance => Singletons.Get<T>();

        [ForScripts]
        public void Destroy() => Singletons.Drop<T>();
    }
}

namespace Com.Base
{
    /// <summary>A service of the application with one instance.</summary>
    [ForScripts]
    public abstract class BaseSingleton<T> where T : class, new()
    {
        public static T Instance => Singletons.Get<T>();
    }
}

namespace Qel
{
    /// <summary>Something that is told when it has become the one instance of its class.</summary>
    [ForScripts]
    public abstract class Singletonable
    {
        public virtual void OnInstanceCreate()
        {
        }
    }

    /// <summary>A service with one instance that is told of its creation.</summary>
    public abstract class Singleton<T> : Singletonable where T : Singletonable, new()
    {
        [ForScripts]
        public static T Instance
        {
            get
            {
                if (Singletons.Find<T>() is { } existing)
                    return existing;
                var created = Singletons.Get<T>();
                created.OnInstanceCreate();
                return created;
            }
        }
    }
}
