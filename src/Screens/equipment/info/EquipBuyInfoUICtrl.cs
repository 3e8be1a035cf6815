using Screens.Battle;

namespace Screens.Equipment;

/// <summary>Describes an item that a trader offers in a battle, with a button that buys it.</summary>
[Window(WindowID.WindowID_EquipBuyInfo, "EquipBuyInfoUIPanel", Layer = eInGame, State = WindowState.InBattle)]
public sealed partial class EquipBuyInfoUICtrl : MediatorCtrlBase
{
    [View] private ButtonCtrl Button_Close = null!, Button_Mask = null!, Button_Buy = null!;
    [View] private Label Text_Buy = null!, Text_SkillName = null!, Text_Info = null!, Text_Attribute = null!;
    [View] private SceneObject equipparent = null!;
    [View] private GoldTextCtrl mGoldTextCtrl = null!;

    private BlackItemOnectrl? cell;

    private static EquipBuyInfoProxy.Transfer? Arguments => EquipBuyInfoProxy.Arguments;

    public override void OnLanguageChange()
    {
        Text_Buy.Text = Text("EquipUI_Buy");
        UpdateUI();
    }

    public override void OnHandleNotification(INotification notification)
    {
        if (notification.Name == NotifyConst.PUB_UI_UPDATE_CURRENCY)
            UpdateUI();
    }

    protected override void OnInit()
    {
        ClosePanelAction = Button_Close.onClick = Button_Mask.onClick = CloseWindow;
        Button_Buy.onClick = static () =>
        {
            var given = Arguments;
            CloseWindow();
            if (given?.itemone is BlackItemOnectrl offer)
                given.callback?.Invoke(offer);
        };
        UIResourceCreator.Instance.GetBlackShopOne(equipparent.Transform, newCell =>
        {
            cell = newCell;
            cell?.SceneObject.GetOrAddComponent<CanvasGroup>().BlocksTouches = false;
            UpdateUI();
        });
    }

    protected override void OnOpen() => SoundManager.Instance?.PlayUI(Sounds.Open);

    private static void CloseWindow() => WindowUI.CloseWindow(WindowID.WindowID_EquipBuyInfo);

    private void UpdateUI()
    {
        if (Arguments?.itemone is not BlackItemOnectrl offer)
            return;
        cell?.SetCurrencyShow(false);
        cell?.Init(offer.mData, isSold: false, equipGuid: 0);
        var piece = new LocalSave.EquipOne { EquipID = offer.mData.ProductId, bNew = false };
        Text_SkillName.Text = piece.NameString;
        Text_Info.Text = piece.InfoString;
        InitButton(offer);
        InitAttribute(piece);
    }

    private void InitButton(BlackItemOnectrl offer)
    {
        mGoldTextCtrl.SetCurrencyType(Save.GetCurrencyID(offer.PriceType));
        mGoldTextCtrl.SetValue($"x{offer.Price}");
        mGoldTextCtrl.SetTextRed(Save.CurrencyData.ElementAtOrDefault(offer.PriceType) < offer.Price);
    }

    private void InitAttribute(LocalSave.EquipOne piece)
    {
        var rows = Tables.Equip_equip;
        var attributes = rows.GetEquipShowAttrs(piece, level: 1).Select(static attribute => attribute.ToString());
        Text_Attribute.Text = string.Join('\n', [.. attributes, .. rows.GetEquipShowAddAttributes(piece)]);
    }
}
