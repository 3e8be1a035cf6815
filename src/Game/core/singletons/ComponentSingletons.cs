using Game.Core;

/// <summary>A service that lives in the scene. One that was placed there is taken; one that was destroyed does not come back.</summary>
public abstract class Singleton<T> : Component where T : Singleton<T>, new()
{
    /// <summary>Null once it was destroyed: the game is ending.</summary>
    public static T Instance => ComponentSlot<T>.Current.FindOrMake($"(singleton) {typeof(T)}")!;

    protected override void OnDestroy() => ComponentSlot<T>.Current.Close();
}

namespace Common
{
    /// <summary>Like the global <c>Singleton</c>, but it warns when there are two of them, or when it is asked for after its end.</summary>
    public abstract class SingletonComponent<T> : Com.Base.BaseSingletonComponent<T> where T : SingletonComponent<T>, new();
}

namespace Qel
{
    /// <summary>A component that gives its transform a short name.</summary>
    public abstract class QelComponent : Component
    {
        [ForScripts]
        public Transform trans => Transform;
    }

    /// <summary>A component that is told when it has become the one instance of its class.</summary>
    public abstract class SingletonableComponent : QelComponent
    {
        public virtual void OnInstanceCreate()
        {
        }
    }

    /// <summary>A service in the scene that is made again when somebody asks after its end.</summary>
    public abstract class SingletonComponent<T> : SingletonableComponent where T : SingletonComponent<T>, new()
    {
        public static T Instance
        {
            get
            {
                var slot = ComponentSlot<T>.Current;
                if (!slot.Instance.Exists())
                {
                    slot.Instance = new SceneObject(typeof(T).Name).AddComponent<T>();
                    slot.Instance.OnInstanceCreate();
                }

                return slot.Instance!;
            }
        }
    }
}
