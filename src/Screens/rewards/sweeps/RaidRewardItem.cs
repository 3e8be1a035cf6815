using ClientLogic.NetPacket;
using Screens.Shared;

namespace Screens.Rewards;

/// <summary>One kind of find: its block pushes the others down, and then the things come one by one.</summary>
public sealed partial class RaidRewardItem : Component
{
    private const int Effect = 10008202, FineFood = 46, FineFoodKinds = 4600, Experience = 3, ExperienceMoney = 14;
    private const float SlideTime = 0.5f, Breath = 1, Pause = 0.1f, Head = 76;

    [View] private SceneObject mTweenObj = null!;
    [View] private Transform EffectTran = null!;
    [View] private Label TitleText = null!;
    [View] private Image TypeIcon = null!;
    [View] private GridLayout mGridLayout = null!;
    [View] private RewardZhanShiOne RewardCopyItem = null!;

    private readonly EffectLoader effect = new();
    private CopiedCells<RewardZhanShiOne>? cells;
    private Sequence? showing;

    /// <summary>What can be shown of a notice.</summary>
    public static List<LocalSave.RewardData> Read(List<ItemRewardNotice> notice)
    {
        var tables = Tables;
        return
        [
            .. notice.Where(static find =>
                find.ItemID != uint.MaxValue || find.DataType == Experience).Select(static find => (find.DataType, (int)find.ItemID) switch
            {
                (Experience, _) => new LocalSave.RewardData((int)PropType.eCurrency, ExperienceMoney, find.ItemNum),
                ((int)PropType.eCurrency, FineFood) => new(find.DataType, FineFoodKinds + find.ItemNum, 1),
                var (type, id) => new(type, id, find.ItemNum),
            }).Where(find => find.type switch
            {
                0 => tables.Equip_equip.GetBeanById(find.id) is not null,
                (int)PropType.eCurrency => tables.Currency_Info.GetBeanById(find.id) is not null,
                _ => true,
            }),
        ];
    }

    /// <param name="type">What kind of notice it was.</param>
    /// <param name="finds">At least one.</param>
    /// <param name="isfirst">Nothing has to make room for it.</param>
    /// <param name="done">Called when the last thing lies there.</param>
    public void InitRewardInfo(int type, List<LocalSave.RewardData> finds, bool isfirst, Action done)
    {
        TitleText.Text = LanguageManager.Instance.GetLanguageByTID($"扫荡奖励展示_{type}");
        SpriteManager.GetMain(type switch { 1 => "Pet_Back_01_09", 4 => "BattleUI_BossIcon", _ => "Pet_Back_01_10" }, TypeIcon);
        mTweenObj.SetActive(isfirst);
        cells ??= new(RewardCopyItem, mGridLayout.SceneObject);
        cells.Show(finds, static (cell, find) =>
        {
            cell.InitData(find);
            cell.SceneObject.SetActive(false);
        });

        var rows = (finds.Count + mGridLayout.Columns - 1) / mGridLayout.Columns;
        var pitch = mGridLayout.CellSize.Y + mGridLayout.Spacing.Y;
        var ownTransform = (RectTransform)Transform;
        var height = Head + rows * pitch;
        showing?.Kill();
        showing = Tweens.New().With(this).RealTime()
            .Change(isfirst ? 0 : SlideTime, part => ownTransform.Size = ownTransform.Size with { Y = height * part }).Call(() =>
        {
            mTweenObj.SetActive(true);
            effect.PlayUIEffect(Effect, EffectTran);
        }).Wait(Breath);
        foreach (var (cell, find) in cells.Shown.Zip(finds).ToArray())
            showing.Call(() =>
            {
                cell.SceneObject.SetActive(true);
                cell.Shine(find);
            }).Wait(Pause);
        showing.Call(done);
    }

    protected override void OnDestroy() => effect.StopLoad();
}
