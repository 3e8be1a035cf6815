using Screens.Shared;

namespace Screens.Events;

/// <summary>One step of the path: a torch with the small gift for lighting it, on the left or the right in turn.</summary>
public sealed partial class BlessingItem : Component
{
    [View] private Label CicleText = null!, NeedDayText = null!;
    [View] private SceneObject CicleItem = null!, CicleCheckImg = null!, SelectImg = null!,
        EffectTran = null!, LouTi = null!, LouTiCheckImg = null!, GiftItem = null!, SmallTran = null!;
    [View] private RewardZhanShiOne RewardCopyItem = null!;
    [View] private ButtonCtrl CicleBtn = null!;
    [View] private RedNodeCtrl SmallRed = null!;

    /// <summary>How a torch is lit: the first of the path, the last, and those between.</summary>
    private const int FirstLight = 10008211, LastLight = 10008219, Light = 10008215;

    /// <summary>What is added to these lights for the state of a torch.</summary>
    private const int Taken = 0, Flare = 1, Due = 2, Next = 3;

    private const int FirstStairs = 10008223, Stairs = 10008224;

    /// <summary>The first of the lights of a day, by where it lies on the path.</summary>
    private int Flames
    {
        get
        {
            if (index == 1)
                return FirstLight;
            return index == path.ContDay ? LastLight : Light;
        }
    }

    private readonly Lights lights = new();
    private RewardCells small = null!;
    private TorchTab path = null!;
    private int index;

    private bool IsDue => path.Record.Lit[index] && !path.Record.Taken[index];

    public void InitData(int day, TorchTab path)
    {
        index = day;
        this.path = path;
        var record = path.Record;
        var isLit = record.Lit[day];
        var isPassed = record.Lit[day] && day < record.NowDayIndex;
        Stand(day % 2 == 0 ? -1 : 1);
        CicleText.Text = day == path.ContDay ? Text("终极宝藏") : Text("第几天", day);
        NeedDayText.Text = Text(path.CountsShovels ? "累计获得小铲子%s1天" : "累计充值%s1天", day);
        CicleCheckImg.SetActive(isLit);
        LouTi.SetActive(day < path.ContDay);
        LouTiCheckImg.SetActive(isPassed);
        lights.Keep(day == 1 ? FirstStairs : Stairs, LouTi.Transform, isPassed && day < path.ContDay);
        var flame = isLit ? Taken : Next;
        if (IsDue)
            flame = Due;
        lights.Keep(Flames + flame, EffectTran.Transform, isLit || day == record.NowDayIndex);
        small.Show(path.GiftsOf(day).Small.Rewards(), record.Taken[day]);
        UpdateBoxRedState(path.BigRewardIndex);
    }

    /// <summary>The great gift of the chosen day has a badge of its own.</summary>
    public void UpdateBoxRedState(int newIndex)
    {
        SelectImg.SetActive(index == newIndex);
        SmallRed.Warn(IsDue || (index != newIndex && path.IsWonDue(index)));
    }

    /// <summary>Flares up when the small gift of this day was taken.</summary>
    public void PlayGetRewardEffect(int index)
    {
        if (index == this.index)
            lights.Play(Flames + Flare, EffectTran.Transform);
    }

    protected override void Awake()
    {
        small = new(SmallTran, RewardCopyItem);
        CicleBtn.onClick = ClickEvent;
    }

    /// <summary>Takes the gift or tells of it, and shows what else the day has.</summary>
    private void ClickEvent()
    {
        SoundManager.Instance?.PlayUI(Sounds.Page);
        if (IsDue)
            path.Claim(index, isGreat: false);
        else
            path.ShowSmallReward(index);
        path.SelectDay(index);
    }

    /// <param name="side">1 for the right, where the view has it; -1 for the left. The stairs lead up to the other side.</param>
    private void Stand(int side)
    {
        foreach (var part in (Transform[])[CicleItem.Transform, GiftItem.Transform, CicleBtn.Transform])
            part.LocalPosition = part.LocalPosition with { X = side * Math.Abs(part.LocalPosition.X) };
        LouTi.Transform.LocalScale = new(-side, 1, 1);
    }
}

public sealed class BlessingItemInfinity : InfinityBase<BlessingItem>;
