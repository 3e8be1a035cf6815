using Screens.Shared;

namespace Screens.Rewards;

/// <summary>Draws from the oak chest count as wishes, which fill a box until the end of the week, and bring points in festivals.</summary>
public sealed partial class BoxOpenSingleUICtrl
{
    private const int ReadyEffect = 10008252, WaitingEffect = 10008257;

    /// <summary>The events in which wishes count, with the points that they bring.</summary>
    private static readonly (ushort Carnival, int Points)[] greatFestivals =
    [
        (GameEvent.KiteWishes, ScoreBoxes.KiteWishes),
        (GameEvent.DrumWishes, ScoreBoxes.DrumWishes),
    ];

    private static readonly Color readyColor = new(0.28f, 1, 0);

    private static readonly (ushort Carnival, int Points) blossomFestival = (GameEvent.BlossomWishes, ScoreBoxes.BlossomWishes);

    [View] private SceneObject BoxPointParent = null!, BoxPoitnTipsObj = null!;
    [View] private MotionPlayer PointTween = null!;
    [View] private ButtonCtrl PointBoxBtn = null!, BoxPoitnTipsBtn = null!,
        BoxPointTipsClose = null!, FestivalBoxBtn = null!, AprilFestBoxBtn = null!;
    [View] private Label BoxPointText = null!, BoxPointTimeText = null!,
        BoxPointTipsText = null!, FestivalBoxText = null!, AprilFestText = null!;
    [View] private Image BoxPointIcon = null!;
    [View] private RedNodeCtrl BoxPointRed = null!, FestivalRed = null!, AprilFestRed = null!;
    [View] private ProgressTextCtrl BoxPointProgress = null!;
    [View] private WishBoxes boxes = null!;

    private readonly EffectLoader light = new() { IsBehind = true };
    private readonly Countdown resetClock = new();
    private Sheet ruleSheet = null!;

    private static WeeksLotteryBox? WishBox => Tables.WeeksLotteryBox.GetBeanById(ChestKind.Journey);

    private static int WishPoints => Save.CurrencyData[Currency.ChestPoints];

    /// <summary>The great festival that runs now; the first one if none does.</summary>
    private static (ushort Carnival, int Points) CurrentFestival
    {
        get
        {
            var open = Array.Find(greatFestivals, static festival => Save.IsCarnivalOpen(festival.Carnival));
            return open.Carnival > 0 ? open : greatFestivals[0];
        }
    }

    private void InitWishes()
    {
        ruleSheet = new(BoxPoitnTipsObj, BoxPointTipsClose);
        BoxPoitnTipsBtn.onClick = ruleSheet.Open;
        PointBoxBtn.onClick = () =>
        {
            if (!chest.IsWishExpEnough)
                return;
            SoundManager.Instance?.PlayUI(Sounds.Claim);
            Save.base_lg.Lottery2_GetRewardBox();
            Save.base_lg.AfterAnswer(ShowWishBox);
        };
        FestivalBoxBtn.onClick = () => boxes.Open(CurrentFestival.Points, "祈祷宝箱");
        AprilFestBoxBtn.onClick = () => boxes.Open(blossomFestival.Points, "小节日祈祷宝箱");
    }

    private void CloseWishes()
    {
        ruleSheet.Close();
        boxes.Close();
        resetClock.Stop();
        light.StopLoad();
    }

    private void WriteWishes()
    {
        BoxPointText.Text = Text("宝箱积分");
        BoxPointTipsText.Text = Text("祈祷积分宝箱规则描述");
        FestivalBoxText.Text = Text("祈祷宝箱");
        AprilFestText.Text = Text("小节日祈祷宝箱");
    }

    private void ShowWishes()
    {
        BoxPointParent.SetActive(IsOak && WishBox is not null);
        if (!IsOak || WishBox is not { } box)
            return;
        var isReady = chest.IsWishExpEnough;
        PointBoxBtn.SetEnable(isReady);
        UpdateRedNode(BoxPointRed, isReady, RedNodeType.eWarning);
        if (isReady)
            PointTween.Play("Beat");
        else
            PointTween.Stop();
        light.PlayUIEffect(isReady ? ReadyEffect : WaitingEffect, PointBoxBtn.Transform);
        BoxPointProgress.max = box.MaxExp;
        BoxPointProgress.current = Math.Min(box.MaxExp, WishPoints);
        BoxPointProgress.SetText($"{WishPoints}/{box.ConsumeLotteryExp}");
        BoxPointProgress.SetFillColor(isReady ? readyColor : Color.White);
        box.Reward.Rewards().FirstOrDefault()?.TryShowIcon(frame: null, BoxPointIcon);
        ShowTimeToReset();
    }

    /// <summary>Shows what was in the box of wishes, unless the player has gone on and reads it in a list.</summary>
    private static void ShowWishBox()
    {
        var content = Loot.InLastNotice();
        if (content.Count > 0)
            BoxOpenUICtrl.Show(content);
    }

    private void ShowTimeToReset() =>
        resetClock.Start(TimeAPI.SecondsUntilMonday(),
            secondsLeft => BoxPointTimeText.Text = Text("积分重置时间：%s1", Amounts.TimeLeft(secondsLeft)), ShowTimeToReset);

    private void ShowFestivalButtons()
    {
        Show(FestivalBoxBtn, FestivalRed, CurrentFestival);
        Show(AprilFestBoxBtn, AprilFestRed, blossomFestival);

        void Show(ButtonCtrl button, RedNodeCtrl badge, (ushort Carnival, int Points) festival)
        {
            button.SceneObject.SetActive(IsOak && Save.IsCarnivalOpen(festival.Carnival));
            UpdateRedNode(badge, Save.Events.HasBox(ScoreBoxes.Of(festival.Points)!), RedNodeType.eWarning);
        }
    }
}
