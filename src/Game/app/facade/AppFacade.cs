/*
 * Gives typed access to the managers that the base facade keeps by name, and starts the
 * application. The constructor binds the start-up command, StartUp sends its message, and the
 * command registers the managers that these properties look up. Before that a property returns
 * null.
 */
using Com.Core;
using Com.Define;
using Com.Manager;
using Com.Res;

namespace Com.Main;

/// <summary>The facade of this application. Starting it puts the managers in place.</summary>
public sealed partial class AppFacade : Facade
{
    public AppFacade() => RegisterCommand<StartUpCommand>(NotificationConst.START_UP);

    public ResManager? ResMgr => GetManager<ResManager>(ManagerConst.Resource);

    public ResCacheManager? CacheMgr => GetManager<ResCacheManager>(ManagerConst.Cache);

    public GameManager? GameMgr => GetManager<GameManager>(ManagerConst.Game);

    public PanelManager? PanelMgr => GetManager<PanelManager>(ManagerConst.Panel);

    public UIEventManager? UIEventMgr => GetManager<UIEventManager>(ManagerConst.UIEvent);

    public CameraManager? CameraMgr => GetManager<CameraManager>(ManagerConst.Camera);

    public GameLauncher? LauncherMgr => GetManager<GameLauncher>(ManagerConst.GameLauncher);

    public LuaManager? LuaMgr => GetManager<LuaManager>(ManagerConst.Lua);

    public static AppFacade getInstance() => Singletons.Get<AppFacade>();

    /// <summary>Runs the start-up command, once.</summary>
    public void StartUp()
    {
        SendMessageCommand(NotificationConst.START_UP);
        // With the name unbound, a second StartUp finds no command and makes no managers.
        RemoveCommand(NotificationConst.START_UP);
    }
}
