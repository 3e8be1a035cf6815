using Game.Battle;
using Screens.Shared;

namespace Screens.Equipment;

/// <summary>The two sheets of the window, which tell what the item and its suit give. The window is as high as they need.</summary>
public sealed partial class EquipInfoUICtrl
{
    private const float MinSheetHeight = 110, MaxSheetHeight = 590;
    private const float MinHeadHeight = 144;

    /// <summary>A higher panel would reach under the purse.</summary>
    private const float MaxPanelHeight = 950;

    /// <summary>How far the tip about a tier begins above the middle of its icon, and what it holds beside its text.</summary>
    private const float TipDistance = 72, TipFrameHeight = 84;

    [View] private RectTransform PanelRectTran = null!, Head = null!;
    [View] private ColumnLayout Sections = null!;
    [View] private SceneObject Line = null!, AncientLine = null!, SultBtnParent = null!, SultIconTipsObj = null!;
    [View] private EquipSheet attributeScroll = null!;
    [View] private SuitSheet SultAttrParent = null!;
    [View] private Toggle EquipAttrToggle = null!, SultAttrToggle = null!;
    [View] private Label EquipAttrText = null!, SultAttrText = null!, SultIconTipsTitle = null!, SultIconTipsDesc = null!;
    [View] private ButtonCtrl SultIconTipCloseBtn = null!;
    [View] private Transform SultIconTipsArrow = null!;

    private Sheet suitTipSheet = null!;

    private void InitSheets()
    {
        foreach (var toggle in (Toggle[])[EquipAttrToggle, SultAttrToggle])
            ToggleAddOnValueChange(toggle, isOn =>
            {
                if (!isOn || !bOpened || Suits.GetSultData(EquipData) is null)
                    return;
                SoundManager.Instance?.PlayOnce(Sounds.Page);
                InitAttribute(newGemSocket: -1);
            });
        attributeScroll.TierPressed = ExplainTier;
        suitTipSheet = new(SultIconTipsObj, SultIconTipCloseBtn);
    }

    /// <summary>Tells above the icon of a tier what the tier gives.</summary>
    private void ExplainTier(int tier, Transform icon)
    {
        SultIconTipsTitle.Text = Suits.TierTitle(tier);
        SultIconTipsDesc.Text = Suits.TierText(Suits.GetSultData(EquipData)!, tier);
        var tip = SultIconTipsObj.Transform;
        SetHeight(tip, SultIconTipsDesc.PreferredHeight + TipFrameHeight);
        tip.Position = tip.Position with { Y = icon.Position.Y + TipDistance * GameLogic.WidthScaleAll };
        SultIconTipsArrow.Position = SultIconTipsArrow.Position with { X = icon.Position.X };
        suitTipSheet.Open();
    }

    /// <param name="newGemSocket">The socket into which a gem has just been set; -1 for none.</param>
    private void InitAttribute(int newGemSocket)
    {
        var equip = EquipData!;
        var suit = Kind == EquipType.eEquip ? Suits.GetSultData(equip) : null;
        var isSuit = suit is not null && SultAttrToggle.IsOn;
        SultBtnParent.SetActive(suit is not null);
        SultAttrParent.SceneObject.SetActive(isSuit);
        attributeScroll.SceneObject.SetActive(Kind == EquipType.eEquip && !isSuit);
        if (isSuit)
            SultAttrParent.GetSultAttr(suit!, equip.Quality);
        else if (Kind == EquipType.eEquip)
            attributeScroll.Show(equip, OwnedItem, new()
            {
                ShowsRanges = transfer.IsShowRandomAttr || transfer.type == EquipInfoModuleProxy.InfoType.eBuy,
                ComparedPiece = CanCompare(equip) && !transfer.IsOtherPlayer ? Save.Equipment().ItemAt(equip.Position) : null,
                ShowsFormerPiece = transfer.IsElderForgeBack && !isRevealed,
                Skills = isRevealed ? "" : transfer.LastSkillDescStr,
                RemoveGem = IsMoveBetweenBoxes || transfer.IsOtherPlayer || OwnedItem is null ? null : RemoveGem,
                NewestGemSocket = newGemSocket,
            });
        ShowAmount();
        FitHeight();
    }

    /// <summary>Fits the panel to the description, the sheet and the buttons, which stand under each other.</summary>
    private void FitHeight()
    {
        Line.SetActive(Text_EquipInfo.Text.Length + Text_IsMax.Text.Length > 0);
        AncientLine.SetActive(SubQualityDesc.Text.Length > 0 || ElderPrevBtn.SceneObject.ActiveSelf);
        SetHeight(Text_Info.Rect, Text_Info.PreferredHeight);
        SetHeight(Head, MathF.Max(MinHeadHeight, Text_Info.PreferredHeight - Text_Info.Rect.AnchoredPosition.Y));
        FitSheets(MinSheetHeight);
        var room = MaxPanelHeight - (Sections.PreferredLength - MinSheetHeight);
        FitSheets(Math.Clamp(room, MinSheetHeight, MaxSheetHeight));
        SetHeight(PanelRectTran, Sections.PreferredLength);
    }

    private void FitSheets(float maxHeight)
    {
        SetHeight(attributeScroll.Transform, Math.Clamp(attributeScroll.PreferredLength, MinSheetHeight, maxHeight));
        SetHeight(SultAttrParent.Transform, Math.Clamp(SultAttrParent.PreferredLength, MinSheetHeight, maxHeight));
    }

    private static void SetHeight(Transform node, float height) =>
        ((RectTransform)node).Size = ((RectTransform)node).Size with { Y = height };
}
