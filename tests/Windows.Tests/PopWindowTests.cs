/*
 * Tests the question window: its answers, countdown, prices and rewards, and how it guards against
 * hasty taps. Ask opens it through a proxy and waits until it accepts clicks; tests then press its
 * buttons and read the answers from the list "told". Buttons placed below the window show which
 * touches get past it.
 */
using System.Numerics;
using Engine;
using Engine.Ui;
using Game.Save;
using Game.Ui;

namespace Windows.Tests;

public sealed class PopWindowTests : WindowTest
{
    private readonly List<string> told = [];

    /// <summary>
    /// Looked up anew at each use, so a test notices if the window has been replaced by another.
    /// </summary>
    private static SceneObject View => WindowUI.GetView(WindowID.WindowID_PopWindow)!;

    [Fact]
    public void A_question_is_answered_with_yes_or_no_or_the_back_key()
    {
        Ask(new() { title = "Title", content = "Sure?", callback = () => told.Add("yes"), canelcallback = () => told.Add("no") });
        Assert.StartsWith("Main/FrontEvent/PopWindowMediator/", Top);
        Assert.Equal("Sure?", Text("Text_Content"));
        Click(View.FindDeep("Button_Sure")!);
        Seconds(0.5);
        Assert.Null(Top);

        Ask(new() { canelcallback = () => told.Add("no") });
        Click(View.FindDeep("Button_Refuse")!);
        Assert.False(WindowUI.IsWindowOpened(WindowID.WindowID_PopWindow));

        Ask(new() { canelcallback = () => told.Add("back") });
        // The back key calls the first action in this list. An open question puts its refusal
        // there and must take it out again however it is closed, or the final check finds
        // leftovers.
        LocalSave.Instance.EscapeActionList[0]();
        Assert.False(WindowUI.IsWindowOpened(WindowID.WindowID_PopWindow));
        Assert.Equal(["yes", "no", "back"], told);
        Assert.Empty(LocalSave.Instance.EscapeActionList);
    }

    [Fact]
    public void A_question_can_name_its_deed_on_the_button()
    {
        // Whatever follows the bar in the content becomes the label of the yes button.
        WindowUI.Ask(new() { content = "Take it apart?|Take apart" });
        Assert.Equal(("Take it apart?", "Take apart"), (Text("Text_Content"), Text("Text_Sure")));
    }

    [Fact]
    public void A_double_tap_answers_no_question_and_presses_nothing_behind_it()
    {
        WindowUI.Ask(new() { content = "Sure?", callback = () => told.Add("yes") });
        var yes = View.FindDeep("Button_Sure")!;
        // This click comes right after opening, with no wait, and must not count as an answer.
        Click(yes);
        Assert.Empty(told);
        Seconds(0.4);
        var place = ((RectTransform)yes.Transform).ScreenRect.Center;
        AddButton("behind", place);
        // Positions count from the middle of the screen, so the negative one is the mirrored spot,
        // away from the yes button.
        AddButton("beside", -place);
        Click(yes);
        Seconds(0.2); // the window has swung out
        // After an answer, the spot that was tapped stays dead for a short while, even with the
        // window gone. Other spots work at once, and 0.4 seconds later so does this one.
        Tap(place);
        Tap(-place);
        Assert.Equal(["yes", "beside"], told);
        Seconds(0.4);
        Tap(place);
        Assert.Equal(["yes", "beside", "behind"], told);
    }

    [Fact]
    public void Whoever_presses_fast_is_not_held_up_by_a_window_that_closes_elsewhere()
    {
        var place = new Vector2(0, -400);
        AddButton("tab", place);
        Tap(place);
        Ask(new() { content = "Sure?" });
        // Closed by code and not by a tap, the window leaves no dead spot behind.
        WindowUI.CloseWindow(WindowID.WindowID_PopWindow);
        Seconds(0.2); // the window has swung out
        Tap(place);
        Assert.Equal(["tab", "tab"], told);
    }

    [Fact]
    public void A_window_that_stays_open_takes_one_yes_a_second()
    {
        // With isForceShow the window survives its own yes, so only the pause between answers
        // stops a double one.
        Ask(new() { isForceShow = true, isShowCanel = false, callback = () => told.Add("yes") });
        Assert.False(View.FindDeep("Button_Refuse")!.ActiveSelf);
        Click(View.FindDeep("Button_Sure")!);
        Click(View.FindDeep("Button_Sure")!);
        Assert.Single(told);
        Seconds(1.1);
        Click(View.FindDeep("Button_Sure")!);
        Assert.Equal(2, told.Count);
    }

    [Fact]
    public void It_says_yes_by_itself_when_its_time_is_over()
    {
        Ask(new() { CountDownNum = 3, callback = () => told.Add("yes") });
        // At zero the window still waits one more second before it answers, so the 0 can be seen.
        Seconds(3.1);
        Assert.Equal("0", Text("CountDownText"));
        Assert.Empty(told);
        Seconds(1);
        Assert.Single(told);
    }

    [Fact]
    public void Prices_and_rewards_show_what_they_are()
    {
        Ask(new() { MoneyNum = 100, MoneyType = 2, RewardItemList = [new(0, 1010101, 3), new(1, 1, 500)], IngoreStr = "Ingore_Test" });
        var cells = new List<PropOneEquip>();
        View.GetComponentsInChildren(cells);
        Assert.Equal(["x3", "x500"], cells.Select(c => c.Text_Value.Text));
        Assert.Equal(new Color(1, 0, 0), View.FindDeep("Price_Text")!.GetComponent<Label>()!.Color);
        Click(View.FindDeep("GouXuanBtn")!);
        // Ticking the box stores 1 under the key that the question gave as IngoreStr.
        Assert.Equal(1, Singletons.Get<SettingsStore>().GetInt("Ingore_Test"));

        WindowUI.CloseWindow(WindowID.WindowID_PopWindow);
        // The window is used again, so a plain question must hide the price and the rewards of the
        // one before.
        Ask(new());
        Assert.False(View.FindDeep("GoldTran")!.ActiveSelf || View.FindDeep("RewardScroll")!.ActiveSelf);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Closed_and_opened_within_its_movement_it_stays()
    {
        Ask(new());
        var view = View;
        var order = Canvas.TopOrderOf(view);
        WindowUI.CloseWindow(WindowID.WindowID_PopWindow);
        // Three frames are less than the closing movement takes. Its end must not hide the window
        // that has been opened again meanwhile.
        Run(3);
        Ask(new());
        Seconds(1);
        Assert.Same(view, View);
        Assert.Equal(order, Canvas.TopOrderOf(view)); // else it would cover the purse one day
        Assert.True(view.ActiveInHierarchy);
    }

    /// <summary>Puts a button on the screen below all windows.</summary>
    private void AddButton(string name, Vector2 place)
    {
        var canvas = new SceneObject("Canvas", new RectTransform());
        canvas.AddComponent<Canvas>();
        var rect = new RectTransform();
        new SceneObject(name, rect, canvas).AddComponent<ButtonCtrl>().onClick = () => told.Add(name);
        rect.AnchoredPosition = place;
        rect.SizeDelta = new(200, 80);
    }

    private void Ask(PopWindowProxy.Transfer question)
    {
        WindowUI.ShowWindow(WindowID.WindowID_PopWindow, new PopWindowProxy(question));
        // Clicks soon after opening are ignored, so callers could not answer without this wait.
        Seconds(0.4);
    }

    private static string Text(string node) => View.FindDeep(node)!.GetComponent<Label>()!.Text;
}
