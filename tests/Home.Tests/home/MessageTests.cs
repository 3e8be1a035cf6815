using Engine;
using Engine.Ui;
using Game.Save;
using Game.Services;
using Game.Ui;
using Presses;
using Screens.Equipment;
using TableTool;
using static Game.Ui.WindowID;

namespace Screens.Tests;

/// <summary>What comes and goes above all windows hides nothing that is to be read or pressed.</summary>
public sealed class MessageTests : TradeTest
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_message_never_lies_on_the_question_that_opens_with_it(bool isFirst)
    {
        ComeHomeWith(static player => player.Progress.Level = 20);
        CloseAllBut(WindowID_Main);
        if (isFirst)
            Tell();
        Questions.Ask("Wear them all?", static () => { });
        if (!isFirst)
            Tell();
        var wasShown = false;
        for (var frame = 0; frame < 60; frame++)
        {
            Run(1);
            var buttons = Parts<Control>(WindowID_PopWindow).ConvertAll(static button => button.Rect.ScreenRect);
            foreach (var message in Shown<TipsUICtrl>().Where(static tip => tip.IsPlay))
            {
                wasShown = true;
                var plate = ((RectTransform)message.Text1.Transform.Parent!).ScreenRect;
                Assert.DoesNotContain(buttons, button => button.Overlaps(plate));
            }
        }

        Assert.True(wasShown);

        static void Tell() => TipsUIManager.Instance.Show("The stars of the old piece move over.");
    }

    /// <summary>Who has read it sees it go, and others find it beside what there is to read now.</summary>
    [Theory]
    [InlineData(1.1f, false)]
    [InlineData(0.3f, true)]
    public void A_message_hides_no_words_of_the_page_to_which_the_player_goes_on(float seconds, bool staysUntilRead)
    {
        ComeHomeWith(static player => player.Progress.Level = 20);
        CloseAllBut(WindowID_Main);
        var faults = new List<string>();
        var wasShown = new List<bool>();
        foreach (var page in (int[])[1, 2, 3, 4, 0])
        {
            TipsUIManager.Instance.Show("Attack+20 Life+100");
            Play($"run {seconds}\nclick Button_{page}/Button\nrun 0.4");
            var messages = Shown<TipsUICtrl>().Where(static tip => tip.IsPlay).ToList();
            wasShown.Add(messages is not []);
            faults.AddRange(messages.SelectMany(static tip => Words.Under(tip.Text1.Rect.ScreenRect, WindowUI.GetView(WindowID_Main)!)));
            Play("run 2");
        }

        Assert.Empty(faults);
        if (staysUntilRead)
            Assert.DoesNotContain(false, wasShown);
    }

    [Fact]
    public void Gains_that_one_press_claims_together_fly_as_one_amount()
    {
        ComeHome();
        CloseAllBut(WindowID_Main);
        foreach (var amount in (int[])[50, 40, 30])
            LocalSave.Instance.Purse.PlayFly!(CurrencyType.Diamond, amount, new(100, 200, 0), isReward: false);
        Run(20);
        Assert.Equal(["+120"], Shown<Label>().Select(static label => label.Text).Where(static text => text is ['+', _, ..]));
    }

    [Fact]
    public void Gains_have_arrived_when_a_window_opens()
    {
        const int money = 1, gold = 3;
        ComeHomeWith(static player => player.Progress.Level = 20);
        CloseAllBut(WindowID_Main);
        LocalSave.Instance.Purse.BringHome([new(money, gold, 500)]);
        Run(20);
        Assert.NotEmpty(Flying());
        Questions.Ask("Wear them all?", static () => { });
        Run(1);
        Assert.Empty(Flying());
    }

    [Fact]
    public void What_a_window_lists_does_not_also_fly_over_it()
    {
        ComeHome();
        CloseAllBut(WindowID_Main);
        LocalSave.Instance.Purse.PlayFly!(CurrencyType.Diamond, 60, new(100, 200, 0), isReward: false);
        WindowUI.ShowWindow(WindowID_ShowGetReward, new ShowLieRewardProxy(new() { RewardDataList = [LocalSave.RewardData.OfCurrency(2, 60)] }));
        Run(10);
        Assert.True(WindowUI.IsWindowOpenComplete(WindowID_ShowGetReward));
        Assert.Empty(Flying());
    }

    /// <summary>Other things only get a line of text.</summary>
    [Theory]
    [InlineData(1020203, true)] // a legendary cap
    [InlineData(81002, true)] // wings
    [InlineData(80002, true)] // an outfit
    [InlineData(83001, true)] // clothes
    [InlineData(1020103, false)] // a rare cap
    [InlineData(70009, false)] // stardust
    public void Treasures_and_new_looks_are_shown_large(int item, bool isShownLarge)
    {
        ComeHomeWith(static player => player.Progress.Level = 20);
        CloseAllBut(WindowID_Main);
        GainTips.ShowItem(item, count: 1);
        Run(60);
        Assert.Equal(isShownLarge, WindowUI.IsWindowOpened(WindowID_ShowGetReward));
    }

    private static IEnumerable<SceneObject> Flying() =>
        Singletons.Get<Scene>().Objects.Where(static node => node.Name.StartsWith("CurrencyFly") && node.ActiveInHierarchy);

    private static IEnumerable<T> Shown<T>() where T : Component =>
        Singletons.Get<Scene>().Objects.Where(static node => node.ActiveInHierarchy).Select(static node => node.GetComponent<T>()).OfType<T>();
}
