using Com.Define;
using Com.Manager;
using Game.Battle;
using Game.Services;

namespace Com.Main;

public sealed partial class AppFacade
{
    public ScenesManager? ScenesMgr => GetManager<ScenesManager>(ManagerConst.Scenes);

    /// <summary>Null, as the next two, until somebody registers one: the game's own are reached by their classes.</summary>
    public SoundManager? SoundMgr => GetManager<SoundManager>(ManagerConst.Sound);

    public object? ThreadMgr => GetManager<object>(ManagerConst.Thread);

    public HoldManager? HoldMgr => GetManager<HoldManager>(ManagerConst.HoldManager);
}
