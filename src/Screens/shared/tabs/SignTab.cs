namespace Screens.Shared;

/// <summary>One day of a calendar, with its gifts.</summary>
public partial class KaiFuSignItem : Component
{
    [View] private Label DayNumText = null!;
    [View] private SceneObject RewardTran = null!, YiLinQuObj = null!;
    [View] private RewardZhanShiOne RewardCopyItem = null!;
    [View] private ButtonCtrl GetRewardBtn = null!;
    [View] private RedNodeCtrl GetRewardRed = null!;
    [View] private Image BgImg = null!;

    private readonly EffectLoader stateEffect = new(), markEffect = new(), claimedEffect = new();
    private RewardCells cells = null!;

    /// <summary>The number of the day in the table.</summary>
    public int Day { get; private set; }

    /// <param name="onClaim">Claims the gifts; null while they cannot be claimed. A tap on a gift then shows its details.</param>
    public void Show(int day, string name, IReadOnlyList<LocalSave.RewardData> rewards, bool isTaken, Action? onClaim)
    {
        Day = day;
        DayNumText.Text = name;
        SpriteManager.GetCard(onClaim is null ? "day" : "day.next", BgImg);
        YiLinQuObj.SetActive(isTaken);
        GetRewardRed.ShowWarning(onClaim is not null);
        cells.Show(rewards, onTap: onClaim);
        var scale = Math.Min(1, 2f / Math.Max(rewards.Count, 1)); // two gifts have room in their full size
        RewardTran.Transform.LocalScale = new(scale, scale, 1);
        GetRewardBtn.onClick = onClaim;
    }

    /// <param name="lightEffectID">The effect over the day; 0 for none.</param>
    /// <param name="markEffectID">The effect around the day, which marks it; 0 for none.</param>
    public void Shine([IdOf("Fx_fx")] int lightEffectID, [IdOf("Fx_fx")] int markEffectID)
    {
        stateEffect.PlayUIEffect(lightEffectID, BgImg.Transform, playSound: false);
        markEffect.PlayUIEffect(markEffectID, BgImg.Transform, playSound: false);
    }

    public void PlayGetRewardEffect([IdOf("Fx_fx")] int effectID) => claimedEffect.PlayUIEffect(effectID, BgImg.Transform);

    protected override void Awake() => cells = new(RewardTran, RewardCopyItem);
}

public class KaiFuSignItemInfinity : InfinityBase<KaiFuSignItem>;

/// <summary>A calendar with gifts for each day on which the player comes. The large gift of the last day stands above the others.</summary>
public abstract partial class SignTab : EventTab
{
    private const int BigGiftEffect = 10008497;

    [View] private Label SignText = null!, SignDayNum = null!, DayNumText = null!, BigRewardDesc = null!;
    [View] private KaiFuSignItemInfinity mItemInfinity = null!;
    [View] private SceneObject SignItemCopy = null!, YiLinQuObj = null!, BigRewardTween = null!;
    [View] private ButtonCtrl GetBigRewardBtn = null!;
    [View] private RedNodeCtrl GetBigRewardRed = null!;
    [View] private Image BigRewardIcon = null!;
    [View] private SceneObject RewardTipsPanel = null!, TipsRewardParent = null!, TipsRewardCopy = null!;
    [View] private ButtonCtrl RewardTipsCloseBtn = null!;

    private readonly EffectLoader giftLightEffect = new(), giftMarkEffect = new(), giftClaimedEffect = new();
    private RewardTips tips = null!;

    /// <summary>The text id beside the number of days whose gifts were claimed.</summary>
    protected virtual string CountedText => "累计签到";

    /// <summary>The text id of the name of the large gift.</summary>
    protected virtual string BigGiftText => "可领大礼包";

    /// <summary>Whether the gifts have to fit into the bag. Those of other calendars come by letter if they don't.</summary>
    protected virtual bool NeedsRoom => false;

    /// <summary>The numbers of the days in the table. The last one is that of the large gift.</summary>
    protected abstract IReadOnlyList<int> Days { get; }

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        SignText.Text = Text(CountedText);
        BigRewardDesc.Text = Text(BigGiftText);
    }

    /// <summary>The heading of a day.</summary>
    /// <param name="index">The position of the day in the calendar, from 0.</param>
    /// <param name="day">The number of the day in the table.</param>
    protected virtual string Describe(int index, int day) => NameOf(index);

    /// <summary>Whether the large gift moves and shines.</summary>
    protected virtual bool IsBigGiftLit(int state) => state != QuestSource.Taken;

    /// <summary>The effect over a day; 0 for none.</summary>
    protected virtual int LightEffectOf(int day) => 0;

    /// <summary>The effect around a day, which marks it; 0 for none.</summary>
    protected virtual int MarkEffectOf(int day) => 0;

    /// <summary>Plays an effect over the day whose gifts were claimed.</summary>
    protected void PlayGetRewardEffect(int day, [IdOf("Fx_fx")] int effectID)
    {
        if (Days is [.., var last] && last == day)
            giftClaimedEffect.PlayUIEffect(effectID, BigRewardIcon.Transform);
        else
            mItemInfinity.Shown.Find(row => row.Day == day)?.PlayGetRewardEffect(effectID);
    }

    /// <summary>The state of a day's gifts: one of the states in <see cref="QuestSource"/>.</summary>
    protected abstract int StateOf(int day);

    protected abstract IReadOnlyList<LocalSave.RewardData> RewardsOf(int day);

    /// <summary>Asks the server for the gifts of a day.</summary>
    protected abstract void RequestGift(int day);

    protected override void OnInit()
    {
        base.OnInit();
        tips = new(RewardTipsPanel, RewardTipsCloseBtn, TipsRewardParent, TipsRewardCopy, showsQuality: true);
    }

    protected override void OnClose()
    {
        base.OnClose();
        giftLightEffect.StopLoad();
        giftMarkEffect.StopLoad();
        giftClaimedEffect.StopLoad();
        tips.Hide();
    }

    protected override void Fill(bool isOpening)
    {
        var days = Days;
        SignDayNum.Text = days.Count(day => StateOf(day) == QuestSource.Taken).ToString();
        mItemInfinity.Show(SignItemCopy, [.. days.Index().SkipLast(1)], (row, day) =>
        {
            row.Show(day.Item, Describe(day.Index, day.Item), RewardsOf(day.Item),
                StateOf(day.Item) == QuestSource.Taken, ClaimOf(day.Item));
            row.Shine(LightEffectOf(day.Item), MarkEffectOf(day.Item));
        }, isOpening);
        if (days is [.., var last])
            ShowBigGift(last, NameOf(days.Count - 1));
    }

    protected void Claim(int day)
    {
        if (NeedsRoom && !BagRoom.CheckFor(RewardsOf(day)))
            return;
        Loot.ClaimInWindow(() => RequestGift(day), () => StateOf(day) == QuestSource.Taken);
        ServerWait.HoldPresses(SceneObject); // two buttons claim the same gift
    }

    private static string NameOf(int index) => Text("第几天", $"<color=#FFE800> {index + 1} </color>");

    private Action? ClaimOf(int day) => StateOf(day) == QuestSource.Done ? () => Claim(day) : null;

    private void ShowBigGift(int day, string name)
    {
        var state = StateOf(day);
        var rewards = RewardsOf(day);
        DayNumText.Text = name;
        YiLinQuObj.SetActive(state == QuestSource.Taken);
        GetBigRewardRed.ShowWarning(state == QuestSource.Done);
        BigRewardTween.GetComponent<MotionPlayer>()?.Enabled = IsBigGiftLit(state);
        giftLightEffect.Show(IsBigGiftLit(state), BigGiftEffect, BigRewardIcon.Transform, playSound: false);
        giftMarkEffect.PlayUIEffect(MarkEffectOf(day), BigRewardIcon.Transform, playSound: false);
        rewards.FirstOrDefault()?.TryShowIcon(frame: null, BigRewardIcon);
        Action onLook = rewards.Count == 1 ? () => rewards[0].Explain() : () => tips.Show(rewards);
        GetBigRewardBtn.onClick = ClaimOf(day) ?? onLook;
    }
}
