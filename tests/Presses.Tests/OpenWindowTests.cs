using System.Text.RegularExpressions;
using ClientLogic.GameCommon;
using Engine;
using Engine.Ui;
using Game.Save;
using Game.Ui;
using LocalServer;
using Presses;
using Screens.Home;
using static Game.Ui.WindowID;

namespace Screens.Tests;

/// <summary>What changes beneath an open window is seen in it: it looks as if it had just opened.</summary>
public sealed partial class OpenWindowTests : TradeTest
{
    private const int Plenty = 100_000;

    /// <summary>They belong to a building, a chest and a season that has begun already.</summary>
    private static readonly WindowID[] parts =
    [
        WindowID_TribeBuildInfo, WindowID_BoxOpenSingle, WindowID_SaiJiEnterUI, WindowID_NewSaiJiEnterUI,
        WindowID_SaiJiStarSelectUI, WindowID_SaiJiStarSelect2UI, WindowID_SaiJiStarAchieveUI, WindowID_SaiJiStarAchieve2UI,
    ];

    /// <summary>What can be bought while a window is open.</summary>
    private static readonly int[] bought =
    [
        Currency.Diamonds, Currency.Gold, Currency.StoneKeys, Currency.WoodKeys, Currency.ForgeKeys, Currency.TalentKeys,
        Currency.PetFood, Currency.PetDraws, Currency.SmallDraws, Currency.GreatDraws,
    ];

    private readonly List<string> stale = [];
    private int today = 1, compared;

    [Theory]
    [InlineData(PAGE_TYPE.TRIBE)]
    [InlineData(PAGE_TYPE.WORD)]
    [InlineData(PAGE_TYPE.SHOP)]
    public void A_page_of_home_shows_each_new_day_and_what_the_player_can_pay(PAGE_TYPE page)
    {
        const int EndOfFirstSeason = 18, HoursToFreeDraw = 8;
        ComeHomeWith(player => Players.All["rich"](player, Server));
        while (today < EndOfFirstSeason)
            ComparePage(LetMidnightPass);
        SetMoney(0);
        ComparePage(() => SetMoney(Plenty));
        TakeFreeDraws();
        ComparePage(() => LetPass(TimeSpan.FromHours(HoursToFreeDraw)));
        AssertNothingStale(atLeast: EndOfFirstSeason);

        void ComparePage(Action change)
        {
            Return();
            Compare($"{page}", Page(page), change, Return);
        }

        SceneObject Return()
        {
            Turn(PAGE_TYPE.PET);
            Turn(page);
            return Page(page);
        }
    }

    [Fact]
    public void A_window_shows_the_new_day() => CompareWindows(static () => { }, LetMidnightPass);

    [Fact]
    public void A_window_shows_what_the_player_can_pay_now() => CompareWindows(() => SetMoney(0), () => SetMoney(Plenty));

    [Fact]
    public void A_window_shows_what_has_come_meanwhile() => CompareWindows(static () => { }, ReceiveThings);

    [Fact]
    public void A_letter_that_comes_is_in_the_open_list()
    {
        ComeHome();
        Open(WindowID_Mail);
        var letters = LocalSave.Instance.GetMailList().Count;
        LetMidnightPass();
        Assert.True(LocalSave.Instance.GetMailList().Count > letters);
        Assert.Equal(LocalSave.Instance.GetMailList().Count,
            Parts<ButtonCtrl>(WindowID_Mail).Count(static button => button.SceneObject.Name == "Button_Open"));
    }

    private void CompareWindows(Action prepare, Action change)
    {
        ComeHomeWith(player => Players.All["rich"](player, Server));
        foreach (var id in HomeWindows().Except(parts).Except(Absent.All))
            for (var tab = 0; ; tab++)
            {
                prepare();
                if (Open(id) is not { } view || !Choose(id, tab))
                    break;
                var tabs = Tabs(id);
                Compare($"{id} {tab}", view, change, () =>
                {
                    if (!WindowUI.IsWindowOpened(id))
                        return null; // its event is over
                    CloseAllBut(WindowID_Main);
                    Forget(id);
                    return Open(id) is { } again && Tabs(id) == tabs && Choose(id, tab) ? again : null;
                });
                CloseAllBut(WindowID_Main);
            }

        AssertNothingStale(atLeast: 50);
    }

    private static string Tabs(WindowID id) => string.Join(' ', Parts<Toggle>(id).ConvertAll(static tab => tab.SceneObject.Path));

    private void AssertNothingStale(int atLeast) =>
        Assert.True(stale.Count == 0 && compared >= atLeast, $"{compared} compared\n{string.Join('\n', stale)}");

    private void LetMidnightPass()
    {
        today++;
        Play($"day {today}\nrun 1.5"); // clocks look once a second
    }

    private void LetPass(TimeSpan time)
    {
        ((FrameClock)Server.Clock).SkippedTime += time;
        Run(90); // clocks look once a second
    }

    private void TakeFreeDraws()
    {
        var now = (int)Server.Now;
        Me.Run.LotteryType1FreeTime = Me.Run.LotteryType2FreeTime = now;
        LocalSave.Instance.Chests.SetSmallDrawTime(now);
        LocalSave.Instance.Chests.SetGreatDrawTime(now);
    }

    private void SetMoney(int amount)
    {
        var request = new Request(Server, Server.Players.Values.Single(), Me, new());
        foreach (var currency in bought)
            if (Me.Purse.GetAmount(currency) is var had && had < amount)
                request.Credit(currency, amount - had);
            else
                request.Pay(currency, had - amount);
        Run(30);
    }

    /// <summary>As if a chest had been opened above: more of each thing, and a new piece of equipment.</summary>
    private void ReceiveThings()
    {
        const int Item = 0; // the type of reward
        var request = new Request(Server, Server.Players.Values.Single(), Me, new());
        var rows = Server.Rules.Equip_equip.GetAllBeans();
        foreach (var row in rows.Where(static row => row.PropType > 0).Append(rows[0]))
            request.Give(Item, row.Id, count: 1);
        Run(30);
    }

    private static SceneObject? Open(WindowID id)
    {
        WindowUI.ShowWindow(id);
        Run(100); // until all has come
        return WindowUI.IsWindowOpened(id) ? WindowUI.GetView(id) : null;
    }

    private static void Turn(PAGE_TYPE page)
    {
        WindowUI.GetView(WindowID_Main)!.FindDeep($"Button_{(int)page}")!.GetComponentInChildren<ButtonCtrl>()!.Press();
        Run(40);
    }

    private static SceneObject Page(PAGE_TYPE page) => MainModuleMediator.Instance.GetScrollRect()!.Content!.GetChild((int)page).SceneObject;

    /// <param name="reopen">Opens the same anew; null when that is not possible any more.</param>
    private void Compare(string name, SceneObject view, Action change, Func<SceneObject?> reopen)
    {
        change();
        var left = Look(view);
        if (reopen() is not { } again)
            return;
        compared++;
        var opened = Look(again);
        stale.AddRange(left.ChangesTo(opened).Select(change => $"{name}, day {today}, {change}"));
    }

    /// <summary>Texts, pictures, badges and buttons by their places. A tab that was turned to has no news left.</summary>
    private static ViewLook Look(SceneObject view) => new(view,
        static node => node.GetComponent<Toggle>() is not null || node.GetComponent<MoreMark>() is not null,
        static part => part switch
        {
            Label { Text.Length: > 0 } label => Clocks().Replace(label.Text, "time"),
            Image { Sprite: { } picture } => picture.Name,
            RedNodeCtrl { IsShown: true } => "badge",
            ButtonCtrl button => button.IsUsable ? "button" : "grey button",
            _ => null,
        });

    /// <summary>What changes by itself: clocks run on, and rivals collect points.</summary>
    [GeneratedRegex(@"(\d+:)+\d+|(\d+ ?([dhms]\b|天|小时|时|分|秒) ?)+|(?<=points: <color=#\w+>)\d+")]
    private static partial Regex Clocks();
}
