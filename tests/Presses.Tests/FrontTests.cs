using Engine;
using Game.Save;
using Game.Ui;
using Presses;
using static Game.Ui.WindowID;

namespace Screens.Tests;

/// <summary>Whatever opens lies in front, answers touches and the back key, and leaves all as it was when it has closed.</summary>
public sealed class FrontTests : TradeTest
{
    /// <summary>What may come up over any window.</summary>
    private static readonly (WindowID Window, Action Open)[] comers =
    [
        (WindowID_PopWindow, static () => WindowUI.ShowPopWindowUI("", "?", null)),
        (WindowID_CurrencyInfo, static () => LocalSave.Instance.ShowCurrencyInfo(2)),
        (WindowID_ShopSingle, static () => WindowUI.ShowShopSingle(ShopSingleProxy.SingleType.eDiamond)),
    ];

    /// <summary>They belong to the login, a hungry pet, a new chapter, a better piece, a chest and a letter.</summary>
    private static readonly WindowID[] others =
    [
        WindowID_SelectplayerUI, WindowID_XiaoHaoDaoJuUI, WindowID_UnlockStage, WindowID_EquipCombineUp, WindowID_BoxOpenOne, WindowID_MailInfo,
    ];

    /// <summary>Two are parts of pages, and one shows nothing until it is told what.</summary>
    private static readonly WindowID[] parts = [WindowID_EquipStarUp, WindowID_GemComPanel, WindowID_DropRewardShowUI];

    private readonly List<string> wrong = [];

    [Fact]
    public void Whatever_opens_lies_in_front_and_leaves_home_as_it_was()
    {
        ComeHomeWith(static player => player.Progress.Level = 60);
        var left = UIResourceDefine.Ids.Where(static id =>
            UIResourceDefine.GetWindowData(id) is { Place: WindowPlace.InTurn, State: WindowState.AtHome or WindowState.Anywhere })
            .Except(others).ToList();
        foreach (var day in EventDays)
        {
            Play($"day {day}\nrun 2");
            CloseAllBut(WindowID_Main);
            Run(15);
            var home = Touchable();
            foreach (var (index, below) in left.ToArray().Index())
            {
                WindowUI.ShowWindow(below);
                Run(15);
                if (!WindowUI.IsWindowOpened(below))
                    continue; // its event comes on another day
                left.Remove(below);
                home = LookAt(below, comers[index % comers.Length], home);
            }
        }

        Assert.Empty(left);
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
    }

    /// <param name="home">What a finger reached at home before.</param>
    /// <returns>What it reaches there afterwards.</returns>
    private HashSet<string> LookAt(WindowID below, (WindowID Window, Action Open) comer, HashSet<string> home)
    {
        if (!parts.Contains(below)
            && Touchable().Where(path => home.Contains(path) && path.Contains("/MainUIPanel/")).ToList() is [_, ..] through)
            wrong.Add($"{below} lets touches through to {Some(through)}");
        if (comer.Window != below)
            Cover(below, comer.Window, comer.Open);
        if (WindowUI.IsWindowOpened(below))
            GoBack(below);
        if (Read().Contains("Press again to quit"))
            wrong.Add($"the back key would end the game under {below}");
        CloseAllBut(WindowID_Main);
        Run(15);
        var now = Touchable();
        if (!home.SetEquals(now))
            wrong.Add($"{below} and {comer.Window} leave another home: gone {Some(home.Except(now))}, new {Some(now.Except(home))}");
        return now;
    }

    private void Cover(WindowID below, WindowID comer, Action open)
    {
        var hadPurse = WindowUI.IsWindowOpened(WindowID_Currency);
        open();
        Run(30); // until it takes presses
        var isBelow = WindowUI.IsWindowOpened(below); // some make room for others
        if (!Parts<ButtonCtrl>(comer).Exists(static button => Sight.Touched(button.SceneObject) == button))
            wrong.Add($"{comer} lies beneath {below}");
        GoBack(below);
        if (WindowUI.IsWindowOpened(comer) || WindowUI.IsWindowOpened(below) != isBelow)
            wrong.Add($"the back key closes {(WindowUI.IsWindowOpened(comer) ? "not" : "more than")} {comer}, which lies over {below}");
        if (isBelow && WindowUI.IsWindowOpened(WindowID_Currency) != hadPurse)
            wrong.Add($"{comer} over {below} changes the purse");
    }

    private void GoBack(WindowID open)
    {
        wrong.AddRange(Errors.Select(error => $"{open} says {error}"));
        Errors.Clear();
        Play("back\nrun 0.2");
    }

    private static string Some(IEnumerable<string> paths) =>
        string.Join(' ', paths.Select(static path => string.Join('/', path.Split('/').TakeLast(2))).Take(6));

    /// <summary>The buttons that a finger reaches.</summary>
    private static HashSet<string> Touchable() =>
        [.. Singletons.Get<Scene>().Objects.Where(static node =>
            node.ActiveInHierarchy && node.GetComponent<ButtonCtrl>() is { } button && Sight.Touched(node) == button)
            .Select(static node => node.Path)];
}
