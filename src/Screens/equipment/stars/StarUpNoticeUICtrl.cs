using Mvc.Patterns;
using Screens.Shared;

namespace Screens.Equipment;

/// <summary>A promotion loses the open sockets, unless the player pays for them.</summary>
[Window(WindowID.WindowID_StarUpNotice, "MainUI/StarUp/StarUpNoticePanel")]
public sealed partial class StarUpNoticeUICtrl : MediatorCtrlBase
{
    [View] private Label TitleText = null!, DescText = null!, SureText = null!, CancelText = null!;
    [View] private ButtonCtrl CloseBtn = null!, SureBtn = null!, CancelBttn = null!;
    [View] private SocketRow GemSoltParent = null!;
    [View] private SceneObject mCostTran = null!;

    private PropCells cells = null!;
    private StarUpNoticeProxy.Transfer mTransfer = new();

    private List<LocalSave.RewardData> mCostItemList =>
        Tables.EquipStarUp.GetBeanById(mTransfer.SelectEquip?.data?.StarUpID ?? -1)?.PayProtectSlot.Costs() ?? [];

    public override void OnLanguageChange()
    {
        TitleText.Text = Text("装备保孔标题");
        DescText.Text = Text("装备升阶付费保孔描述");
        SureText.Text = Text("付费保孔");
        CancelText.Text = Text("不保孔");
    }

    protected override void OnInit()
    {
        cells = new(mCostTran);
        ClosePanelAction = CloseBtn.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_StarUpNotice);
        CancelBttn.onClick = () => mTransfer.OnCallBack?.Invoke(true);
        SureBtn.onClick = () =>
        {
            if (mCostItemList.TrueForAll(Save.IsCovered))
                mTransfer.OnCallBack?.Invoke(false);
            else
                ShopWay.AskRecharge(question: "当前珍珠不足，是否前往充值？");
        };
    }

    protected override void OnOpen()
    {
        mTransfer = StarUpNoticeProxy.Given ?? new();
        if (mTransfer.SelectEquip is { } equip)
            GemSoltParent.Show(equip);
        cells.Show(mCostItemList, showhave: true);
    }

    protected override void OnClose() => Facade.Instance.RemoveProxy(StarUpNoticeProxy.NAME);
}
