using Screens.Shared;
using static Game.App.NotifyConst;

namespace Screens.Passes;

/// <summary>The elite pass of the month: gifts for spending keys, and a card that opens a second lane of gifts.</summary>
[Window(WindowID.WindowID_JingYingUI, "Shop/JingYingUIPanel", Layer = eFront2)]
[Listens(Passport_GetReward_OnCall, Passport_BuyCard_OnCall, Passport_Carnival_Reset_OnCall)]
public sealed partial class JingYingUICtrl : MediatorCtrlBase
{
    private const int PassEvent = 3;
    private const int RowHeight = 132;
    private const int AirEffect = 10008177, LockEffect = 10008178, LaneEffect = 10008179, ButtonEffect = 10008182, RaysEffect = 10008186;

    [View] private ButtonCtrl CloseBtn = null!, TipsBtn = null!, TipsCloseBtn = null!,
        UnLockBtn = null!, ClaimBtn = null!, RewardTipsCloseBtn = null!;
    [View] private Label JingYingText = null!, mLevelText = null!, mExpText = null!, TimeText = null!, DimondNumText = null!,
        FreeBtnText = null!, JingYingBtnText = null!, UnLockText = null!, ClaimBtnText = null!;
    [View] private Label RuleTitleText = null!, RuleDescText = null!;
    [View] private ProgressTextCtrl mExpProgress = null!;
    [View] private SceneObject LockObj = null!, RuleParent = null!, JingYingCopyItem = null!,
        RewardTipsPanel = null!, TipsRewardParent = null!, TipsRewardCopy = null!;
    [View] private SceneObject JingYingBtn = null!, BuyCardIcon = null!;
    [View] private RectTransform CenterBg = null!;
    [View] private RedNodeCtrl ClaimBtnRed = null!;
    [View] private JingYingItemInfinity mInfinity = null!;

    private readonly EffectLoader airEffect = new(), lockLight = new(), laneLight = new(), buttonLight = new(), cardRays = new();
    private readonly Countdown clock = new();
    private readonly HashSet<JingYingItem> rows = [];
    private Sheet ruleSheet = null!;
    private RewardTips giftTips = null!;
    private (int Level, bool IsFree)? lastClaim;

    private static ClientLogic.Data.PlayerDBPassport Pass => Save.base_lg.GetVipBox().Passport;

    private static int SecondsLeft =>
        (int)((Tables.Carnival.GetBeanById(PassEvent)?.Duration ?? 0) + (long)Pass.CannivalKey.GetCarnivalTime() - TimeAPI.GetTime());

    public override void OnLanguageChange()
    {
        JingYingText.Text = RuleTitleText.Text = Text("精英通行证");
        FreeBtnText.Text = Text("免费奖励");
        JingYingBtnText.Text = Text("精英奖励");
        ClaimBtnText.Text = Text("一键领取");
        RuleDescText.Text = Text("精英通行证说明");
        WriteCard();
    }

    public override void OnHandleNotification(INotification notification)
    {
        if (notification is { Name: Passport_GetReward_OnCall, Body: int level })
        {
            var isFree = notification.SkillLevel == 1;
            lastClaim = (Math.Min(level, ElitePass.LastLevel(Tables)), isFree);
        }

        Fill(scrollsToTop: false);
    }

    /// <summary>Asks something about the pass. Who agrees only when it has ended is told so: the next one has other gifts and prices.</summary>
    public static void Ask(string question, Action onYes, List<LocalSave.RewardData>? gifts = null)
    {
        var beginTime = Pass.CannivalKey.GetCarnivalTime();
        WindowUI.Ask(new()
        {
            content = question,
            callback = () =>
            {
                if (Pass.CannivalKey.GetCarnivalTime() == beginTime)
                    onYes();
                else
                    TipsUIManager.Instance.ShowByTID("活动已结束");
            },
            RewardItemList = gifts ?? [],
        });
    }

    protected override void OnInit()
    {
        ClosePanelAction = CloseBtn.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_JingYingUI);
        ruleSheet = new(RuleParent, TipsCloseBtn);
        TipsBtn.onClick = ruleSheet.Open;
        giftTips = new(RewardTipsPanel, RewardTipsCloseBtn, TipsRewardParent, TipsRewardCopy, showsQuality: true);
        ClaimBtn.onClick = () => ServerWait.AfterEarlierPresses(SceneObject, ClaimEverything);
        mInfinity.updatescrollback = ShowReachedGround;
        InitCard();
    }

    protected override void OnOpen()
    {
        SoundManager.Instance?.PlayOnce(Sounds.Page);
        airEffect.PlayUIEffect(AirEffect, CenterBg.Parent);
        lockLight.PlayUIEffect(LockEffect, LockObj.Transform);
        laneLight.PlayUIEffect(LaneEffect, JingYingBtn.Transform);
        buttonLight.PlayUIEffect(ButtonEffect, UnLockBtn.Transform);
        cardRays.PlayUIEffect(RaysEffect, BuyCardIcon.Transform);
        Save.PassportGetRewardCount = -1;
        Fill(scrollsToTop: true);
        mInfinity.ScrollToItem(Math.Clamp(Pass.Level - 1, 0, ElitePass.LastLevel(Tables))); // behind the last level there are chests only
    }

    protected override void OnClose()
    {
        Save.PassportGetRewardCount = -1;
        clock.Stop();
        ruleSheet.Close();
        giftTips.Hide();
        CloseCard();
        foreach (var light in (EffectLoader[])[airEffect, lockLight, laneLight, buttonLight, cardRays])
            light.StopLoad();
        foreach (var row in rows)
            row.Release();
    }

    private void Fill(bool scrollsToTop)
    {
        var neededStamps = ElitePass.StampsFor(Tables, Pass.Level);
        mLevelText.Text = (Pass.Level + 1).ToString();
        mExpProgress.max = neededStamps;
        mExpProgress.current = Math.Min(neededStamps, Pass.Exp);
        mExpProgress.SetText("");
        var stampsText = $"{Math.Min(neededStamps, Pass.Exp)}/{neededStamps}";
        mExpText.Text = LanguageManager.Instance.IsNeedRightToLeft ? stampsText + Text("消耗体力：") : Text("消耗体力：") + stampsText;
        DimondNumText.Text = Text("需求货币数量", Currency.Diamonds, Save.Purse.Diamonds());
        LockObj.SetActive(!PassKind.Elite.HasPaidLane);
        UpdateRedNode(ClaimBtnRed, Save.Badges.HasElitePass(), RedNodeType.eWarning);
        ClaimBtn.SetEnable(ReadyGifts().Count > 0);
        mInfinity.Show(JingYingCopyItem,
            [.. Tables.Passport.GetAllBeans().Where(static level => level.ID <= ElitePass.LastLevel(Tables))], FillRow, scrollsToTop);
        ShowReachedGround();
        ShowCard();
        if (SecondsLeft > 0)
            clock.Start(SecondsLeft, secondsLeft => TimeText.Text = Amounts.TimeLeft(secondsLeft), () => Fill(scrollsToTop: false));
        else
            TimeText.Text = Text("活动已结束");
    }

    private void FillRow(JingYingItem row, PassLevel level)
    {
        rows.Add(row);
        row.Show(level, (gift, isFree, cell) =>
            giftTips.Show(ElitePass.Gifts(gift, Save.Badges.PassEdition, isFree).Rewards(), cell, new(0, 234)));
        if (lastClaim is not { } claim || claim.Level != level.ID)
            return;
        row.PlayClaim(claim.IsFree);
        lastClaim = null;
    }

    /// <summary>Puts a lighter background behind the levels that the player has reached.</summary>
    private void ShowReachedGround()
    {
        if (mInfinity.SceneObject.GetComponent<ScrollView>() is not { Content: { } content } view)
            return;
        var height = (Pass.Level + 1) * RowHeight - content.AnchoredPosition.Y;
        CenterBg.Size = CenterBg.Size with { Y = Math.Clamp(height, 0, ((RectTransform)view.Transform).Rect.Height) };
    }

    /// <summary>The gifts that can be claimed now, with the chests after the last level.</summary>
    private static List<(bool IsFree, int Level)> ReadyGifts()
    {
        var pass = Pass;
        var lastLevel = ElitePass.LastLevel(Tables);
        var gifts = new List<(bool IsFree, int Level)>();
        foreach (var level in Tables.Passport.GetAllBeans().Where(level => level.ID < lastLevel && level.ID <= pass.Level))
            gifts.AddRange(PassKind.Elite.ClaimableLanes(level).Select(isFree => (isFree, level.ID)));
        for (var chest = Math.Max(lastLevel, pass.GainLevel + 1); chest <= pass.Level; chest++)
            gifts.Add((IsFree: true, chest));
        return gifts;
    }

    /// <summary>Claims all gifts that are ready. The window is updated once the server has answered, even if it refuses some.</summary>
    private void ClaimEverything()
    {
        var claims = ReadyGifts();
        SoundManager.Instance?.PlayUI(Sounds.Claim);
        Save.PassportGetRewardCount = claims.Count;
        foreach (var (isFree, level) in claims)
            Save.base_lg.Passport_GetReward(isFree, level);
        ServerWait.HoldPresses(SceneObject); // each gift can be claimed by itself, too
        Save.base_lg.AfterAnswerOrLoss(() =>
        {
            Save.PassportGetRewardCount = -1;
            if (bOpened)
                Fill(scrollsToTop: false);
        });
    }
}
