using ClientLogic.Data;
using Mvc.Patterns;
using Screens.Home;
using static Game.Ui.EquipInfoModuleProxy;
using static Game.App.NotifyConst;

namespace Screens.Equipment;

/// <summary>The window that describes an item, with buttons for everything that the player can do with it.</summary>
[Window(WindowID.WindowID_EquipInfo, "EquipInfoUIPanel", State = WindowState.Anywhere, Name = "EquipInfoModuleMediator")]
[Listens(Update_Equip_Level_Info, Use_ItemBox_OnCall, On_EquipLock_Update_OnCall, Get_Item_OnCall)]
public sealed partial class EquipInfoUICtrl : MediatorCtrlBase
{
    private const string MissingColor = "#C8402F";

    [View] private Canvas mCanvas = null!;
    [View]
    private Label mTitleCtrl = null!, Text_Quality = null!, Text_ExpInfo = null!,
        Text_EquipInfo = null!, Text_Info = null!, SubQualityDesc = null!;
    [View] private Engine.SceneObject equipparent = null!;
    [View] private ButtonCtrl Button_Close = null!, Button_Mask = null!;

    private Transfer transfer = new();
    private EquipOneCtrl? equipCtrl;

    private LocalSave.EquipOne? EquipData => transfer.one;

    /// <summary>The server's record of the item; null for an item that nobody owns, such as one that is on sale.</summary>
    private DItem? OwnedItem => transfer.ditem is { } item && item.IsValid() ? item : null;

    private EquipType Kind => (EquipType)(EquipData?.PropType ?? -1);

    private bool IsBrightGem => Kind == EquipType.eGem && GemTexts.IsBright(EquipData!.data);

    /// <summary>Whether the item lies in one of the player's boxes.</summary>
    private bool IsOwn => !transfer.IsOtherPlayer && EquipData?.ItemGUID is not (null or 0 or ulong.MaxValue);

    public override void OnLanguageChange()
    {
        NameButtons();
        UpdateUI();
    }

    public override void OnHandleNotification(INotification notification)
    {
        if (!bOpened || EquipData is not { } equip)
            return;
        switch (notification.Name)
        {
            case PUB_UI_UPDATE_CURRENCY or Get_Item_OnCall when Kind != EquipType.eBuildGains:
                UpdateUI();
                break;
            case Update_Equip_Level_Info:
                OnLevelRaised();
                break;
            case Use_ItemBox_OnCall when Save.GetPropByID(equip.EquipID) is { } remainingItem:
                equip.Count = remainingItem.Count;
                SetInputNum(1);
                UpdateUI();
                break;
            case On_EquipLock_Update_OnCall:
                UpdateUI();
                break;
        }
    }

    protected override void OnInit()
    {
        ClosePanelAction = Button_Close.onClick = Button_Mask.onClick = Leave;
        InitButtons();
        InitSheets();
        InitShow();
        UIResourceCreator.Instance.GetEquip(equipparent.Transform, cell =>
        {
            equipCtrl = cell;
            cell?.OnClickEvent = _ => OpenTryOn();
            UpdateUI();
        });
    }

    protected override void OnOpen()
    {
        SoundManager.Instance?.PlayUI(Sounds.Open);
        if (EquipInfoModuleProxy.Arguments is not { } arguments)
            return;
        transfer = arguments;
        SetLayer(mCanvas.SceneObject, arguments.LayerNum);
        if (EquipData is { } equip && OwnedItem is { } item)
        {
            equip.OpenSoltNum = item.ItemSlots.OpenSlotNum;
            equip.GemList = item.ItemSlots.ItemIDList;
            equip.DItemData = item;
        }

        // Tells the window of gems for which item it opens.
        if (EquipData?.OpenSoltNum > 0)
            Facade.Instance.RegisterProxy(new GemUIModuleProxy(new() { one = EquipData, Callback = OnGemSet }));
        EquipAttrToggle.IsOn = true;
        SetInputNum(1);
        isRevealed = false;
        UpdateUI();
        PlayResult();
    }

    protected override void OnClose()
    {
        StopEffects();
        CloseTryOn();
        suitTipSheet.Close();
    }

    /// <param name="newGemSocket">The socket that a gem was just set into; -1 for none.</param>
    private void UpdateUI(int newGemSocket = -1)
    {
        if (EquipData is not { } equip)
            return;
        mTitleCtrl.Text = equip.NameOnlyString;
        Text_Quality.Text = Kind == EquipType.eEquip && equip.data is { } row
            ? $"{equip.QualityString} · {Text("%s1阶", row.StepLevel)}"
            : equip.QualityString;
        Text_Quality.Color = equip.qualityColor;
        Text_Quality.Transform.Parent!.SceneObject.SetActive(equip.QualityString.Length > 0);
        Text_ExpInfo.Text = PlaceName(equip);
        SubQualityDesc.Text = Kind == EquipType.eEquip && equip.data is { SubQuality: >= 1 } ? Text("更好的远古装备") : "";
        Text_Info.Text = string.Join('\n', [Describe(equip), .. MissingFor(equip.EquipID)]);
        ShowCell();
        ShowButtons(equip);
        InitAttribute(newGemSocket);
    }

    private string PlaceName(LocalSave.EquipOne equip)
    {
        if (Kind != EquipType.eEquip || equip.Position < 0)
            return "";
        return equip.Position == WornPlace.Weapon ? Text($"武器类型名称{equip.Type}") : Text($"装备部位名称{equip.Position}");
    }

    /// <summary>Shows the cell of the item, and below it the level of its place or the number of items.</summary>
    private void ShowCell()
    {
        var equip = EquipData!;
        Text_EquipInfo.Text = Kind switch
        {
            EquipType.eZhanShi => "",
            EquipType.eEquip => LevelText(equip),
            _ => AttributeTexts.Labelled(Text("EquipUI_Count"),
                $"{(IsMoveBetweenBoxes ? equip.Count : Save.GetPropByID(equip.EquipID)?.Count ?? 0)}"),
        };
        if (equipCtrl is not { } cell)
            return;
        cell.Init(equip);
        cell.SetButtonEnable(ChangesLook());
        cell.ShowLevel(false);
        cell.SetCountShow(transfer.IsShowCount && Kind != EquipType.eEquip);
        if (transfer.IsElderForgeBack && !isRevealed)
            cell.SetEquipElderSprite(AncientTexts.GetElderEquipLastID(equip.EquipID));
    }

    /// <summary>The text for the level of the place where the piece is worn; empty for a piece that is not worn.</summary>
    private string LevelText(LocalSave.EquipOne equip)
    {
        var level = -1;
        if (transfer.IsOtherPlayer)
            level = transfer.OtherLevelNum;
        else if (equip.IsWear)
            level = Save.GetEquipSlotLevel(equip.WearIndex);
        return level < 0 ? "" : AttributeTexts.Labelled(Text("EquipUI_Level"), $"{level + 1}/{equip.CurrentMaxLevel + 1}");
    }

    private string Describe(LocalSave.EquipOne equip) => Kind switch
    {
        EquipType.eGem when IsBrightGem => $"{equip.InfoString}\n{GemTexts.DescribeBright(equip.data!)}",
        EquipType.eGem => string.Join('\n', [equip.InfoString, .. GemGains(equip.EquipID)]),
        EquipType.eEquip when !equip.IsWear && IsOwn && !CanWearWithItsGems() => $"{equip.InfoString}\n{Text("同类多彩宝石已佩戴")}",
        EquipType.eFashion or EquipType.eWing or EquipType.eHead or EquipType.eWardrobe =>
            $"{equip.InfoString}\n{Text($"外观用途_{(int)Kind}")}",
        _ => equip.InfoString,
    };

    /// <summary>What the player still lacks for a thing to be of use: a house, a journey, or nothing.</summary>
    private static IEnumerable<string> MissingFor(int item)
    {
        var house = FirstUse.BuildingOf(Tables, item);
        var journey = FirstUse.JourneyOf(Tables, (int)PropType.eEquip, item);
        if (house >= 0 && !Save.Village.Has(house))
            yield return $"<color={MissingColor}>{TribeItemCtrl.LockReason(house)}</color>";
        else if (Save.RunData.GetMaxWeeks(Station.Story) + 1 < journey)
            yield return $"<color={MissingColor}>{Text("周目%s1起有用", journey)}</color>";
    }

    /// <summary>What a gem gives in each of the three kinds of places.</summary>
    private static IEnumerable<string> GemGains(int gem) =>
        Enumerable.Range(1, 3).SelectMany(placeKind => Tables.Gem_gem.GetGemAttributes(gem, placeKind, showTitle: true).Take(1));

    private void Leave()
    {
        transfer.closecallback?.Invoke();
        CloseWindow();
    }

    private static void CloseWindow() => WindowUI.CloseWindow(WindowID.WindowID_EquipInfo);
}
