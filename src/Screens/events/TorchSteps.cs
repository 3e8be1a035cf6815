using Screens.Shared;

namespace Screens.Events;

/// <summary>A step of the path: a torch with the small gift for lighting it. Steps stand on the left and on the right in turn.</summary>
public sealed partial class BlessingItem : Component
{
    /// <summary>The effects of a torch: of the first one on the path, of the last one, and of those between.</summary>
    private const int FirstTorch = 10008211, LastTorch = 10008219, MiddleTorch = 10008215;

    /// <summary>What is added to the effect of a torch for its state.</summary>
    private const int Taken = 0, Flare = 1, Due = 2, Next = 3;

    private const int FirstStairsEffect = 10008223, StairsEffect = 10008224;

    [View] private Label CicleText = null!, NeedDayText = null!;
    [View]
    private SceneObject CicleItem = null!, CicleCheckImg = null!, SelectImg = null!,
        EffectTran = null!, LouTi = null!, LouTiCheckImg = null!, GiftItem = null!, SmallTran = null!;
    [View] private RewardZhanShiOne RewardCopyItem = null!;
    [View] private ButtonCtrl CicleBtn = null!;
    [View] private RedNodeCtrl SmallRed = null!;

    private readonly Lights lights = new();
    private RewardCells smallRewards = null!;
    private TorchTab path = null!;
    private int index;

    private bool IsDue => path.Record.Lit[index] && !path.Record.Taken[index];

    private int State
    {
        get
        {
            if (IsDue)
                return Due;
            return path.Record.Lit[index] ? Taken : Next;
        }
    }

    /// <summary>The effect of this torch, without its state.</summary>
    private int TorchEffect
    {
        get
        {
            if (index == 1)
                return FirstTorch;
            return index == path.ContDay ? LastTorch : MiddleTorch;
        }
    }

    public void InitData(int day, TorchTab path)
    {
        index = day;
        this.path = path;
        var record = path.Record;
        var isLit = record.Lit[day];
        var isPassed = isLit && day < record.NowDayIndex;
        StandAt(day % 2 == 0 ? -1 : 1);
        CicleText.Text = day == path.ContDay ? Text("终极宝藏") : Text("第几天", day);
        NeedDayText.Text = Text(path.CountsShovels ? "累计获得小铲子%s1天" : "累计充值%s1天", day);
        CicleCheckImg.SetActive(isLit);
        LouTi.SetActive(day < path.ContDay);
        LouTiCheckImg.SetActive(isPassed);
        lights.Keep(day == 1 ? FirstStairsEffect : StairsEffect, LouTi.Transform, isPassed && day < path.ContDay);
        lights.Keep(TorchEffect + State, EffectTran.Transform, isLit || day == record.NowDayIndex);
        smallRewards.Show(path.GiftsOf(day).Small.Rewards(), record.Taken[day]);
        UpdateBoxRedState(path.BigRewardIndex);
    }

    /// <summary>
    /// Marks the chosen day, and days with a gift that can be taken. The great gift of the chosen day has a mark elsewhere.
    /// </summary>
    public void UpdateBoxRedState(int newIndex)
    {
        SelectImg.SetActive(index == newIndex);
        SmallRed.Warn(IsDue || (index != newIndex && path.IsWonDue(index)));
    }

    /// <summary>Lets the torch flare up if the small gift of its day was taken.</summary>
    public void PlayGetRewardEffect(int index)
    {
        if (index == this.index)
            lights.Play(TorchEffect + Flare, EffectTran.Transform);
    }

    protected override void Awake()
    {
        smallRewards = new(SmallTran, RewardCopyItem);
        CicleBtn.onClick = ClickEvent;
    }

    /// <summary>Takes the small gift or describes it, and shows the great gift of the day.</summary>
    private void ClickEvent()
    {
        SoundManager.Instance?.PlayOnce(Sounds.Page);
        if (IsDue)
            path.Claim(index, isGreat: false);
        else
            path.ShowSmallReward(index);
        path.SelectDay(index);
    }

    /// <param name="side">1 for the right, where the view has it; -1 for the left. The stairs lead up to the other side.</param>
    private void StandAt(int side)
    {
        foreach (var part in (Transform[])[CicleItem.Transform, GiftItem.Transform, CicleBtn.Transform])
            part.LocalPosition = part.LocalPosition with { X = side * Math.Abs(part.LocalPosition.X) };
        LouTi.Transform.LocalScale = new(-side, 1, 1);
    }
}

public sealed class BlessingItemInfinity : InfinityBase<BlessingItem>;
