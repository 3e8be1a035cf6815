using ClientLogic.Data;
using static TableTool.Goods_goods;
using static Screens.Equipment.AttributeTexts;

namespace Screens.Equipment;

/// <summary>A block with the attributes before an upgrade. A second block, with an arrow, shows those after it.</summary>
public sealed partial class StarUpAttributeOne : Component
{
    /// <summary>What flashes after an upgrade: nothing, the attributes from stars, or all.</summary>
    public const int NoFlash = 0, NewStar = 1, NewStage = 2;

    private const float Gap = 10, LineHeight = 46;

    [View(Optional = true)] private Image? BgImg;
    [View] private SceneObject AttrTran = null!;
    [View(Optional = true)] private SceneObject? ArrowObj;
    [View(Optional = true)] private Label? DescText;

    private EquipAttributes attributes = null!;
    private int flash;
    private float usualWidth;

    private RectTransform Rect => (RectTransform)Transform;

    /// <summary>Sets what flashes when the attributes are shown next.</summary>
    /// <param name="type">What flashes: <see cref="NoFlash"/>, <see cref="NewStar"/> or <see cref="NewStage"/>.</param>
    public void IsNeedPlayEffect(int type) => flash = type;

    /// <summary>Shows or hides the arrow. The block with the arrow stands on the right, the other one on the left.</summary>
    public void SetArrowShow(bool isShown)
    {
        ArrowObj?.SetActive(isShown);
        var shift = Rect.Size.X / 2 + Gap;
        Rect.AnchoredPosition = Rect.AnchoredPosition with { X = isShown ? shift : -shift };
    }

    /// <summary>Scrolls to the end, where the lines of stars are, or to the beginning.</summary>
    public void ScrollTo(bool toEnd) => AttrTran.GetComponentInParent<ScrollView>()?.VerticalPosition = toEnd ? 0 : 1;

    public void SetDescText(string description) => DescText?.Text = description;

    /// <param name="width">The width; 0 for the one that the view gives it.</param>
    public void SetBgImgWidth(float width) => BgImg?.Rect.Size = BgImg.Rect.Size with { X = width > 0 ? width : usualWidth };

    /// <param name="isStageUp">Whether this is the next piece of the series. Without attributes, it shows the ranges of those that it can get.</param>
    public void InitEquipData(LocalSave.EquipOne equip, DItem? item, int star, bool isStageUp)
    {
        attributes.Clear();
        attributes.ShowPiece(equip, item, showsRanges: isStageUp, isUpgrade: true);
        // Each line stands beside the same one of the other block.
        attributes.ShowStars(equip, star, showsNothingYet: !isStageUp);
        if (flash != NoFlash)
            attributes.Flash(onlyStars: flash == NewStar);
        SetDescText("");
    }

    /// <summary>Shows the attributes of a recast; without one, the ranges of what a recast can give.</summary>
    /// <param name="isNew">Whether the attributes are not kept yet, so that icons mark what has risen and what has fallen.</param>
    public void InitEquipRecoinProp(EquipCommonProp? recast, LocalSave.EquipOne equip, bool isNew)
    {
        attributes.Clear();
        var ranges = EquipAttributes.RangesOf(equip);
        SetDescText((recast?.GetPropMaxNum() ?? ranges.Count) == 0 ? Text("装备未重铸") : "");
        if (recast is null)
        {
            attributes.ShowRanges(equip);
            return;
        }

        for (var i = 0; i < recast.IDList.GetSize(); i++)
        {
            var id = recast.IDList[i];
            var value = recast.ValList[i];
            if (id == byte.MaxValue || Tables.EquipAttr_Fight.EquipPropCalc(id, value) is not { } attribute)
                continue;
            var shownAttribute = GetGoodShowData(attribute);
            var range = GetRange(shownAttribute.iconname, ranges.GetValueOrDefault(shownAttribute.iconname));
            var change = isNew && range.Length > 0 ? ChangeOf(id, value, equip.DItemData?.CommonProp) : 0;
            var line = attributes.Add(shownAttribute.goodDataType, shownAttribute.goodType,
                attributes.FormatValue(GetValue(shownAttribute), range, GetChangeArrow(change)));
            if (change > 0)
                line.PlayEffect(effectID: -1);
        }
    }

    /// <summary>Shows attributes, compared with others of the same names.</summary>
    /// <param name="changeEffect">The effect for attributes that have risen; -1 to mark changes by icons; 0 for neither.</param>
    public void InitAttrData(Dictionary<string, GoodData> newAttributes,
        Dictionary<string, GoodData>? oldAttributes, [IdOf("Fx_fx")] int changeEffect)
    {
        attributes.Clear();
        foreach (var attribute in newAttributes.Values)
        {
            var oldAttribute = oldAttributes?.GetValueOrDefault(attribute.goodType);
            var shownAttribute = GetGoodShowData(attribute);
            var mark = changeEffect < 0 && oldAttribute is not null ? GetChangeArrow(attribute.value.CompareTo(oldAttribute.value)) : "";
            var line = attributes.Add(shownAttribute.goodDataType, shownAttribute.goodType, Join(GetValue(shownAttribute), mark));
            if (changeEffect > 0 && oldAttributes is not null && (oldAttribute is null || oldAttribute.value < attribute.value))
                line.PlayEffect(changeEffect);
        }
    }

    protected override void Awake()
    {
        attributes = new(AttrTran, isNarrow: true);
        // Makes the list as high as a number of whole lines, so that none is cut.
        if (AttrTran.GetComponentInParent<ScrollView>()?.Rect is { } window)
            window.Size = window.Size with { Y = MathF.Floor(window.Size.Y / LineHeight) * LineHeight };
        usualWidth = BgImg?.Rect.Size.X ?? 0;
    }

    /// <summary>Compares an attribute with its old value: above 0 when it has risen, below 0 when it has fallen.</summary>
    private static int ChangeOf(byte id, int value, EquipCommonProp? oldProperties)
    {
        var index = oldProperties is null ? -1 : Array.IndexOf(oldProperties.IDList.GetBuf(), id);
        return index < 0 ? 0 : value.CompareTo(oldProperties!.ValList[index]);
    }
}
