using Mvc.Patterns;
using Screens.Shared;

namespace Screens.Systems;

/// <summary>A question that also shows costs, asks for a number, or has a long text.</summary>
[Window(WindowID.WindowID_PopWindow2, "popwindowui02panel", State = WindowState.Anywhere)]
[Listens(NotifyConst.Get_Item_OnCall)] // the player may have gone to a shop for what was missing
public sealed partial class PopWindow2UICtrl : MediatorCtrlBase
{
    private const float SureXBesideRefuse = 150;

    [View] private SceneObject mCanvas = null!, StateObj1 = null!, StateObj2 = null!, StateObj3 = null!, RuleTipsParent = null!;
    [View] private RectTransform PanelRectTran = null!, SureParent = null!;
    [View] private Label TitleText = null!, DescText = null!, SureText = null!,
        RefuseText = null!, LongDescText = null!, RuleTipsText = null!;
    [View] private ButtonCtrl SureBtn = null!, RefuseBtn = null!, TipsBtn = null!, RuleTipsCloseBtn = null!;
    [View] private SceneObject GouXuanParent = null!, GouXuanCheckImg = null!;
    [View] private Button GouXuanBtn = null!;
    [View] private Label GouXuanText = null!;

    private PopWindow2Proxy.Transfer transfer = new();
    private Sheet ruleSheet = null!;

    private static SettingsStore Settings => Singletons.Get<SettingsStore>();

    /// <summary>A question may name its deed behind a bar, but the button of this window never does.</summary>
    private string Question => transfer.DescStr.Split('|')[0];

    private bool AsksNumber => transfer.PetItemID >= 0 || transfer.DecomposeID > 0;

    public override void OnLanguageChange()
    {
        SureText.Text = Text("确定");
        RefuseText.Text = Text("取消");
        InputTipsText.Text = Text("输入数量");
    }

    public override void OnHandleNotification(INotification notification)
    {
        if (bOpened && StateObj2.ActiveSelf)
            ShowCosts();
    }

    protected override void OnInit()
    {
        SureBtn.onClick = Confirm;
        ClosePanelAction = RefuseBtn.onClick = CloseWindow;
        ruleSheet = new(RuleTipsParent, RuleTipsCloseBtn);
        TipsBtn.onClick = () =>
        {
            ruleSheet.Open();
            RuleTipsText.Text = transfer.TipsDescStr;
        };
        ButtonAddClick(GouXuanBtn, () =>
        {
            Settings.Set(transfer.IngoreStr, Settings.GetInt(transfer.IngoreStr) == 0 ? 1 : 0);
            GouXuanCheckImg.SetActive(Settings.GetInt(transfer.IngoreStr) != 0);
        });
        InitNumber();
        InitCosts();
    }

    protected override void OnOpen()
    {
        transfer = PopWindow2Proxy.Arguments ?? new();
        SetLayer(mCanvas, transfer.LayerNum);
        PanelRectTran.LocalPosition = PanelRectTran.LocalPosition with { Z = transfer.PanelPosZ };
        TitleText.Text = transfer.title;
        LongDescText.Text = transfer.LongDescStr;
        var showsCosts = !AsksNumber && (transfer.ForgeIndex >= 0 || transfer.NeedMatList.Count > 0);
        var isLong = !AsksNumber && !showsCosts && transfer.LongDescStr.Length > 0;
        StateObj1.SetActive(AsksNumber);
        StateObj2.SetActive(showsCosts);
        StateObj3.SetActive(isLong);
        DescText.SceneObject.SetActive(!isLong);
        DescText.Text = Question;
        SureBtn.SetEnable(true);
        if (AsksNumber)
            ShowNumber();
        else if (showsCosts)
            ShowCosts();
        RefuseBtn.SceneObject.SetActive(transfer.isShowCanel);
        SureParent.AnchoredPosition = SureParent.AnchoredPosition with { X = transfer.isShowCanel ? SureXBesideRefuse : 0 };
        TipsBtn.SceneObject.SetActive(transfer.TipsDescStr.Length > 0);
        GouXuanParent.SetActive(transfer.IngoreStr.Length > 0);
        GouXuanCheckImg.SetActive(Settings.GetInt(transfer.IngoreStr) != 0);
        GouXuanText.Text = transfer.GouXuanTextStr;
    }

    protected override void OnClose()
    {
        ruleSheet.Close();
        Facade.Instance.RemoveProxy(PopWindow2Proxy.NAME);
    }

    private static void CloseWindow() => WindowUI.CloseWindow(WindowID.WindowID_PopWindow2);

    /// <summary>Does what the player has agreed to. The window closes first, so that it can be opened again by that.</summary>
    private void Confirm()
    {
        var asked = transfer;
        var count = GetInputNum();
        CloseWindow();
        if (asked.PetItemID >= 0)
            BuyPieces(asked.PetItemID, count);
        else if (asked.ForgeIndex >= 0)
            RaiseFurnace(asked.ForgeIndex);
        else if (asked.OnClickCall2 is not null)
            asked.OnClickCall2(count);
        else
            asked.OnClickCall?.Invoke();
    }
}
