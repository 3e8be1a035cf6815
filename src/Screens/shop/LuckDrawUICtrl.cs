using Game.Battle;
using Screens.Shared;

namespace Screens.Shop;

/// <summary>
/// The lucky jar after a strong monster. The player can watch a video to win one of eight gifts. The battle goes on when the window closes.
/// </summary>
[Window(WindowID.WindowID_LuckDraw, "Shop/luckdrawpanel", Layer = eInGame, State = WindowState.InBattle)]
[Listens(NotifyConst.On_ViewVideo_LuckDraw_OnCall)]
public sealed partial class LuckDrawUICtrl : MediatorCtrlBase
{
    private const int GiftCount = 8;
    private const int NoParameter = -1; // this video needs none
    private const int JarEffect = 10008260, WonEffect = 10008261;

    /// <summary>How many seconds the light stays on a gift, lap by lap.</summary>
    private static readonly float[] pauseSeconds = [0.02f, 0.05f, 0.075f, 0.1f, 0.2f];

    /// <summary>The gifts in the order of the light, which runs clockwise round the jar from the top left.</summary>
    private static readonly int[] ring = [0, 1, 2, 4, 7, 6, 5, 3];

    [View] private Label Text_Title = null!, SureText = null!, AdText = null!, SkipTipsText = null!, LeftCountText = null!;
    [View] private ButtonCtrl SureBtn = null!, AdBtn = null!;
    [View] private List<RewardZhanShiOne> RewardList = [];
    [View] private List<SceneObject> SelectList = [];
    [View] private SceneObject Jar = null!;
    [View] private Image JarImg = null!;

    private readonly EffectLoader jarLight = new() { IsBehind = true }, wonLight = new();
    private List<LocalSave.RewardData> gifts = [];
    private Sequence? spin;

    /// <summary>What the player has won while the light still runs; null when he knows of it.</summary>
    private LocalSave.RewardData? untoldGift;

    /// <summary>The gifts in the jar, which depend on the player's highest journey.</summary>
    private static List<LocalSave.RewardData> JarGifts =>
        Tables.ViewVideo.GetBeanById(VideoFor.Jar)?.JarRewards(Save.RunData.GetMaxWeeks(Station.Story)) ?? [];

    public override void OnLanguageChange()
    {
        Text_Title.Text = Text("幸运转盘标题");
        AdText.Text = Text("我要抽奖");
    }

    public override void OnHandleNotification(INotification notification)
    {
        if (notification.Body is not (int wonIndex and >= 0))
            return;
        MapCreator.ForgetWonBoss();
        AdBtn.SceneObject.SetActive(false);
        SkipTipsText.Text = "";
        LeftCountText.Text = "";
        SureText.Text = Text("确定");
        SureBtn.SetEnable(false);
        untoldGift = gifts.ElementAtOrDefault(wonIndex);
        PlaySelectAnimation(wonIndex);
    }

    protected override void OnInit()
    {
        ClosePanelAction = SureBtn.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_LuckDraw);
        AdBtn.onClick = static () =>
        {
            if (Save.Videos.DailyCounts(VideoFor.Jar).Left > 0)
                Save.base_lg.ViewVideoStart(VideoFor.Jar, NoParameter);
        };
    }

    protected override void OnOpen()
    {
        if (Save.BattleIn is { } run)
        {
            run.LuckDrawIsShow = true;
            run.Refresh();
        }

        SoundManager.Instance?.PlayUI(Sounds.OpenInBattle);
        Save.Videos.Load(VideoFor.Jar);
        ShowGifts();
        ShowButtons();
        SpriteManager.GetEquip("RoleDraw2", JarImg);
        jarLight.PlayUIEffect(JarEffect, Jar.Transform);
    }

    protected override void OnClose()
    {
        spin?.Kill();
        jarLight.StopLoad();
        wonLight.StopLoad();
        TellGift(); // the player may not have waited for the light
        TryCreateVideoProxy.Arguments?.Callback?.Invoke();
    }

    private void ShowGifts()
    {
        gifts = JarGifts;
        foreach (var (slot, cell) in RewardList.Index())
        {
            cell.SceneObject.SetActive(slot < gifts.Count);
            SelectList[slot].SetActive(false);
            if (slot < gifts.Count)
                cell.InitData(gifts[slot]);
        }
    }

    private void ShowButtons()
    {
        var videosLeft = Save.Videos.DailyCounts(VideoFor.Jar).Left;
        LeftCountText.Text = Text("今日剩余次数：%s1", videosLeft);
        SkipTipsText.Text = videosLeft > 0 ? Save.Videos.SkipText() : "";
        SureText.Text = Text("取消");
        AdBtn.SceneObject.SetActive(videosLeft > 0);
        SureBtn.SetEnable(true);
    }

    /// <summary>Lets the light run round the jar, slower with each lap, until it stops at the gift in the fifth lap.</summary>
    private void PlaySelectAnimation(int wonIndex)
    {
        var steps = (pauseSeconds.Length - 1) * GiftCount + Math.Max(0, Array.IndexOf(ring, wonIndex));
        spin = Tweens.New().InRealTime().HurriedBy(new());
        for (var step = 0; step < steps; step++)
        {
            var slot = ring[step % GiftCount];
            spin.Call(() => LightGift(slot)).Wait(pauseSeconds[step / GiftCount]);
        }

        spin.Call(() =>
        {
            LightGift(wonIndex);
            Stop(wonIndex);
        });
    }

    private void LightGift(int slot)
    {
        foreach (var (index, light) in SelectList.Index())
            light.SetActive(index == slot);
        SoundManager.Instance?.PlayUI(Sounds.RingStep);
    }

    private void Stop(int wonIndex)
    {
        SureBtn.SetEnable(true);
        SpriteManager.GetEquip("RoleDraw", JarImg); // the jar, open and empty
        jarLight.StopLoad();
        if (wonIndex < gifts.Count)
            wonLight.PlayUIEffect(WonEffect, RewardList[wonIndex].Transform);
        TellGift();
    }

    private void TellGift()
    {
        if (untoldGift is not { } gift)
            return;
        untoldGift = null;
        if (gift.type == (int)PropType.eCurrency)
            GainTips.ShowCurrency(gift.id, gift.count, alsoInBattle: true);
        else
            GainTips.ShowItem(gift.id, gift.count, alsoInBattle: true);
    }
}
