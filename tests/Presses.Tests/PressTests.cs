using System.Text.RegularExpressions;
using Engine;
using Engine.Ui;
using Game.Save;
using Game.Ui;
using Presses;
using Server.Tests;
using static Game.Ui.WindowID;

namespace Screens.Tests;

/// <summary>
/// Presses all that can be pressed. Where things are bought, raised and claimed, nothing is offered
/// that the server refuses, and each price was to be read before; around home each button answers.
/// </summary>
public sealed class PressTests : TradeTest
{
    private const int Most = 60; // buttons on a page
    private const int MostTrades = 4; // with one of them

    private static readonly WindowID[] windows =
    [
        .. Hubs.All, WindowID_KeyBuy, WindowID_GoldBuyActive, WindowID_BuyStone, WindowID_JingYingUI, WindowID_Achievement,
        WindowID_BoxChoose, WindowID_ChongWuBaoKuUI, WindowID_CangKuUI, WindowID_DaGongJiang, WindowID_GodMusicPanel,
        WindowID_RoleIdInfoUI, WindowID_Card, WindowID_GodsPlace, WindowID_MainHouse, WindowID_StoneHouse, WindowID_FoodHouse,
        WindowID_Aggregation, WindowID_WarriorBattalion,
    ];

    private static readonly int[] buildings = [3, 5, 6, 7, 8];

    private readonly List<string> wrong = [], silent = [];
    private int paid;

    private static LocalSave Save => LocalSave.Instance;

    [Theory]
    [InlineData(2)]
    [InlineData(9)]
    [InlineData(12)]
    [InlineData(9, true)]
    [InlineData(9, false, "collector")]
    public void Whatever_is_offered_is_granted_for_the_price_that_is_shown(int day, bool isTwice = false, string who = "rich")
    {
        IsTwice = isTwice;
        ComeHomeWith(player => Players.All[who](player, Server));
        Play($"day {day}\nrun 1");
        foreach (var window in windows)
            Try(window, () => WindowUI.ShowWindow(window));
        foreach (var building in buildings)
            Try(WindowID_TribeInfo,
                () => WindowUI.ShowWindow(WindowID_TribeInfo, new TribeWindowProxy(new() { mBuildType = building, mTabIndex = -1 })));
        Assert.True(wrong.Count == 0 && paid > 50, $"{paid} prices were paid.\n{string.Join('\n', wrong)}");
        Assert.Equal("", string.Join('\n', Twins.Differences(Me)));
    }

    [Fact]
    public void Scenes_from_the_village_pay_what_they_promise()
    {
        const int pack = 0, hunt = 1, keys = 3, gold = 7, wheel = 10, goods = 11, chest = 13;
        ComeHomeWith(player => Players.All["rich"](player, Server));
        Play("day 9\nrun 1");
        var offer = Server.Rules.Shop_Shop.GetAllBeans()
            .Find(static row => row is { ShopType: 1, SubProductType: 0, RefreshTime: > 0 })!.ID;
        foreach (var (scene, wish) in ((int, int)[])[(pack, -1), (hunt, -1), (keys, -1), (gold, offer), (wheel, 0), (goods, 1), (chest, 1)])
        {
            var before = Wealth();
            var told = Said.Count;
            Save.base_lg.ViewVideoStart(scene, wish);
            Run(10);
            while (WindowUI.IsWindowOpened(WindowID_AdInside))
                Run(60);
            Run(60);
            if (Said.Skip(told).Any(static line => line.Contains("Refused"))
                || scene != goods && !Wealth().Any(asset => asset.Value > before.GetValueOrDefault(asset.Key)))
                wrong.Add($"scene {scene} pays nothing");
            CloseAllBut(WindowID_Main);
        }

        Assert.Equal([], wrong);
    }

    [Fact]
    public void Each_button_around_home_does_something()
    {
        ComeHomeWith(player => Players.All["rich"](player, Server));
        foreach (var window in (WindowID[])[WindowID_WarriorRank, WindowID_RankSeason, WindowID_RoleIdInfoUI, WindowID_RoleInfo, WindowID_RoleInfo2, WindowID_AdHarvest, WindowID_LayerBox, WindowID_StageList,
            WindowID_Producer, WindowID_WenXinTiShiUI, WindowID_GameJudgeUI, WindowID_BindAccountUI,
            WindowID_Active, WindowID_Report, WindowID_SettingDebug, WindowID_Setting])
            Try(window, () => WindowUI.ShowWindow(window));
        Try(WindowID_NoticePanel,
            static () => WindowUI.ShowWindow(WindowID_NoticePanel, new NoticeModuleProxy(new() { noticeString = "News" })));
        Try(WindowID_UpdateVersion,
            static () => WindowUI.ShowWindow(WindowID_UpdateVersion, new UpdateVersionModuleProxy(new() { noticeString = "News" })));
        Try(WindowID_LevelUp, static () => WindowUI.ShowWindow(WindowID_LevelUp, new LevelUpProxy(new() { level = 5 })));
        Try(WindowID_NewFunction,
            static () => WindowUI.ShowWindow(WindowID_NewFunction, new NewFunctionProxy(new() { unlockID = 3, bShowTips = true })));
        Try(WindowID_CurrencyLock,
            static () => WindowUI.ShowWindow(WindowID_CurrencyLock, new CurrencyLockProxy(new() { mBuildType = 7 })));
        Try(WindowID_UnlockStage, static () => WindowUI.ShowWindow(WindowID_UnlockStage, new UnlockStageProxy(new() { StageID = 2 })));
        Try(WindowID_CurrencyInfo, static () => Save.ShowCurrencyInfo(1));
        foreach (var window in (WindowID[])[WindowID_ChangeZhouMu, WindowID_ZhouMuUnLock])
            Try(window, () =>
            {
                Save.ClickZhouMuNum = 1;
                WindowUI.ShowWindow(window);
            });
        Try(WindowID_MailInfo,
            static () => WindowUI.ShowWindow(WindowID_MailInfo,
                new MailInfoProxy(new() { data = Save.GetMailList().Values.FirstOrDefault() })));
        Try(WindowID_Mail, static () => WindowUI.ShowWindow(WindowID_Mail));
        PressAll(WindowID_Main, static () => { }, "");
        Try(WindowID_Language, static () => WindowUI.ShowWindow(WindowID_Language));
        Assert.True(wrong.Count + silent.Count == 0, string.Join('\n', [.. wrong, "Nothing happens:", .. silent]));
    }

    /// <summary>Each tab of a window in turn, and there each button once.</summary>
    private void Try(WindowID window, Action open)
    {
        var told = Said.Count;
        open();
        Run(30);
        var tabs = Parts<Toggle>(window).ConvertAll(static tab => tab.SceneObject.Path);
        PressAll(window, open, "");
        foreach (var name in tabs)
            if (Parts<Toggle>(window).Find(tab => tab.SceneObject.Path == name) is { IsOn: false } tab)
            {
                tab.IsOn = true;
                Run(20);
                PressAll(window, open, tab.SceneObject.Name);
            }

        wrong.AddRange(Said.Skip(told).Where(static line => line.Contains("GetLanguageByTID")).Distinct()
            .Select(line => $"{window}: {line}"));
        CloseAllBut(WindowID_Main);
    }

    private void PressAll(WindowID window, Action open, string tab)
    {
        var pressed = new HashSet<string>();
        while (pressed.Count < Most
            && Parts<ButtonCtrl>(window)
                .Find(button => button.onClick is not null && !LeadsAway(button) && pressed.Add(button.SceneObject.Path)) is { } button)
        {
            var location = $"{window} {tab} {button.SceneObject.Name}";
            for (var trades = 0; trades < MostTrades && button.Exists() && button.IsUsable; trades++)
            {
                var isDue = Sight.IsDue(button);
                if (Trade(window, button, location, out var isAnswered))
                    continue;
                if (!isAnswered && trades == 0)
                    silent.Add(location);
                else if (!isAnswered && isDue)
                    wrong.Add($"{location}: its badge is still there when nothing is left to take");
                break;
            }

            CloseAllBut(window);
            if (!WindowUI.IsWindowOpened(window))
                open();
            Run(4);
        }
    }

    /// <summary>Presses a button and says yes. What that takes was to be read on it, in its row or in the question.</summary>
    /// <param name="isAnswered">Whether something happened.</param>
    /// <returns>Whether the player has more of something now, or less: the next press can have another price, or another prize.</returns>
    private bool Trade(WindowID window, ButtonCtrl button, string location, out bool isAnswered)
    {
        var before = Wealth();
        var read = Sight.ReadBeside(button, WindowUI.GetView(window)!);
        var refusals = Said.Count;
        var look = Sight.Look();
        Press(button);
        Run(10);
        isAnswered = Sight.Look() != look;
        wrong.AddRange(Sight.Cut().Select(words => $"{location}: there is no room for '{words}'"));
        read += Agree();
        Run(10);
        wrong.AddRange(Said.Skip(refusals).Where(static line => line.Contains("Refused")).Select(line => $"{location}: {line}"));
        var after = Wealth();
        foreach (var (asset, had) in before)
            if (had - after.GetValueOrDefault(asset) is > 0 and var price
                && ++paid > 0 && !IsVague(button) && !Sight.HasPrice(read, price))
                wrong.Add($"{location}: {price} of {asset} were taken, which nobody could read: {read}");
        CloseAllBut(window);
        return after.Count != before.Count || after.Any(asset => before.GetValueOrDefault(asset.Key) != asset.Value);
    }

    /// <summary>Draws can win back a part of their price, and each press on a soul skill puts one light in.</summary>
    private static bool IsVague(ButtonCtrl button) => button.SceneObject.Name is "FiveBtn" or "AddBtn";

    private static bool LeadsAway(ButtonCtrl button) =>
        Regex.IsMatch(button.SceneObject.Name, "Start|Close|Mask|Shadow|Training|Battle|Back|Adv|AdBtn|Video|ChangeAccount|Match");
}
