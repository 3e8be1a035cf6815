namespace Screens.Equipment;

/// <summary>Shows a piece of equipment beside the one that is worn in its place.</summary>
[Window(WindowID.WindowID_EquipContrast, "MainUI/EquipNew/EquipContrastPanel", State = WindowState.Anywhere)]
public sealed partial class EquipContrastUICtrl : MediatorCtrlBase
{
    [View] private Canvas mCanvas = null!;
    [View] private ButtonCtrl mCloseBtn = null!;
    [View] private EquipInfoContentOne mWearEquip = null!, NowEquip = null!;

    // The cards write their own texts.
    public override void OnLanguageChange()
    {
    }

    protected override void OnInit() =>
        ClosePanelAction = mCloseBtn.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_EquipContrast);

    protected override void OnOpen()
    {
        if (EquipContrastProxy.Arguments is not { one: { } piece } transfer)
            return;
        SetLayer(mCanvas.SceneObject, transfer.LayerNum);
        NowEquip.InitRealData(transfer.ditem, transfer.IsBuyType);
        NowEquip.wearcallback = transfer.IsBuyType ? null : transfer.wearcallback;
        NowEquip.InitEquipData(piece, transfer.IsOtherPlayer);
        mWearEquip.InitEquipData(Save.Equipment().ItemAt(piece.Position), isOtherPlayer: false);
    }

    protected override void OnClose()
    {
        mWearEquip.OnClose();
        NowEquip.OnClose();
    }
}
