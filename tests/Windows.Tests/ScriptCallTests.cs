/*
 * Checks the bridge between Lua scripts and the game. One test runs a list of calls against real
 * managers and controls and gathers those that fail; the other looks at how often click bindings
 * fire.
 */
using Com.Base;
using Com.Define;
using Com.Main;
using Com.Manager;
using Com.Res;
using Engine;
using Engine.Ui;
using Game.App;
using LuaInterfaces;

namespace Windows.Tests;

public sealed class ScriptCallTests : WindowTest
{
    [Fact]
    public void Every_call_that_scripts_are_promised_is_answered()
    {
        var facade = AppFacade.getInstance();
        facade.AddManager<CameraManager>(ManagerConst.Camera);
        facade.AddManager<ResManager>(ManagerConst.Resource);
        facade.AddManager<PanelManager>(ManagerConst.Panel);
        // The managers must exist before start.lua runs, since it stores them in the globals
        // Panels and Game.
        facade.PanelMgr!.OnInitialize();
        var files = new Dictionary<string, string> { ["start.lua"] = """
            Account, Base = LuaInterfaces.AccountInterface, LuaInterfaces.BaseInterface
            Panels, Game = Com.Main.AppFacade.getInstance().PanelMgr, Com.Main.AppFacade.getInstance().GameMgr
            """ };
        var loader = new LuaLoader();
        loader.AddBundle("calls", files);
        using var scripts = new ScriptState(loader);
        LuaManager.ExposeGame(scripts);
        scripts.DoFile("start.lua");

        var node = new SceneObject("node", new RectTransform());
        // These globals are the arguments that the listed calls use. Most of the controls sit on
        // one node, so a call that takes the node finds whichever component it needs.
        Give("node", node);
        Give("other", new SceneObject("other", new RectTransform()));
        Give("panel", new SceneObject("panel", new RectTransform()).AddComponent<BaseLuaBehaviour>());
        Give("image", node.AddComponent<Image>());
        Give("slider", node.AddComponent<Slider>());
        Give("field", node.AddComponent<InputField>());
        Give("dropdown", node.AddComponent<Dropdown>());
        Give("toggle", node.AddComponent<Toggle>());
        Give("scroll", node.AddComponent<ScrollView>());
        Give("button", node.AddComponent<Button>());
        Give("trigger", node.AddComponent<EventTrigger>());

        var failed = new List<string>();
        foreach (var call in File.ReadLines(Path.Combine(AppContext.BaseDirectory, "ScriptCalls.lua")))
        {
            // The loader was given this same dictionary, so replacing the entry is enough for
            // DoFile to run the next call.
            files["call.lua"] = call;
            try
            {
                scripts.DoFile("call.lua");
            }
            catch (Exception e)
            {
                // Failures are collected instead of ending the loop, so one run shows all broken
                // calls, each with the first line of its message.
                failed.Add($"{call}\n    {e.Message.Split('\n')[0]}");
            }
        }

        Assert.Empty(failed);

        void Give(string name, object value) => scripts.Globals[name] = scripts.Values.ToScript(value);
    }

    [Fact]
    public void A_script_hears_of_a_click_once_for_each_kind_of_binding()
    {
        var heard = new List<string>();
        var node = new SceneObject("node", new RectTransform());
        // Two clicks follow, but a callback bound this way is heard only at the first. The entry
        // in the trigger list hears both, and before the other one.
        UIInterface.AddClick(node, () => heard.Add("once"));
        EventTriggerListener.GetClickEventTrigger(node).triggers.Add(new(EventTriggerType.PointerClick, _ => heard.Add("each time")));
        var trigger = node.GetComponent<ClickEventTrigger>()!;
        trigger.OnPointerClick(new(0));
        trigger.OnPointerClick(new(0));
        Assert.Equal(["each time", "once", "each time"], heard);
    }
}
