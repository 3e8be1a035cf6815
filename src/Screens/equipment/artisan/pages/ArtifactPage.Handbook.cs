using static TableTool.Goods_goods;

namespace Screens.Equipment;

/// <summary>The handbook, which gives rewards for the number of artifacts that the player has collected.</summary>
public sealed partial class ArtifactPage
{
    [View] private ButtonCtrl TuJianBtn = null!, CollectCloseBtn = null!;
    [View] private Button CollectItemTipsMask = null!;
    [View] private RedNodeCtrl TuJianBtnRed = null!;
    [View] private SceneObject CollectItemTips = null!;
    [View]
    private Label TuJianBtnText = null!, CollectTitleText = null!, CollectAttrTitle = null!,
        CollectProgressTitle = null!, CollectProgressText = null!, CollectAttrText = null!;
    [View] private ProgressCtrl CollectProgress = null!;
    [View] private ArtizanCollectItem CollectCopyItem = null!;
    [View] private ArtizanCollectInfinity CollectInfinity = null!;

    private List<ArtizanHandbook> handbookGifts = [];

    /// <summary>
    /// The attributes that the claimed gifts add to the hero. If none is claimed, these are the attributes of the first gift, each 0.
    /// </summary>
    public static List<GoodData> GetArtizanHandbookAttr()
    {
        var sums = new OrderedDictionary<string, GoodData>();
        var takenGifts = Tables.ArtizanHandbook.GetAllBeans().Where(static gift => OwnArtifacts.HandBookFlag[gift.Flag]);
        foreach (var attribute in takenGifts.SelectMany(AttributesOf))
            if (!sums.TryAdd(attribute.goodType, attribute))
                sums[attribute.goodType].value += attribute.value;
        if (sums.Count > 0)
            return [.. sums.Values];
        var first = Tables.ArtizanHandbook.GetBeanById(1);
        return [.. AttributesOf(first).Select(static attribute => new GoodData(attribute.goodType, 0, attribute.percent))];
    }

    public void OnCollectAttrItem() => CollectAttrText.Text = string.Join("   ", AttributeLines(GetArtizanHandbookAttr()));

    public void OpenCollectItemTips()
    {
        if (!HasHandbook())
        {
            CloseHandbook();
            return;
        }

        var openCount = Tables.Artizan.GetAllBeans().Count(static artifact => Artifacts.IsOpen(artifact.EquipSlot));
        handbookGifts = [.. Tables.ArtizanHandbook.GetAllBeans().Where(gift => gift.NeedUnitNum <= openCount)
            .OrderBy(static gift => OwnArtifacts.HandBookFlag[gift.Flag]).ThenBy(static gift => gift.NeedUnitNum)];
        if (!CollectItemTips.ActiveSelf)
            AddEscapeAction(CloseHandbook);
        CollectItemTips.SetActive(true);
        var owned = Math.Min(openCount, Save.Workshop.CollectedCount());
        CollectProgress.Value = openCount < 1 ? 0 : owned / (float)openCount;
        CollectProgressTitle.Text = Text("进度：%s1", "");
        CollectProgressText.Text = $"{owned}/{openCount}";
        OnCollectAttrItem();
        CollectInfinity.SetItemCount(handbookGifts.Count);
    }

    private static IEnumerable<GoodData> AttributesOf(ArtizanHandbook? gift) =>
        GetGoodDatas((gift?.AttributeSet ?? []).Select(static entry => entry.StrValue).OfType<string>());

    private static IEnumerable<string> AttributeLines(IEnumerable<GoodData> attributes) =>
        from attribute in attributes.Select(GetGoodShowData)
        let name = AttributeTexts.GetAttributeBaseEx(attribute.goodType, attribute.goodDataType)
        select AttributeTexts.GetIcon(attribute.goodDataType) + AttributeTexts.Labelled(name, attribute.value);

    private void InitHandbook()
    {
        TuJianBtn.onClick = OpenCollectItemTips;
        CollectItemTipsMask.Click = CollectCloseBtn.onClick = CloseHandbook;
        CollectInfinity.copyItem = CollectCopyItem.SceneObject;
        CollectInfinity.updatecallback = (index, row) =>
        {
            if (handbookGifts.ElementAtOrDefault(index) is { } gift)
                row.Init(gift, string.Join('\n', AttributeLines(AttributesOf(gift))));
        };
        CollectInfinity.Init(0);
    }

    private void RedrawHandbook()
    {
        if (CollectItemTips.ActiveSelf)
            OpenCollectItemTips();
    }

    private void CloseHandbook()
    {
        CollectItemTips.SetActive(false);
        RemoveEscapeAction(CloseHandbook);
    }
}
