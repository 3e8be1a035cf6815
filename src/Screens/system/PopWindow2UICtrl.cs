using Mvc.Patterns;
using Screens.Shared;

namespace Screens.Systems;

/// <summary>A question that needs more than words: how many, or whether what it costs is there.</summary>
[Window(WindowID.WindowID_PopWindow2, "popwindowui02panel", State = WindowState.Anywhere)]
public sealed partial class PopWindow2UICtrl : MediatorCtrlBase
{
    [View] private SceneObject mCanvas = null!, StateObj1 = null!, StateObj2 = null!, StateObj3 = null!, RuleTipsParent = null!;
    [View] private RectTransform PanelRectTran = null!, SureParent = null!;
    [View] private Label TitleText = null!, DescText = null!, SureText = null!, RefuseText = null!, LongDescText = null!, RuleTipsText = null!;
    [View] private ButtonCtrl SureBtn = null!, RefuseBtn = null!, TipsBtn = null!, RuleTipsCloseBtn = null!;
    [View] private SceneObject GouXuanParent = null!, GouXuanCheckImg = null!;
    [View] private Button GouXuanBtn = null!;
    [View] private Label GouXuanText = null!;

    private PopWindow2Proxy.Transfer mTransfer = new();
    private Sheet rules = null!;

    private static SettingsStore Settings => Singletons.Get<SettingsStore>();

    private bool AsksNumber => mTransfer.PetItemID >= 0 || mTransfer.DecomposeID > 0;

    public override void OnLanguageChange()
    {
        (SureText.Text, RefuseText.Text) = (Text("确定"), Text("取消"));
        InputTipsText.Text = Text("输入数量");
    }

    protected override void OnInit()
    {
        SureBtn.onClick = Sure;
        ClosePanelAction = RefuseBtn.onClick = CloseWindow;
        rules = new(RuleTipsParent, RuleTipsCloseBtn);
        TipsBtn.onClick = () =>
        {
            rules.Open();
            RuleTipsText.Text = mTransfer.TipsDescStr;
        };
        ButtonAddClick(GouXuanBtn, () =>
        {
            Settings.Set(mTransfer.IngoreStr, Settings.GetInt(mTransfer.IngoreStr) == 0 ? 1 : 0);
            GouXuanCheckImg.SetActive(Settings.GetInt(mTransfer.IngoreStr) != 0);
        });
        InitNumber();
        InitCosts();
    }

    protected override void OnOpen()
    {
        mTransfer = PopWindow2Proxy.Given ?? new();
        SetLayer(mCanvas, mTransfer.LayerNum);
        PanelRectTran.LocalPosition = PanelRectTran.LocalPosition with { Z = mTransfer.PanelPosZ };
        (TitleText.Text, DescText.Text, LongDescText.Text) = (mTransfer.title, mTransfer.DescStr, mTransfer.LongDescStr);
        var showsCosts = !AsksNumber && (mTransfer.ForgeIndex >= 0 || mTransfer.NeedMatList.Count > 0);
        var isLong = !AsksNumber && !showsCosts && mTransfer.LongDescStr.Length > 0;
        StateObj1.SetActive(AsksNumber);
        StateObj2.SetActive(showsCosts);
        StateObj3.SetActive(isLong);
        DescText.SceneObject.SetActive(!isLong);
        SureBtn.SetEnable(true);
        if (AsksNumber)
            ShowNumber();
        else if (showsCosts)
            ShowCosts();
        RefuseBtn.SceneObject.SetActive(mTransfer.isShowCanel);
        SureParent.AnchoredPosition = SureParent.AnchoredPosition with { X = mTransfer.isShowCanel ? 150 : 0 };
        TipsBtn.SceneObject.SetActive(mTransfer.TipsDescStr.Length > 0);
        GouXuanParent.SetActive(mTransfer.IngoreStr.Length > 0);
        GouXuanCheckImg.SetActive(Settings.GetInt(mTransfer.IngoreStr) != 0);
        GouXuanText.Text = mTransfer.GouXuanTextStr;
    }

    protected override void OnClose()
    {
        rules.Close();
        Facade.Instance.RemoveProxy(PopWindow2Proxy.NAME);
    }

    private static void CloseWindow() => WindowUI.CloseWindow(WindowID.WindowID_PopWindow2);

    /// <summary>The window closes first, so that the answer may open it again.</summary>
    private void Sure()
    {
        var asked = mTransfer;
        var number = GetInputNum();
        CloseWindow();
        if (asked.PetItemID >= 0)
            BuyPieces(asked.PetItemID, number);
        else if (asked.ForgeIndex >= 0)
            RaiseFurnace(asked.ForgeIndex);
        else if (asked.OnClickCall2 is not null)
            asked.OnClickCall2(number);
        else
            asked.OnClickCall?.Invoke();
    }
}
