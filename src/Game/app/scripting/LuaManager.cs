using Com.Base;
using Com.Main;
using Com.Res;
using Engine.Ui;
using Game.App;
using Game.Core;
using Lua;
using LuaInterfaces;
using Sdk;

namespace Com.Manager;

/// <summary>Starts the scripts at the end of start-up and ends them with the game or a soft restart.</summary>
public sealed partial class LuaManager : BaseManager
{
    /// <summary>
    /// What scripts reach of the game: its services, the managers by way of the facade, the parts of panels, and pages of the web.
    /// </summary>
    private static readonly Type[] offeredTypes =
    [
        typeof(BaseInterface), typeof(AccountInterface), typeof(SdkManager),
        typeof(AppFacade), typeof(GameManager), typeof(PanelManager), typeof(BaseUI),
        typeof(SceneObject), typeof(Transform), typeof(Component), typeof(PointerEvent), typeof(Loader), typeof(WebRequest),
    ];

    private ScriptState? lua;
    private LuaLoader? loader;

    /// <summary>Makes all that scripts may use known to them.</summary>
    public static void ExposeGame(ScriptState scripts)
    {
        var binder = new ScriptBinder(scripts);
        foreach (var type in offeredTypes)
            binder.Bind(type);
        binder.Bind(typeof(UIInterface), nameof(UIInterface));
        binder.Bind(typeof(ResourceInterface), nameof(ResourceInterface));
    }

    /// <summary>Runs "Main.lua" and its function "Main".</summary>
    /// <exception cref="ScriptException">One of them is missing or failed.</exception>
    public void InitStart()
    {
        if (lua is null)
            MakeScripts();
        foreach (var (path, scripts) in LocalConfig.luaBundleList)
            loader!.AddBundle(LuaLoader.BundleName(path), scripts);
        facade.UIEventMgr?.InitStart(lua!);
        DoFile("Main.lua");
        if (!lua!.Globals["Main"].TryRead<LuaFunction>(out var main))
            throw new ScriptException("Main.lua has no function Main.");
        lua.Call(main, []);
        SceneObject.GetOrAddComponent<ScriptLooper>().Scripts = lua;
    }

    public LuaValue[] DoFile(string fileName) => lua!.DoFile(fileName);

    /// <summary>Ends the scripts. The next start makes a new world for them.</summary>
    public void Close()
    {
        if (SceneObject.GetComponent<ScriptLooper>() is { } looper)
            looper.Scripts = null;
        lua?.Dispose();
        lua = null;
        loader = null;
    }

    protected override void Awake()
    {
        base.Awake();
        MakeScripts();
    }

    private void MakeScripts()
    {
        loader = new();
        lua = new(loader);
        ExposeGame(lua);
        Debug.Log("LuaManager awake");
    }
}
