using Game.Battle;
using Screens.Shared;

namespace Screens.Battle;

/// <summary>The challenge of a shadow chest: what the hero has to do, and what he gets for it.</summary>
[Window(WindowID.WindowID_HellBox, "popboxwindowuipanel", State = WindowState.InBattle)]
public sealed partial class HellBoxUICtrl : MediatorCtrlBase
{
    [View] private Label titleText = null!, backBtnText = null!, startBtnText = null!, state01TitleText = null!, state01DecText = null!;
    [View]
    private Label state02TitleText = null!, state02ItemNameText = null!,
        state03TitleText = null!, state03ItemNameText = null!, state03TimeText = null!;
    [View] private ButtonCtrl closeBtn = null!, backBtn = null!, startBtn = null!;
    [View] private SceneObject state03 = null!;
    [View] private RewardZhanShiOne state02RewardItem = null!, state03RewardItem = null!;

    private readonly JoyHold stick = new();

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    public override void OnLanguageChange()
    {
        titleText.Text = Text("地狱宝箱");
        backBtnText.Text = Text("我怂了");
        startBtnText.Text = Text("开始挑战");
    }

    protected override void OnInit()
    {
        closeBtn.onClick = CloseWindow;
        backBtn.onClick = GiveUp;
        startBtn.onClick = StartChallenge;
    }

    protected override void OnOpen()
    {
        stick.Hold();
        state01TitleText.Text = Text("Challenge_Success");
        state02TitleText.Text = Text("levelup_rewards");
        if (Map.HellBox is not { HellBoxType: not HellBoxData.None } box)
            return;
        var hasExtra = box.HellBoxType == HellBoxData.TimedWithExtra;
        state01DecText.Text = Text(box.HellBoxType == HellBoxData.Unhurt ? "地狱宝箱无伤条件描述" : "地狱宝箱基础条件描述");
        ShowReward(index: 0, state02RewardItem, state02ItemNameText);
        state03.SetActive(hasExtra);
        if (!hasExtra)
            return;
        var secondsForExtra = box.NormelTotleTime - box.ChallengeTotleTime;
        state03TitleText.Text = Text("地狱宝箱额外奖励", secondsForExtra);
        state03TimeText.Text = LanguageManager.Instance.GetSecond(secondsForExtra);
        ShowReward(index: 1, state03RewardItem, state03ItemNameText);
    }

    protected override void OnClose() => stick.Free();

    private static void GiveUp()
    {
        CloseWindow();
        Map.GiveUpHellBox();
    }

    private static void StartChallenge()
    {
        CloseWindow();
        Map.CreateHellBoxMonster();
    }

    private static void CloseWindow() => WindowUI.CloseWindow(WindowID.WindowID_HellBox);

    private static void ShowReward(int index, RewardZhanShiOne cell, Label name)
    {
        var reward = Map.HellBoxRewardList.ElementAtOrDefault(index);
        name.Text = reward?.NameOf() ?? "";
        cell.SceneObject.SetActive(reward is not null);
        if (reward is not null)
            cell.InitData(reward);
    }
}
