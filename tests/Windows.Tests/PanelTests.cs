/*
 * Drives the panel manager and the controls that scripts use: splash and loading bar, single
 * panels, queued copies, pooling, lookup by path, alerts, dropdowns and the stick. Tests reach the
 * manager through Panels, then let frames or seconds pass, because showing, copying and closing
 * are spread over time.
 */
using Com.Base;
using Com.Core.UI;
using Com.Main;
using Com.Manager;
using Engine;
using Engine.Ui;
using Game.App;

namespace Windows.Tests;

public sealed class PanelTests : WindowTest
{
    private static PanelManager Panels
    {
        get
        {
            // Runs at every access, so adding a manager that exists must leave the first one in
            // place; the tests rely on getting the same panels back.
            AppFacade.getInstance().AddManager<PanelManager>(Com.Define.ManagerConst.Panel);
            return AppFacade.getInstance().PanelMgr!;
        }
    }

    [Fact]
    public void The_start_waits_for_the_splash_and_the_bar()
    {
        var told = new List<string>();
        Panels.Init();
        // The callback comes a second later than the 3 given here: not yet at 3.9 seconds, but by
        // 4.1.
        Panels.Splash!.RegisterCallBack(() => told.Add("splash"), 3);
        Seconds(3.9);
        Assert.Empty(told);
        Seconds(0.2);
        Assert.False(Panels.Splash.SceneObject.ActiveSelf);

        var loading = Panels.Loading!;
        Panels.ShowLoading();
        loading.SetEndCallBack(() => told.Add("loading"), 0.3f);
        // The bar does not end by time alone. Its callback waits until progress is reported, and
        // only then does the delay of 0.3 count.
        Seconds(1);
        Assert.Equal(["splash"], told);
        loading.UpdateProgress(0, 1);
        Seconds(0.6);
        Assert.Equal(["splash", "loading"], told);
        Assert.Equal("100.00%", loading.m_Progress.Text);
        Assert.False(Panels.UpdateTips!.SceneObject.ActiveSelf);
    }

    /// <summary>
    /// A refusal holds for the resource that was missed: 1 is not asked about again, but 2 is.
    /// After a yes, 3 brings up no question.
    /// </summary>
    [Fact]
    public void The_rest_of_a_small_installation_is_asked_for_until_the_player_agrees()
    {
        GameConfig.PackMod = PACK_MOD.FIRST_PACK;
        Com.Config.ServerConfig.ResInfoString("false|0||||32");
        Com.Config.ServerConfig.SetGameConfig("LOSE_RESOURCE_MAX_NUM=0");
        Panels.Init();
        AppFacade.getInstance().AddManager<GameManager>(Com.Define.ManagerConst.Game);
        var panel = Panels.UpdateTips!;
        var resources = Com.Res.ResourceManager.Instance;
        Miss(1);
        Assert.True(panel.isRender && resources.WaitLoadResource);
        panel.m_NO_Btn.onClick!();
        Miss(1);
        Assert.False(panel.isRender || resources.WaitLoadResource);
        Miss(2);
        Assert.True(panel.isRender);
        panel.m_YES_Btn.onClick!();
        // Waiting is cleared by hand, so that the last check sees only what the third miss does.
        resources.WaitLoadResource = false;
        Com.Res.ResUpdateManager.StopVesionCheckThreadProc();
        Miss(3);
        Assert.False(panel.isRender || resources.WaitLoadResource);

        // Asks for a resource and ticks the loader once, which is when the question appears.
        void Miss(int id)
        {
            resources.StartLoad(id, 0, null);
            resources.Tick(0.1f);
        }
    }

    [Fact]
    public void A_panel_of_which_there_is_one_is_hidden_and_shown_again()
    {
        Panels.ShowWaiting(true);
        var waiting = Panels.GetPanel("WaitingPanel")!;
        Assert.True(waiting.SceneObject.ActiveInHierarchy);
        // Hiding keeps the panel: it still counts as created, and the next showing brings back the
        // same object.
        Panels.ShowWaiting(false);
        Assert.False(waiting.SceneObject.ActiveInHierarchy);
        Assert.True(Panels.IsCreated("WaitingPanel"));
        Assert.False(Panels.IsActive("WaitingPanel"));
        Panels.ShowWaiting(true);
        Assert.Same(waiting, Panels.GetPanel("WaitingPanel"));
        // Nobody hides it this time; within 11 seconds it goes by itself.
        Seconds(11);
        Assert.True(Panels.IsHide("WaitingPanel"));
    }

    [Fact]
    public void Copies_are_made_a_few_at_a_time_in_the_order_in_which_they_were_asked_for()
    {
        var made = new List<int>();
        Panels.SetUICloneNum(3);
        Panels.SetDynamicUICloneRate(0.5f);
        var source = Singletons.Get<Templates>().Make("UI/Default/Panel/WaitingPanel").Template;
        // ToArray sends the requests once and in order; a lazy query would send them anew whenever
        // it is read. It also gives the array element that the ref below needs.
        var ids = Enumerable.Range(0, 5).Select(i => Panels.StartCloneRequest(source, new Wish(() => made.Add(i)))).ToArray();
        // Cancelling sets the caller's id to 0, the same value that a request without a source
        // returns. Number 1 is then left out, and the others keep their order over two frames.
        Panels.StopCloneRequest(ref ids[1]);
        Run(1);
        Assert.Equal([0, 2], made);
        Run(1);
        Assert.Equal([0, 2, 3, 4], made);
        Assert.Equal(0, ids[1]);
        Assert.Equal(0, Panels.StartCloneRequest(null, new Wish(() => { })));
    }

    [Fact]
    public void Closed_panels_are_handed_out_again_before_new_ones_are_made()
    {
        var kind = new PanelInstance(Panels);
        kind.InitLocalPath("UI/Default/Panel/", "WaitingPanel", UI_CACHE_TYPE.CLOSE_DELETE);
        kind.InitPoolAmount(2);
        kind.SetMainPanel(false);
        // The limit per frame is well above the three panels asked for, so it cannot hold up this
        // test.
        Panels.SetUICloneNum(9);
        var got = new List<BaseUI>();
        var ids = Ask(3);
        // Ids count up from the lowest int, the first being -2147483647.
        Assert.Equal([int.MinValue + 1, int.MinValue + 2, int.MinValue + 3], ids);
        var first = got.ToArray();
        foreach (var id in ids)
            kind.DestroyPanel(id);
        // Two are kept, one of which comes back in each frame; the third had no room.
        got.Clear();
        Ask(3);
        // The pool hands back the panel that was put in last, so the second comes before the
        // first.
        Assert.Equal([first[1], first[0]], got.Take(2));
        Assert.False(first[2].Exists());
        Assert.Equal(3, got.Distinct().Count());
        // Release destroys panels that are in use as well as those in the pool.
        kind.Release();
        Run(1);
        Assert.DoesNotContain(got, panel => panel.Exists());

        // CreatPanel only queues the wish. The five rounds of ticking and running a frame give the
        // panels time to arrive, one after the other.
        int[] Ask(int count)
        {
            var asked = Enumerable.Range(0, count).Select(_ => kind.CreatPanel(panel => got.Add(panel!))).ToArray();
            for (var i = 0; i < 5; i++)
            {
                kind.TickFram(0);
                Run(1);
            }

            return asked;
        }
    }

    [Fact]
    public void Parts_are_found_by_path_and_remembered()
    {
        var panel = new SceneObject("Test", new RectTransform()).AddComponent<BaseLuaBehaviour>();
        Assert.Null(panel.GetButton("Box/Ok"));
        var ok = new SceneObject("Ok", new RectTransform(), new("Box", new RectTransform(), panel.SceneObject));
        Assert.Null(panel.GetButton("/Test/Box/Ok"));
        var button = ok.AddComponent<Button>();
        // The button is there by now, but the earlier miss is remembered too. Only CleanupCache
        // makes the path be looked up afresh.
        Assert.Null(panel.GetButton("/Test/Box/Ok"));
        panel.CleanupCache();
        Assert.Same(button, panel.GetButton("/Test/Box/Ok"));
    }

    [Fact]
    public void An_alert_calls_back_once_and_is_gone()
    {
        var calls = 0;
        var alert = new SceneObject("alert", new RectTransform()).AddComponent<UAlert>();
        alert.Show("Title", "Really?", [UAlert.YES, UAlert.NO], () => calls++, UAlert.QUESTION);
        // Showing the same alert twice must neither double its two buttons nor its callback.
        alert.Show("Title", "Really?", [UAlert.YES, UAlert.NO], () => calls++, UAlert.QUESTION);
        Run(1);
        var buttons = new List<Button>();
        alert.SceneObject.GetComponentsInChildren(buttons);
        // The bar has one of its own, which an alert hides.
        Assert.Equal([-146.67f, 146.67f], buttons.Select(button => MathF.Round(((RectTransform)button.Transform).AnchoredPosition.X, 2)));
        // Answering destroys the alert by the next frame, so it cannot be answered a second time.
        buttons[1].Click!();
        Run(1);
        Assert.Equal((1, false), (calls, alert.Exists()));
    }

    [Fact]
    public void A_list_of_choices_marks_the_chosen_one()
    {
        var choices = UControls.CreateDropdown();
        UControls.PlaceUIElementRoot(choices, parent: null);
        var control = choices.GetComponent<Dropdown>()!;
        // Ten more choices make the list too long for its window, which brings out the scroll bar
        // checked below.
        for (var i = 0; i < 10; i++)
            control.Options.Add($"{i}");
        control.Value = 1;
        Run(1);
        Click(choices);
        var mark = choices.FindDeep("Item Checkmark")!;
        // The mark belongs to the row of the chosen value 1, "Option B"; its centre lies 10 lower
        // than that of the text.
        Assert.Equal(choices.FindDeep("Option B")!.Transform.Position.Y, mark.Transform.Position.Y + 10, 1f);
        Assert.True(choices.FindDeep("Scrollbar")!.ActiveInHierarchy);
        Run(31); // whoever has opened the list reads it first
        Click(choices.FindDeep("Option C")!);
        Assert.Equal(("Option C", false), (control.CaptionLabel!.Text, mark.ActiveInHierarchy));
    }

    [Fact]
    public void The_stick_of_scripts_points_where_the_finger_went_and_no_further_than_its_ring()
    {
        Panels.CreateDefaultUI("ControlPanel", PanelManager.UI_LAYER.MIDDLE);
        var stick = Panels.Control!;
        stick.InitListener(true);
        var input = Singletons.Get<Input>();
        // Input positions are fractions of the window, so 0.5 is its middle. The press sets the
        // origin, and no direction exists until the finger moves.
        input.Push(new(InputKind.PointerDown, new(0.5f, 0.5f)));
        Run(1);
        Assert.Equal(default, stick.GetCurrentDirection());
        input.Push(new(InputKind.PointerMove, new(0.9f, 0.5f)));
        Run(2);
        // However far the finger went, the distance is capped at 1.
        Assert.Equal((new System.Numerics.Vector2(1, 0), 1f), (stick.GetCurrentDirection(), MathF.Round(stick.GetCurrentDistance(), 3)));
        input.Push(new(InputKind.PointerUp, new(0.9f, 0.5f)));
        Run(2);
        Assert.Equal(default, stick.GetCurrentDirection());
    }

    private sealed class Wish(Action done) : IPanelCloneRequester
    {
        public void OnPanelCreated(SceneObject? go) => done();
    }
}
