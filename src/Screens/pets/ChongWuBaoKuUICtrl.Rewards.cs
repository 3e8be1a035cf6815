using ClientLogic.NetPacket;
using Game.Core;
using Screens.Shared;

namespace Screens.Pets;

/// <summary>Shows the rewards of a draw, one after the other in random order.</summary>
public sealed partial class ChongWuBaoKuUICtrl
{
    private const int DrawEffect = 10008510, HatchEffect = 10008084;
    private const int Waiting = 0, Drawing = 1; // what the egg does
    private const int GemLight = 10008205, TinderLight = 10008204, ManyLight = 10008512, RareLight = 10008203;
    private const int GemType = 2;
    private const int UsualQuality = 4;
    private const int UsualCount = 9;
    private const float SuspenseSeconds = 2.1f, HatchSeconds = 0.3f, PauseSeconds = 0.1f;

    [View] private SceneObject Buttons = null!, RewardParent = null!,
        RewardLayoutGroup = null!, RewardCells = null!, ExtraRewardTran = null!;
    [View] private Label ExtraRewardTips = null!;
    [View] private MotionPlayer Egg = null!;
    [View] private RewardZhanShiOne RewardCopyItem = null!;

    private readonly EffectLoader drawLight = new();
    private CopiedCells<RewardZhanShiOne> singleCells = null!, manyCells = null!, extraCells = null!;
    private Sequence? steps;
    private Haste haste = new(); // of the draw that is shown

    /// <summary>Returns the items in random order. All orders are equally likely.</summary>
    public static List<T> RandomSortList<T>(IReadOnlyList<T> items)
    {
        var random = new XRandom();
        var shuffled = new List<T>();
        foreach (var item in items)
            shuffled.Insert(random.nextInt(shuffled.Count + 1), item);
        return shuffled;
    }

    private void InitRewards()
    {
        singleCells = new(RewardCopyItem, RewardLayoutGroup);
        manyCells = new(RewardCopyItem, RewardCells);
        extraCells = new(RewardCopyItem, ExtraRewardTran);
        RewardParent.SetActive(false);
    }

    /// <summary>Reads what the server has given, and shows it after a moment of suspense.</summary>
    private void ShowWishReward(int drawCount)
    {
        var notices = Save.item_lg.GetNoticeItem((byte)ITEM_NOTICE_TYPE.INT_LOTTERY_BABY_REWARD).ClientItemList;
        var received = notices.Where(static notice => notice.ItemID != uint.MaxValue);
        List<LocalSave.RewardData> rewards =
            [.. received.Select(static notice => new LocalSave.RewardData(notice.DataType, (int)notice.ItemID, (int)notice.ItemNum))];
        notices.Clear();
        CloseRewards();
        ShowButtons(false);
        ShowEggState(Drawing);
        haste = new();
        steps = Tweens.New().InRealTime().HurriedBy(haste).Wait(SuspenseSeconds).Call(Hatch).Wait(HatchSeconds).Call(() =>
        {
            var pets = RandomSortList([.. rewards.Where(static reward => !IsExtra(reward))]);
            ShowRewards(pets, [.. rewards.Where(static reward => IsExtra(reward) && reward.count > 0)], drawCount == 1);
        });
    }

    /// <summary>The egg bursts. The next one lies in the basket when the player has seen who came.</summary>
    private void Hatch()
    {
        Egg.Play("Hatch");
        drawLight.PlayUIEffect(HatchEffect, mEffectTran2);
        SoundManager.Instance?.PlayUI(Sounds.Reveal3);
    }

    /// <param name="state">What the egg does: it waits, or it holds its breath before the rewards appear.</param>
    private void ShowEggState(int state)
    {
        RewardParent.SetActive(false);
        DuiHuanJiFenDesc.Text = state == Drawing ? "" : Text("宠物屋广告语");
        if (state != Drawing)
        {
            Egg.Play(Egg.Auto);
            return;
        }

        drawLight.PlayUIEffect(DrawEffect, mEffectTran2);
        Egg.Play("HoldBreath");
    }

    private void ShowRewards(List<LocalSave.RewardData> rewards, List<LocalSave.RewardData> extras, bool isSingle)
    {
        Save.Purse.ShowWithheld();
        GainTips.WarnIfBagFull();
        RewardParent.SetActive(true);
        var cells = isSingle ? singleCells : manyCells;
        singleCells.Clear();
        manyCells.Clear();
        cells.Show(rewards, ShowReward);
        extraCells.Show(extras, static (cell, reward) => cell.InitData(reward));
        foreach (var cell in cells.Shown.Concat(extraCells.Shown))
            cell.SceneObject.SetActive(false);
        ExtraRewardTips.Text = "";
        steps = Tweens.New().InRealTime().HurriedBy(haste);
        foreach (var (cell, reward) in cells.Shown.Zip(rewards))
            steps.Call(() =>
            {
                cell.SceneObject.SetActive(true);
                var light = LightEffectOf(reward);
                if (light > 0)
                    cell.PlayXiYouEffect(light);
            }).Wait(PauseSeconds);
        steps.Call(() =>
        {
            foreach (var cell in extraCells.Shown)
                cell.SceneObject.SetActive(true);
            ExtraRewardTips.Text = extras.Count > 0 ? Text("额外获得") : "";
            ShowButtons(true);
            haste.KeepTapsFrom(Buttons);
        });
    }

    /// <summary>Shows a reward. Of footprints the player also reads how many there are, and with how many the pet comes.</summary>
    private static void ShowReward(RewardZhanShiOne cell, LocalSave.RewardData reward)
    {
        cell.InitData(reward);
        if (Save.PetCare.CalledBy(reward.id) is { } pet)
            cell.SetName($"{Text(pet.Name ?? "")}\n{Save.OwnedCount(reward)}/{pet.UnlockCostItemNum}");
    }

    /// <summary>Hides the rewards. Returns whether there were any to hide.</summary>
    private bool TryHideRewards()
    {
        var wasShown = RewardParent.ActiveSelf;
        ShowEggState(Waiting);
        return wasShown;
    }

    private void CloseRewards()
    {
        steps?.Kill();
        drawLight.StopLoad();
        RewardParent.SetActive(false);
        ShowButtons(true);
    }

    private void ShowButtons(bool areShown) => Buttons.SetActive(areShown);

    private static bool IsExtra(LocalSave.RewardData reward) =>
        reward is { type: (int)PropType.eCurrency, id: Currency.PetPoints or Currency.SeasonLoot };

    /// <summary>The effect behind a reward; 0 for none.</summary>
    private static int LightEffectOf(LocalSave.RewardData reward)
    {
        if (reward.type != 0 || Tables.Equip_equip.GetBeanById(reward.id) is not { } row)
            return 0;
        if (row.PropType == GemType)
            return GemLight;
        if (reward.id == Fuel.Tinder)
            return TinderLight;
        if (row.Quality <= UsualQuality)
            return 0;
        return reward.count > UsualCount ? ManyLight : RareLight;
    }
}
