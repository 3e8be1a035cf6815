/*
 * Runs when the start-up message is sent and fills the facade with its managers. Each is made,
 * named and added to the root object before the next, so a manager that asks for a later one while
 * it wakes gets null.
 */
using Com.Define;
using Com.Interfaces;
using Com.Main;
using Com.Manager;
using Com.Res;
using Game.Ui;

namespace Com.Core;

/// <summary>Puts the managers on the root object, in the order in which they need each other.</summary>
public sealed class StartUpCommand : ControllerCommand
{
    public override void Execute(IMessage message)
    {
        base.Execute(message);
        InitManager();
    }

    public static void InitManager()
    {
        var facade = AppFacade.getInstance();
        facade.AddManager<ResManager>(ManagerConst.Resource);
        facade.AddManager<CameraManager>(ManagerConst.Camera);
        facade.AddManager<GameManager>(ManagerConst.Game);
        facade.AddManager<PanelManager>(ManagerConst.Panel);
        facade.AddManager<ResCacheManager>(ManagerConst.Cache);
        facade.AddManager<UIEventManager>(ManagerConst.UIEvent);
        facade.AddManager<LuaManager>(ManagerConst.Lua);
        facade.AddManager<ScenesManager>(ManagerConst.Scenes);
        facade.AddManager<GameLauncher>(ManagerConst.GameLauncher);
        // A repeated InitManager keeps the existing managers, but this call runs again.
        WaitingControls.Install();
    }
}
