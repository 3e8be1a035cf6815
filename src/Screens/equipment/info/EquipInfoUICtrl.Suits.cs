using Engine;
using Engine.Ui;
using ClientLogic.Common.ConfigBase;
using Game.Save;
using Game.Services;
using Game.Ui;

namespace Screens.Equipment;

/// <summary>Pieces of one suit give more together: its tiers, as signs on the sheet and as a sheet of their own.</summary>
public sealed partial class EquipInfoUICtrl
{
    private const int TabSound = 1000008, Tiers = 7;
    private const string Held = "946142", Missing = "9f9f9f", Active = "009473", Inactive = "a8a7a7";

    [View] private SceneObject SultBtnParent = null!, EquipSultIconParent = null!, SultIconCopyItem = null!, SultPartCopyItem = null!, SultDescAttrCopyItem = null!, SultIconTipsObj = null!;
    [View] private Toggle EquipAttrToggle = null!, SultAttrToggle = null!;
    [View] private Label EquipAttrText = null!, SultAttrText = null!, SultAttrName = null!, SultIconTipsTitle = null!, SultIconTipsDesc = null!;
    [View] private RectTransform SultAttrParent = null!;
    [View] private ColumnLayout SultScroll = null!;
    [View] private ButtonCtrl SultIconTipCloseBtn = null!;

    private readonly List<SceneObject> SultPartObjList = [], SultDescAttrObjList = [], SultIconObjList = [];

    /// <summary>The suit that the item belongs to.</summary>
    private RowData? GetSultData() => mEquipData?.data is { SuitID: > 0 and var id } ? Save.GetTableRowData("Equip_equipSult", id) : null;

    private int GetSultWearCount() => GetSultData() is { } suit
        ? Save.GetWearEquipIDList().Count(id => Tables.Equip_equip.GetBeanById(id)?.SuitID == suit.Key) : 0;

    private void InitSuit()
    {
        foreach (var toggle in (Toggle[])[EquipAttrToggle, SultAttrToggle])
            ToggleAddOnValueChange(toggle, on =>
            {
                if (!on || !bOpened || GetSultData() is null)
                    return;
                SoundManager.Instance?.PlayUI(TabSound);
                ShowSuit(true);
                updateSizeDelta();
            });
        SultIconTipCloseBtn.onClick = HideSuitTips;
        HideSuitTips();
    }

    private void HideSuitTips() => SultIconTipsObj.SetActive(false);

    private void ShowSuit(bool isEquipment)
    {
        var suit = isEquipment ? GetSultData() : null;
        var isShown = suit is not null && SultAttrToggle.IsOn;
        SultBtnParent.SetActive(suit is not null);
        SultAttrParent.SceneObject.SetActive(isShown);
        attributeScroll.SceneObject.SetActive(isEquipment && !isShown);
        if (isShown)
            GetSultAttr(suit!);
    }

    private void GetSultAttr(RowData suit)
    {
        SultAttrName.Text = Text($"套装名称_{suit.Key}");
        var worn = Save.GetSultWearEquipIDList(Save.GetWearEquipIDList());
        var parts = (suit.GetDBCList("ItemIDSet") ?? []).Select(entry => Tables.Equip_equip.GetBeanById(entry.IntValue)).OfType<Equip_equip>().ToList();
        foreach (var (cell, part) in Fill(SultPartObjList, SultPartCopyItem, parts))
        {
            SpriteManager.GetCharUI($"equip_type_{part.Position}", cell.Find("Icon")?.GetComponent<Image>());
            var isWorn = Save.GetSultWearEquipIDList([part.Id]).Exists(worn.Contains);
            cell.Find("Text")?.GetComponent<Label>()?.Text = AttributeTexts.GetStringColor(Text($"装备名称{part.EquipIcon}"), isWorn ? Held : Missing);
        }

        foreach (var (cell, tier) in Fill(SultDescAttrObjList, SultDescAttrCopyItem, TiersOf(suit)))
        {
            ShowTier(cell.Find("Item")!, suit, tier);
            cell.Find("Title")?.GetComponent<Label>()?.Text = TierTitle(tier);
            var words = cell.Find("Desc")!.GetComponent<Label>()!;
            words.Text = TierText(suit, tier);
            var rect = (RectTransform)cell.Transform;
            rect.Size = rect.Size with { Y = MathF.Max(72, words.PreferredHeight + 40) };
        }

        SultAttrParent.Size = SultAttrParent.Size with { Y = Math.Clamp(SultScroll.PreferredLength, Shortest, Longest) };
    }

    private void OnCreateSultIconItem()
    {
        var suit = GetSultData();
        EquipSultIconParent.SetActive(suit is not null);
        EquipSultIconParent.Transform.SetAsLastSibling();
        if (suit is null)
            return;
        foreach (var (cell, tier) in Fill(SultIconObjList, SultIconCopyItem, TiersOf(suit)))
        {
            ShowTier(cell, suit, tier);
            cell.GetComponent<ButtonCtrl>()?.onClick = () =>
            {
                (SultIconTipsTitle.Text, SultIconTipsDesc.Text) = (TierTitle(tier), TierText(suit, tier));
                SultIconTipsObj.SetActive(true);
            };
        }
    }

    private void ShowTier(SceneObject cell, RowData suit, int tier)
    {
        var (frame, icon) = (cell.GetComponent<Image>()!, cell.Find("icon")!.GetComponent<Image>()!);
        SpriteManager.GetCharUI($"CharUI_Quality{mEquipData!.Quality}", frame);
        SpriteManager.GetBattle(Text($"套装_{suit.Key}_图标{tier}"), icon);
        frame.Paint = icon.Paint = IsActive(tier) ? Paint.Normal : Paint.Gray;
    }

    private bool IsActive(int tier) => GetSultWearCount() >= Save.GetEquipSultNeedNum(tier, 0);

    private static string TierTitle(int tier) => Save.GetEquipSultNeedNum(tier, 0) is var needed && needed == tier
        ? Text("（%s1）套装", needed) : AttributeTexts.Join(Text("（%s1）套装", needed), Text("华戒加成"));

    private string TierText(RowData suit, int tier) => AttributeTexts.GetStringColor("◆" + Text($"套装_{suit.Key}_属性{tier}"), IsActive(tier) ? Active : Inactive);

    private static List<int> TiersOf(RowData suit) =>
        [.. Enumerable.Range(1, Tiers).Where(tier => suit.GetDBCList($"Attributes{tier}") is { Length: > 0 } || suit.GetDBCList($"Skill{tier}") is { Length: > 0 })];

    /// <summary>A copy for each thing; copies that are left over wait.</summary>
    private static IEnumerable<(SceneObject Cell, T Thing)> Fill<T>(List<SceneObject> cells, SceneObject template, List<T> things)
    {
        while (cells.Count < things.Count)
            cells.Add(template.Copy(template.Transform.Parent!.SceneObject));
        foreach (var (index, cell) in cells.Index())
            cell.SetActive(index < things.Count);
        return cells.Zip(things);
    }
}
