using System.Numerics;
using ClientLogic.NetPacket;
using Game.App;
using Game.Battle;
using Screens.Shared;

namespace Screens.Rewards;

/// <summary>What was in the chest: the lid flies up, and all comes out in rows, the rarest thing last.</summary>
public sealed partial class BoxOpenSingleUICtrl
{
    private const int QualityLight = 10008232, Rare = 4;
    private const float BurstAt = 1.2f, ThingsAt = 2, Pause = 0.12f, ButtonTime = 0.25f;
    private const float OnStump = 150, Above = 292;

    private static readonly int[] sounds = [Sounds.Reveal, Sounds.Reveal2, Sounds.Reveal3, Sounds.Reveal4, Sounds.Reveal5];

    [View] private SceneObject titleparent = null!, FiveParent = null!, TenParent = null!, YaoShiParent = null!, Tip = null!;
    [View] private List<RectTransform> mSrcollRectList = null!;
    [View] private List<SceneObject> mRewardTranList = null!;
    [View] private RewardZhanShiOne RewardCopyItem = null!;

    private readonly EffectLoader reveal = new(), rarity = new() { LiesBehind = true };
    private CopiedCells<RewardZhanShiOne>[] rows = [];

    private IEnumerable<SceneObject> Buttons => GameConfig.ForbidShowPearlLottery()
        ? [mRetryCtrl.SceneObject, YaoShiParent]
        : [mRetryCtrl.SceneObject, YaoShiParent, FiveParent, TenParent];

    /// <summary>How many things lie in each row.</summary>
    public static int[] RowsOf(int count) => count switch
    {
        < 5 => [count],
        < 8 => [count / 2, count - count / 2],
        _ => [3, 4, count - 7],
    };

    /// <summary>Nothing was drawn yet.</summary>
    private void ShowIdle()
    {
        isCanClickBtn = true;
        Clear();
        foreach (var button in Buttons)
            button.SetActive(true);
        ShowBar();
    }

    private void ShowResult()
    {
        var things = Save.item_lg.GetNoticeItem(0).ClientItemList.ToList();
        things.RandomSort();
        Clear();
        CloseParent.SetActive(false);
        Tip.SetActive(false);
        foreach (var button in new[] { mRetryCtrl.SceneObject, YaoShiParent, FiveParent, TenParent })
            button.SetActive(false);
        SoundManager.Instance?.PlayUI(Sounds.ChestBreath);
        mSequencePool.After(BurstAt, () =>
        {
            SoundManager.Instance?.PlayUI(Sounds.ChestBurst);
            reveal.PlayUIEffect(chest.Reveal, modeltran.Transform);
        });
        mSequencePool.After(ThingsAt, () => ShowThings(things));
    }

    private void Clear()
    {
        rows = rows.Length > 0 ? rows : [.. mRewardTranList.Select(row => new CopiedCells<RewardZhanShiOne>(RewardCopyItem, row))];
        mSrcollRectList.ForEach(static row => row.SceneObject.SetActive(false));
        titleparent.SetActive(false);
        PlaceModel(OnStump);
        reveal.StopLoad();
        rarity.StopLoad();
        CloseParent.SetActive(true);
        Tip.SetActive(IsOak);
    }

    private void ShowThings(List<ItemRewardNotice> things)
    {
        GainTips.BagFull();
        titleparent.SetActive(true);
        PlaceModel(Above);
        var next = 0;
        var cells = new List<(RewardZhanShiOne Cell, int Quality)>();
        var counts = RowsOf(things.Count);
        foreach (var (row, count) in counts.Index())
        {
            mSrcollRectList[row].SceneObject.SetActive(true);
            mSrcollRectList[row].AnchoredPosition = counts.Length == 1 ? new(10, -4) : new(3, 152 - row * 142);
            rows[row].Show(things[next..(next += count)], (cell, notice) =>
            {
                var reward = new LocalSave.RewardData(notice.DataType, (int)notice.ItemID, notice.ItemNum);
                cell.InitData(reward);
                cell.SetRewardNumText(reward.count > 1 ? reward.count.ToString() : "");
                cell.InitRealEquipData(notice.DataType == 0 ? Save.item_lg.GetItemByGUID(notice.Param) : null);
                cell.Transform.LocalScale = Vector3.Zero;
                cells.Add((cell, reward.Quality()));
            });
        }

        var showing = mSequencePool.Get();
        foreach (var (cell, quality) in cells.OrderBy(static entry => entry.Quality))
            showing.Call(() => Reveal(cell, quality)).Grow(cell.Transform, quality < Rare ? Pause : 3 * Pause, Ease.OutBack);
        foreach (var button in Buttons)
            showing.Call(() => button.SetActive(true)).Grow(button.Transform, ButtonTime, Ease.Linear);
        showing.Call(() =>
        {
            CloseParent.SetActive(true);
            Tip.SetActive(IsOak);
        });
        ShowBar();
    }

    /// <summary>It looks over the things that came out of it.</summary>
    private void PlaceModel(float height) => modeltran.Rect.AnchoredPosition = modeltran.Rect.AnchoredPosition with { Y = height };

    /// <summary>Each finer thing rings a note higher, and the rare ones shine.</summary>
    private void Reveal(RewardZhanShiOne cell, int quality)
    {
        if (quality < Rare)
            SoundManager.Instance?.PlayUI(sounds[Math.Clamp(quality - 1, 0, sounds.Length - 1)]);
        else
            rarity.PlayUIEffect(QualityLight + Math.Min(quality, 7), cell.Transform);
    }
}
