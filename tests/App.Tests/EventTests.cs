/*
 * Checks the events that reach Lua scripts and those that stay within C#. For scripts, the
 * constructor starts UIEventManager on a fresh script state and defines a Lua handler that writes
 * down what it was given; a test registers it, raises events and compares the text in Seen. The
 * script reads its arguments from a shared table, in the slot named by arg_list_index. The last
 * test uses EventManager instead, where listeners are C# methods.
 */
using Client;
using ClientNet.Network;
using Com.Define;
using Com.Event;
using Com.Main;
using Com.Manager;
using Com.Res;
using Engine;
using Game.App;
using Game.Save;
using Lua;

namespace App.Tests;

public sealed class EventTests : AppTest
{
    /// <summary>
    /// The loader is given this dictionary itself, so a file put in later can be run by its name.
    /// </summary>
    private readonly Dictionary<string, string> files = [];
    private readonly ScriptState scripts;
    private readonly UIEventManager events;

    public EventTests()
    {
        var loader = new LuaLoader();
        loader.AddBundle("test", files);
        scripts = new(loader);
        AppFacade.getInstance().AddManager<UIEventManager>(ManagerConst.UIEvent);
        events = AppFacade.getInstance().UIEventMgr!;
        // The manager needs the script state before scripts run, since they call RegisterEvent.
        events.InitStart(scripts);
        // The handler adds its slot number, then tab_num values, then a semicolon: slot 1 with the
        // value 5 gives "1: 5;". Counting by tab_num rather than to the first nil keeps values
        // left from an earlier event out of the text.
        Do("""
            seen = ""
            function values()
              local slot = __UI_EVENTS_ARG_TABLE.arg_list_index
              local t, text = __UI_EVENTS_ARG_TABLE[slot], slot .. ":"
              for i = 1, t.tab_num do text = text .. " " .. tostring(t[i]) end
              seen = seen .. text .. ";"
            end
            """);
    }

    [Fact]
    public void A_script_reads_the_values_of_its_event()
    {
        Do("RegisterEvent(12, values)");
        // The last number is 2 to the power of 53 plus 1, which a double cannot hold, so it
        // arrives whole only if it stays an integer.
        events.OnGameEvent(UI_EVENT_TYPE.UI_EVENT_PLAYER_LEVEL_UP, 5, true, "ü", 1.5f, 9007199254740993);
        events.OnGameEvent(UI_EVENT_TYPE.UI_EVENT_PLAYER_LEVEL_UP);
        // No handler is registered for this event, so it adds nothing to the text.
        events.OnGameEvent(UI_EVENT_TYPE.UI_EVENT_BUY_TILI, 1);
        Assert.Equal("1: 5 true ü 1.5 9007199254740993;1:;", Seen);
    }

    [Fact]
    public void An_event_within_an_event_leaves_the_outer_values_alone()
    {
        files["raise.lua"] = "";
        scripts.Globals["raise"] = new LuaFunction("raise", (call, _) =>
        {
            events.OnGameEvent(UI_EVENT_TYPE.UI_EVENT_BUY_TILI, 2);
            return new(call.Return());
        });
        // The outer handler raises event 33 before it reads its own values. The inner event takes
        // slot 2, and arg_list_index must be back at 1 when it ends, which gives "2: 2;1: 1;".
        Do("RegisterEvent(33, values) RegisterEvent(12, function() raise() values() end)");
        events.OnGameEvent(UI_EVENT_TYPE.UI_EVENT_PLAYER_LEVEL_UP, 1);
        Assert.Equal("2: 2;1: 1;", Seen);
    }

    [Fact]
    public void A_script_hears_of_each_end_of_a_connection_but_not_when_the_player_leaves()
    {
        Do("RegisterEvent(7, values)");
        var logic = new LogicGraphicInterface();
        // Before the player has chosen to log in, nobody is told.
        logic.OnConnect(1);
        logic.OnDisconnect(27);
        // From here on a lost connection is passed to scripts, except when the client itself ended
        // it. The two codes that follow that one are both reported, the reset as 30.
        LocalSave.Instance.IsCanShowNetDoing = true;
        logic.OnDisconnect((int)SOCKET_CLOSE_REASON.SCR_CLIENT_LOGIC_STOP_INITIATIVE);
        logic.OnDisconnect(27);
        logic.OnDisconnect((int)SOCKET_CLOSE_REASON.SCR_CLIENT_CONNECT_RESET);
        Assert.Equal("1: 27;1: 30;", Seen);
    }

    [Fact]
    public void A_failing_handler_does_not_keep_the_event_from_the_others()
    {
        // The same function is registered twice and is called twice, so two entries follow the
        // error.
        Do("RegisterEvent(12, function() error('no') end) RegisterEvent(12, values) RegisterEvent(12, values)");
        events.OnGameEvent(UI_EVENT_TYPE.UI_EVENT_PLAYER_LEVEL_UP);
        Assert.Equal("1:;1:;", Seen);
        Assert.Contains(Lines, line => line.StartsWith("Error: test.lua:1: no"));
        // After this nothing is registered, and the unchanged text shows that the next event
        // reached nobody.
        events.Clear();
        events.OnGameEvent(UI_EVENT_TYPE.UI_EVENT_PLAYER_LEVEL_UP);
        Assert.Equal("1:;1:;", Seen);
    }

    [Fact]
    public void A_script_can_tell_whether_an_object_is_gone()
    {
        var sceneObject = new SceneObject("thing");
        foreach (var (name, value) in new (string, object)[]
        {
            ("thing", sceneObject),
            ("place", sceneObject.Transform),
            ("picture", new Engine.Ui.Sprite("", "", default)),
        })
            scripts.Globals[name] = scripts.Values.ToScript(value);
        Assert.Equal("false false false true", AreGone());
        sceneObject.Destroy();
        // Destroy is followed by a frame before the scripts ask again.
        Run(1);
        // The transform goes with its object. The sprite does not depend on it and stays, while a
        // plain number counts as gone from the start.
        Assert.Equal("true true false true", AreGone());

        string AreGone()
        {
            Do("gone = table.concat({ tostring(UIEventIsNull(thing)), tostring(UIEventIsNull(place)), tostring(UIEventIsNull(picture)), tostring(UIEventIsNull(5)) }, ' ')");
            return scripts.Globals["gone"].Read<string>();
        }
    }

    [Fact]
    public void A_listener_that_leaves_during_an_event_hears_it_once()
    {
        var heard = 0;
        // Takes itself off the list while the event is still being sent, so of three sends only
        // the first adds its 7.
        void Listen(object? sender, EventParam args)
        {
            heard += args.IntParam;
            EventManager.Instance.Deregister(GLOBAL_EVENT_TYPE.GAME_STAGE_EXIT, Listen);
        }

        EventManager.Instance.Register(GLOBAL_EVENT_TYPE.GAME_STAGE_EXIT, Listen);
        for (var i = 0; i < 3; i++)
        {
            var args = EventManager.Instance.CreatParam(GLOBAL_EVENT_TYPE.GAME_STAGE_EXIT);
            // The last round left 7 in its parameter, so a reused one has to come back cleared.
            Assert.Equal(0, args.IntParam);
            args.IntParam = 7;
            EventManager.Instance.SendEvent(this, args);
        }

        Assert.Equal(7, heard);
    }

    private string Seen => scripts.Globals["seen"].ToString();

    /// <summary>
    /// Replaces the text of one file and runs it in the same script state, so functions and
    /// registrations from earlier calls remain.
    /// </summary>
    private void Do(string text)
    {
        files["test.lua"] = text;
        scripts.DoFile("test.lua");
    }
}
