using System.Collections;
using Com.Main;
using Com.Res;
using Common;

/// <summary>Short ways to the services of the client.</summary>
[ForScripts]
public static class Man
{
    public static ResManager? Res => AppFacade.getInstance().ResMgr;

    public static CoroutineManager Coroutine => CoroutineManager.Instance;

    public static MainClient? Client => MainClient.Instance;

    /// <summary>A manager of the framework; null before the framework has started, and for managers that do not exist.</summary>
    public static LogicObject? Use(ManagerType type) => Framework.Instance.Managers[(int)type];

    /// <summary>Always null: managers are only known by their number.</summary>
    public static T? Use<T>() where T : class => null;
}

/// <summary>Lets objects that are no components run routines, a step in each frame.</summary>
public sealed class CoroutineManager : SingletonComponent<CoroutineManager>
{
    [ForScripts]
    public Routine StartCoroutine(IEnumerator steps) => Routines.Run(steps, this);
}
