using ClientLogic.NetPacket;
using Screens.Shared;

namespace Screens.Rewards;

/// <summary>A block with one kind of finds. It pushes the other blocks down, and then shows its finds one by one.</summary>
public sealed partial class RaidRewardItem : Component
{
    private const int BlockEffect = 10008202;
    private const int ExperienceNoticeType = 3;
    private const int FoundOnTheWay = 1, FoundAtBoss = 4; // kinds of finds

    /// <summary>Where the rows of the kinds of cookies begin. A notice about cookies holds their kind in place of their number.</summary>
    private const int FirstCookieRow = 4600;

    private const float SlideSeconds = 0.5f, FirstPauseSeconds = 1, PauseSeconds = 0.1f, HeadHeight = 76;

    [View] private SceneObject mTweenObj = null!;
    [View] private Transform EffectTran = null!;
    [View] private Label TitleText = null!;
    [View] private Image TypeIcon = null!;
    [View] private GridLayout mGridLayout = null!;
    [View] private RewardZhanShiOne RewardCopyItem = null!;

    private readonly EffectLoader effect = new();
    private CopiedCells<RewardZhanShiOne>? cells;
    private Sequence? showing;

    /// <summary>The finds of a notice that can be shown.</summary>
    public static List<LocalSave.RewardData> Read(List<ItemRewardNotice> notice)
    {
        var finds = notice.Where(static find => find.ItemID != uint.MaxValue || find.DataType == ExperienceNoticeType).Select(Read);
        return [.. finds.Where(HasRow)];
    }

    /// <param name="type">The kind of the finds.</param>
    /// <param name="finds">At least one.</param>
    /// <param name="isFirst">Whether it is the only block, and no other one has to make room.</param>
    /// <param name="onDone">Called once the last find is shown.</param>
    public void InitRewardInfo(int type, List<LocalSave.RewardData> finds, bool isFirst, Haste haste, Action onDone)
    {
        TitleText.Text = LanguageManager.Instance.GetLanguageByTID($"扫荡奖励展示_{type}");
        var icon = type switch
        {
            FoundOnTheWay => "Pet_Back_01_09",
            FoundAtBoss => "BattleUI_BossIcon",
            _ => "Pet_Back_01_10",
        };
        SpriteManager.GetMain(icon, TypeIcon);
        mTweenObj.SetActive(isFirst);
        ShowFinds(finds);
        Play(finds, isFirst ? 0 : SlideSeconds, haste, onDone);
    }

    protected override void OnDestroy() => effect.StopLoad();

    private static LocalSave.RewardData Read(ItemRewardNotice find) => (find.DataType, (int)find.ItemID) switch
    {
        (ExperienceNoticeType, _) => new((int)PropType.eCurrency, Currency.Experience, find.ItemNum),
        ((int)PropType.eCurrency, Currency.Cookies) => new(find.DataType, FirstCookieRow + find.ItemNum, 1),
        var (type, id) => new(type, id, find.ItemNum),
    };

    private static bool HasRow(LocalSave.RewardData find) => find.type switch
    {
        0 => Tables.Equip_equip.GetBeanById(find.id) is not null,
        (int)PropType.eCurrency => Tables.Currency_Info.GetBeanById(find.id) is not null,
        _ => true,
    };

    /// <summary>Lays out the finds; each stays invisible until its turn comes.</summary>
    private void ShowFinds(List<LocalSave.RewardData> finds)
    {
        cells ??= new(RewardCopyItem, mGridLayout.SceneObject);
        cells.Show(finds, static (cell, find) =>
        {
            cell.InitData(find);
            cell.SceneObject.SetActive(false);
        });
    }

    private void Play(List<LocalSave.RewardData> finds, float slideSeconds, Haste haste, Action onDone)
    {
        var rows = (finds.Count + mGridLayout.Columns - 1) / mGridLayout.Columns;
        var rowHeight = mGridLayout.CellSize.Y + mGridLayout.Spacing.Y;
        var ownTransform = (RectTransform)Transform;
        var height = HeadHeight + rows * rowHeight;
        showing?.Kill();
        showing = Tweens.New().EndWith(this).InRealTime().HurriedBy(haste)
            .Change(slideSeconds, progress => ownTransform.Size = ownTransform.Size with { Y = height * progress })
            .Call(() =>
            {
                mTweenObj.SetActive(true);
                effect.PlayUIEffect(BlockEffect, EffectTran);
            })
            .Wait(FirstPauseSeconds);
        foreach (var (cell, find) in cells!.Shown.Zip(finds).ToArray())
            showing.Call(() =>
            {
                cell.SceneObject.SetActive(true);
                cell.ShineIfRare(find);
            }).Wait(PauseSeconds);
        showing.Call(onDone);
    }
}
