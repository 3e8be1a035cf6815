using Engine;
using Engine.Ui;
using Game.App;
using Game.Battle;
using Game.Save;
using Game.Services;
using Game.Ui;

namespace Screens.Equipment;

/// <summary>The sheet with all that a piece of equipment gives. It and the window are as long as that needs.</summary>
public sealed partial class EquipInfoUICtrl
{
    private const string Gem = "UIPanel/CharUI/equipgemone";
    private const float Shortest = 110, Longest = 580, LeastHead = 144;
    private const int ForgeIsOpen = 10057, StagesAreOpen = 10063, HighestStage = 10086;

    [View] private RectTransform PanelRectTran = null!, Head = null!, attributeScroll = null!;
    [View] private ColumnLayout Sections = null!, attributeContent = null!;
    /// <summary>In their order: what makes it special, its ancient powers, what it can become, its skills.</summary>
    [View] private Label Text_AttributeDes = null!, Text_AttributeDes3 = null!, Text_AttributeDes4 = null!, Text_AttributeDes2 = null!;

    [View] private SceneObject Line = null!;

    private readonly List<EquipGemOne> gems = [];
    private EquipAttributes attributes = null!;

    /// <param name="GemSlotIndex">The socket that a gem has just been set into, or -1.</param>
    /// <param name="IsShowElder">After a forging: off, the sheet still shows the piece as it was.</param>
    private void InitAttribute(int GemSlotIndex, bool IsShowElder)
    {
        var isEquipment = Kind == EquipType.eEquip;
        attributes.Clear();
        if (isEquipment && mEquipData is { } equip)
        {
            Write(Text_AttributeDes, equip.SpecialInfoString);
            attributes.ShowOwn(equip, mRealEquipData, mTransfer.IsShowRandomAttr || mTransfer.type == EquipInfoModuleProxy.InfoType.eBuy, isUpgrade: false);
            if (mRealEquipData is { Star: > 0 and var star })
                attributes.ShowStars(equip, star);
            ShowElder(equip, IsShowElder);
            Write(Text_AttributeDes2, IsShowElder || mTransfer.LastSkillDescStr.Length == 0
                ? string.Join('\n', Tables.Equip_equip.GetEquipShowSkillAttributes(mRealEquipData, equip)) : mTransfer.LastSkillDescStr);
            OnCreateSultIconItem();
            ShowGems(equip, GemSlotIndex);
        }

        ShowSuit(isEquipment);
        ShowAmount();
        updateSizeDelta();
    }

    private void InitAttributes() => attributes = new(attributeContent.SceneObject);

    /// <summary>A text is as high as its words; an empty one is hidden. The last one written stands last.</summary>
    private static void Write(Label label, string text)
    {
        label.SceneObject.SetActive(text.Length > 0);
        label.Text = text;
        label.Rect.Size = label.Rect.Size with { Y = label.PreferredHeight + 8 };
        label.Transform.SetAsLastSibling();
    }

    /// <summary>Ancient powers, and whether the piece can be forged into an ancient one or rise among those.</summary>
    private void ShowElder(LocalSave.EquipOne equip, bool isShown)
    {
        var isBefore = !isShown && mTransfer.IsElderForgeBack;
        var powers = GetEquipElderAttrText(isBefore ? GetElderEquipLastID(equip.EquipID) : equip.EquipID);
        Write(Text_AttributeDes3, powers.Length == 0 ? "" : Text("远古属性：%s1", powers));
        var rank = Math.Max(0, (equip.data?.SubQuality ?? 0) - (isBefore ? 1 : 0));
        Write(Text_AttributeDes4, mRealEquipData is null ? ""
            : powers.Length == 0 ? isBefore || EquipCanForgeElder(equip.EquipID, 1, -1) ? Text("此装备可以锻造为远古装备") : ""
            : isBefore || EquipCanForgeElder(equip.EquipID, 2, rank + 2) ? Text($"此装备可以远古升阶_{rank}") : "");
    }

    private string GetEquipElderAttrText(int ItemID)
    {
        if (mRealEquipData is not { } item || Tables.Equip_equip.GetBeanById(ItemID) is not { ElderAttrID: > 0 and var id } || Save.GetTableRowData("ElderEquipAttribute", id) is not { } row)
            return "";
        var lines = new List<string>();
        for (var i = 0; i < item.ExtProp.GetPropMaxNum(); i++)
            if (Tables.EquipAttr_Fight.GetBeanById(item.ExtProp.IDList[i]) is { } attribute)
            {
                var (name, value) = ("Attr_" + attribute.Attribute, item.ExtProp.ValList[i]);
                var text = $"{Text(name)}: {(name.Contains('%') ? ValueHelper.ConvertToString(value / 100f) + "%" : value)}";
                lines.Add(AttributeTexts.Join(text, AttributeTexts.GetRange(name, row.GetSubDBC("RandomAttribute", attribute.ID)?.IntArray)));
            }

        return string.Join('\n', lines);
    }

    /// <param name="CompoundType">1 makes an ancient piece, 2 raises one.</param>
    private static bool EquipCanForgeElder(int EquipID, int CompoundType, int SubType)
    {
        if (GameConfig.GetValue<int>(ForgeIsOpen) != 1 && GameConfig.GetValue<int>(StagesAreOpen) != 1
            || CompoundType == 2 && (SubType < 0 || SubType > GameConfig.GetValue<int>(HighestStage)) || Tables.Equip_equip.GetBeanById(EquipID) is not { } piece)
            return false;
        return Tables.ItemCompound.GetAllGemList().Exists(recipe => recipe.Type == CompoundType && (recipe.SrcMaterialItemID ?? []).Any(source =>
            source.IntValue == EquipID || piece.GroupID >= 1 && source.IntArray is [var id, var group, var quality, ..]
            && group == piece.GroupID && quality == piece.Quality && Tables.Equip_equip.GetBeanById(id)?.StepLevel == piece.StepLevel));
    }

    /// <summary>What an ancient piece was forged from; -1 for others.</summary>
    private static int GetElderEquipLastID(int id) =>
        Tables.Equip_equip.GetBeanById(id) is { SubQuality: > 0 } && Tables.ItemCompound.GetBeanById(id)?.SrcMaterialItemID is [{ IntValue: > 0 and var source }, ..] ? source : -1;

    private void ShowGems(LocalSave.EquipOne equip, int newest)
    {
        while (gems.Count < equip.OpenSoltNum)
            gems.Add(Singletons.Get<Templates>().Make(Gem, attributeContent.SceneObject).GetComponent<EquipGemOne>()!);
        foreach (var (socket, row) in gems.Index())
        {
            row.SceneObject.SetActive(socket < equip.OpenSoltNum);
            if (socket >= equip.OpenSoltNum)
                continue;
            row.SetBtnCanClick(!IsSwap && !mTransfer.IsOtherPlayer && mRealEquipData is not null);
            row.OnClickEvent = RemoveGem;
            var gem = equip.GemList?[socket] ?? 0;
            row.Init(gem == uint.MaxValue ? 0 : (int)gem, Gem_gemModel.GetGemPos(equip.Position), socket, equip.data?.StepLevel ?? 0, socket == newest);
            var rect = (RectTransform)row.Transform;
            rect.Size = rect.Size with { Y = MathF.Max(row.GetTextHeight(), 64) };
            rect.SetAsLastSibling();
        }
    }

    /// <summary>The description, the sheet and the buttons stand under each other; the panel holds them all.</summary>
    private void updateSizeDelta()
    {
        Line.SetActive(Text_EquipInfo.Text.Length + Text_IsMax.Text.Length + SubQualityDesc.Text.Length > 0 || ElderPrevBtn.SceneObject.ActiveSelf);
        var below = -Text_Info.Rect.AnchoredPosition.Y;
        Text_Info.Rect.Size = Text_Info.Rect.Size with { Y = Text_Info.PreferredHeight };
        Head.Size = Head.Size with { Y = MathF.Max(LeastHead, below + Text_Info.PreferredHeight) };
        attributeScroll.Size = attributeScroll.Size with { Y = Math.Clamp(attributeContent.PreferredLength, Shortest, Longest) };
        PanelRectTran.Size = PanelRectTran.Size with { Y = Sections.PreferredLength };
    }
}
