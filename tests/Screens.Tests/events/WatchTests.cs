using System.Text.RegularExpressions;
using ClientLogic.Data;
using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using Engine;
using Engine.Ui;
using Game.Save;
using Game.Ui;
using Screens.Home;
using static Game.Ui.WindowID;

namespace Screens.Tests;

/// <summary>Who looks on while his purse changes, or while a day ends, sees the same as who opens the page anew.</summary>
public sealed class WatchTests : TradeTest
{
    private const int Plenty = 100_000, Settled = 40; // frames

    private static readonly WindowID[] windows =
    [
        .. Presses.Hubs.All, WindowID_XuanShangUI, WindowID_Achievement, WindowID_JingYingUI, WindowID_KeyBuy, WindowID_BuyStone,
        WindowID_LayerBox, WindowID_WoodHouse, WindowID_AdventureSeason,
    ];

    /// <summary>Tabs in the window of the tribe, as its arguments name them.</summary>
    private static readonly (int Building, int Tab)[] houses =
    [
        (Building.LumberMill, 0), (Building.LumberMill, 1), (Building.HuntingGround, 0), (Building.TalentAltar, -1), (Building.Forge, -1),
    ];

    private readonly List<string> wrong = [];

    [Theory]
    [InlineData(12)]
    [InlineData(21)]
    public void A_page_follows_the_purse(int day)
    {
        ComeHomeWith(static player => Presses.Players.Grow(player, journeys: 3, Plenty, buildings: 1));
        Play($"day {day}\nrun 1");
        EachPage((name, reopen) =>
        {
            foreach (var amount in (int[])[0, Plenty])
            {
                SetPurse(amount);
                Compare($"{name} with {amount} of each", reopen);
            }
        });
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
    }

    [Fact]
    public void A_page_follows_the_calendar()
    {
        var day = 8;
        ComeHomeWith(static player => Presses.Players.Grow(player, journeys: 3, Plenty, buildings: 1));
        Play($"day {day}\nrun 1");
        EachPage((name, reopen) =>
        {
            UseUpToday();
            reopen();
            Run(Settled);
            var openPage = FindOpenPage();
            Play($"day {++day}\nrun 1");
            if (FindOpenPage() == openPage) // a page closes with its event
                Compare($"{name} when day {day} begins", reopen);
        });
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
    }

    private static (int Windows, string? Tab) FindOpenPage() =>
        (WindowUI.mAllList.Count, Parts<Toggle>(WindowUI.mAllList[^1]).Find(static tab => tab.IsOn)?.SceneObject.Path);

    /// <summary>Lets the client think that the player has had all videos and purchases of the day.</summary>
    private static void UseUpToday()
    {
        const byte Most = 20;
        var run = LocalSave.Instance.RunData;
        run.VigourCount = run.HuntingFreeTimes = run.HuntingTimes = 3;
        for (byte video = 0; video < run.ViewVideoListFinish.GetMaxNum(); video++)
            run.ViewVideoListFinish.Set(video, Most);
    }

    /// <summary>Opens all tabs of all windows, one after the other.</summary>
    private static void EachPage(Action<string, Action> look)
    {
        Look("the shop", static () =>
        {
            Game.App.Notice.Send(Game.App.NotifyConst.MainUI.MainUI_TouchPage, 0);
            Run(Settled);
            Game.App.Notice.Send(Game.App.NotifyConst.MainUI.MainUI_GotoShop, "ShopOneDiamond");
        });
        foreach (var page in (PAGE_TYPE[])[PAGE_TYPE.EQUIP, PAGE_TYPE.PET])
        {
            TurnTo(page, "");
            foreach (var tab in Parts<Toggle>(WindowID_Main).FindAll(static tab => tab.SceneObject.ActiveInHierarchy))
                Look($"{page} {tab.SceneObject.Name}", () => TurnTo(page, tab.SceneObject.Path));
        }

        foreach (var (building, tab) in houses)
            Look($"tab {tab} of building {building}", () =>
            {
                CloseAllBut(WindowID_Main);
                WindowUI.ShowWindow(WindowID_TribeInfo, new TribeWindowProxy(new() { mBuildType = building, mTabIndex = tab }));
            });
        foreach (var window in windows)
        {
            Open(window, "");
            // Without a tab that is asked for, the window chooses one by what waits there, and that changes with the purse and the day.
            var tabs = Parts<Toggle>(window).ConvertAll(static tab => tab.SceneObject.Path);
            foreach (var tab in tabs.Count > 0 ? tabs : [""])
                if (WindowUI.IsWindowOpened(window) && (tab == "" || FindTab(window, tab) is not null)) // a tab may have gone with its event
                    Look($"{window} {tab.Split('/')[^1]}", () => Open(window, tab));
            CloseAllBut(WindowID_Main);
        }

        void Look(string name, Action open)
        {
            open();
            Run(Settled);
            look(name, open);
        }
    }

    private static void TurnTo(PAGE_TYPE page, string tab)
    {
        CloseAllBut(WindowID_Main);
        Game.App.Notice.Send(Game.App.NotifyConst.MainUI.MainUI_TouchPage, (int)PAGE_TYPE.TRIBE);
        Run(Settled);
        Game.App.Notice.Send(Game.App.NotifyConst.MainUI.MainUI_TouchPage, (int)page);
        Run(Settled);
        Parts<Toggle>(WindowID_Main).Find(part => part.SceneObject.Path == tab)?.IsOn = true;
    }

    private static void Open(WindowID window, string tab)
    {
        CloseAllBut(WindowID_Main);
        WindowUI.ShowWindow(window);
        Run(Settled);
        FindTab(window, tab)?.IsOn = true;
    }

    private static Toggle? FindTab(WindowID window, string path) => Parts<Toggle>(window).Find(tab => tab.SceneObject.Path == path);

    private void SetPurse(int amount)
    {
        for (var currency = 1; currency < CurrencyHelper.CharCurrencyNum; currency++)
        {
            Me.Purse.SetAmount(currency, amount);
            Server.Players.Values.Single().SendResult(PDWorldClientToClientSC.CMD_DEFINE.CMD_UPDATE_MONEY, currency, amount, 0);
        }

        LocalSave.Instance.base_lg.UpdateCustomData(1, 0, false); // what the server has to say comes with its next answer
        Run(Settled);
    }

    private void Compare(string when, Action reopen)
    {
        var seen = See();
        reopen();
        Run(Settled);
        var anew = See();
        wrong.AddRange(anew.Except(seen).Take(3).Select(line => $"{when}: {line} is not seen before the page is opened anew"));
    }

    /// <summary>
    /// What can be read and pressed in front of the island, without clocks and messages. Lists of the best come when they are asked for.
    /// </summary>
    private static List<string> See()
    {
        var seen = new List<string>();
        foreach (var node in Singletons.Get<Scene>().Objects.Where(static node =>
            node.ActiveInHierarchy && !Regex.IsMatch(node.Path, "Currency|TRIBE_|Rank|TipsUIOne")))
        {
            if (node.GetComponent<Label>() is { Text.Length: > 0 } label)
                seen.Add($"{node.Path} '{Regex.Replace(label.Text, @"(\d+[dhms]\b *)+|\d+:\d\d(:\d\d)?", "~")}' {label.Color}");
            if (node.GetComponent<ButtonCtrl>() is { } button)
                seen.Add($"{node.Path} {(button.IsUsable ? "on" : "off")}");
        }

        return seen;
    }
}
