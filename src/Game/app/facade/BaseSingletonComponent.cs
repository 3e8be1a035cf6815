using Game.Core;

namespace Com.Base;

/// <summary>
/// A service of the application that lives in the scene. One that was placed there is taken; one that was destroyed does not come back.
/// </summary>
public abstract class BaseSingletonComponent<T> : BaseComponent where T : BaseSingletonComponent<T>, new()
{
    /// <summary>Null once it was destroyed: the game is ending.</summary>
    public static T Instance => ComponentSlot<T>.Current.FindOrMake($"{typeof(T)}(Singleton)", isLogged: true)!;

    protected override void OnDestroy() => ComponentSlot<T>.Current.Close();
}
