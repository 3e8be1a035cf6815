using Screens.Shared;

namespace Screens.Events;

/// <summary>A step of the path, with a torch and the small gift for lighting it. Steps are on the left and on the right in turn.</summary>
public sealed partial class BlessingItem : Component
{
    /// <summary>The effects of a torch: of the first one on the path, of the last one, and of those between.</summary>
    private const int FirstTorchEffect = 10008211, LastTorchEffect = 10008219, MiddleTorchEffect = 10008215;

    /// <summary>What is added to the effect of a torch for its state.</summary>
    private const int TakenState = 0, FlareState = 1, DueState = 2, NextState = 3;

    private const int FirstStairsEffect = 10008223, StairsEffect = 10008224;

    [View] private Label CicleText = null!, NeedDayText = null!;
    [View]
    private SceneObject CicleItem = null!, CicleCheckImg = null!, SelectImg = null!,
        EffectTran = null!, LouTi = null!, LouTiCheckImg = null!, GiftItem = null!, SmallTran = null!;
    [View] private RewardZhanShiOne RewardCopyItem = null!;
    [View] private ButtonCtrl CicleBtn = null!;
    [View] private RedNodeCtrl SmallRed = null!;

    private readonly Lights lights = new();

    /// <summary>Goes on while the page is updated and the torch gets the light of its new state.</summary>
    private readonly EffectLoader flare = new();

    private RewardCells smallRewards = null!;
    private TorchTab path = null!;
    private int day;

    private bool IsDue => path.Record.LitDays[day] && !path.Record.TakenDays[day];

    private int State
    {
        get
        {
            if (IsDue)
                return DueState;
            return path.Record.LitDays[day] ? TakenState : NextState;
        }
    }

    /// <summary>The effect of this torch, without its state.</summary>
    private int TorchEffect
    {
        get
        {
            if (day == 1)
                return FirstTorchEffect;
            return day == path.ContDay ? LastTorchEffect : MiddleTorchEffect;
        }
    }

    public void InitData(int day, TorchTab path)
    {
        this.day = day;
        this.path = path;
        var record = path.Record;
        var isLit = record.LitDays[day];
        var isPassed = isLit && day < record.NowDayIndex;
        PlaceOnSide(day % 2 == 0 ? -1 : 1);
        CicleText.Text = day == path.ContDay ? Text("终极宝藏") : Text("第几天", day);
        NeedDayText.Text = Text(path.CountsShovels ? "累计获得小铲子%s1天" : "累计充值%s1天", day);
        CicleCheckImg.SetActive(isLit);
        LouTi.SetActive(day < path.ContDay);
        LouTiCheckImg.SetActive(isPassed);
        lights.Show(day == 1 ? FirstStairsEffect : StairsEffect, LouTi.Transform, isPassed && day < path.ContDay);
        lights.Show(TorchEffect + State, EffectTran.Transform, isLit || day == record.NowDayIndex);
        smallRewards.Show(path.GiftsOf(day).Small.Rewards(), record.TakenDays[day]);
        UpdateBoxRedState(path.BigRewardIndex);
    }

    /// <summary>
    /// Updates the marks for the chosen day and for a gift that can be taken. The great gift of the chosen day has a mark elsewhere.
    /// </summary>
    public void UpdateBoxRedState(int chosenDay)
    {
        SelectImg.SetActive(day == chosenDay);
        SmallRed.ShowWarning(IsDue || (day != chosenDay && path.HasGreatGiftDue(day)));
    }

    /// <summary>Lets the torch flare up if the small gift of its day was taken.</summary>
    public void PlayGetRewardEffect(int day)
    {
        if (day != this.day)
            return;
        lights.Stop(EffectTran.Transform);
        flare.PlayUIEffect(TorchEffect + FlareState, EffectTran.Transform);
    }

    protected override void Awake()
    {
        smallRewards = new(SmallTran, RewardCopyItem);
        CicleBtn.onClick = TakeOrDescribeGift;
    }

    /// <summary>Takes the small gift or describes it, and shows the great gift of the day.</summary>
    private void TakeOrDescribeGift()
    {
        SoundManager.Instance?.PlayOnce(Sounds.Page);
        if (IsDue)
            path.Claim(day, isGreat: false);
        else
            path.ShowSmallReward(day);
        path.SelectDay(day);
    }

    /// <param name="side">1 for the right, -1 for the left. The stairs lead up to the other side.</param>
    private void PlaceOnSide(int side)
    {
        foreach (var part in (Transform[])[CicleItem.Transform, GiftItem.Transform, CicleBtn.Transform])
            part.LocalPosition = part.LocalPosition with { X = side * Math.Abs(part.LocalPosition.X) };
        LouTi.Transform.LocalScale = new(-side, 1, 1);
    }
}

public sealed class BlessingItemInfinity : InfinityBase<BlessingItem>;
