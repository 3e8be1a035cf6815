using System.Text.RegularExpressions;
using ClientLogic.Data;
using ClientLogic.NetPacket;
using Engine;
using Engine.Ui;
using Game.Save;
using Game.Ui;
using static Game.Ui.WindowID;

namespace Screens.Tests;

/// <summary>Who looks on while his purse changes, or while a day ends, sees the same as who opens the page anew.</summary>
public sealed class WatchTests : TradeTest
{
    private const int Plenty = 100_000, Settled = 40; // frames

    private static readonly WindowID[] windows =
    [
        .. Presses.Hubs.All, WindowID_XuanShangUI, WindowID_Achievement, WindowID_JingYingUI, WindowID_KeyBuy, WindowID_BuyStone,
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
            var open = WindowUI.mAllList.Count;
            Play($"day {++day}\nrun 1");
            if (WindowUI.mAllList.Count == open) // a window closes with its event
                Compare($"{name} when day {day} begins", reopen);
        });
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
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
        foreach (var window in windows)
        {
            Open(window, "");
            foreach (var tab in (string[])["", .. Parts<Toggle>(window).ConvertAll(static tab => tab.SceneObject.Path)])
                if (WindowUI.IsWindowOpened(window))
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

    private static void Open(WindowID window, string tab)
    {
        CloseAllBut(WindowID_Main);
        WindowUI.ShowWindow(window);
        Run(Settled);
        Parts<Toggle>(window).Find(part => part.SceneObject.Path == tab)?.IsOn = true;
    }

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
    /// What can be read and pressed in front of the island, without clocks. Lists of the best come when they are asked for.
    /// </summary>
    private static List<string> See()
    {
        var seen = new List<string>();
        foreach (var node in Singletons.Get<Scene>().Objects.Where(static node =>
            node.ActiveInHierarchy && !Regex.IsMatch(node.Path, "Currency|TRIBE_|Rank")))
        {
            if (node.GetComponent<Label>() is { Text.Length: > 0 } label)
                seen.Add($"{node.Path} '{Regex.Replace(label.Text, @"(\d+[dhms]\b *)+|\d+:\d\d(:\d\d)?", "~")}' {label.Color}");
            if (node.GetComponent<ButtonCtrl>() is { } button)
                seen.Add($"{node.Path} {(button.IsUsable ? "on" : "off")}");
        }

        return seen;
    }
}
