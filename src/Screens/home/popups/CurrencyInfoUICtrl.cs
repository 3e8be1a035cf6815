using Engine.Ui;
using Game.Save;
using Game.Services;
using Game.Ui;
using Mvc.Patterns;
using static Game.Ui.WindowID;

namespace Screens.Home;

/// <summary>Says what a currency is good for; or shows a title and attributes that another screen gives it.</summary>
public sealed partial class CurrencyInfoUICtrl : MediatorCtrlBase
{
    private const int Energy = 25;
    private const string Plain = "CharUI_Quality3";

    /// <summary>The events that give energy.</summary>
    private static readonly int[] energyEvents = [15, 16, 64];

    [View] private Canvas mCanvas = null!;
    [View] private Label mTitleText = null!, InfoText = null!, InfoText2 = null!, GotoText = null!;
    [View] private ButtonCtrl mCloseBtn = null!, mMaskCloseBtn = null!, GotoBtn = null!;
    [View] private Image IconImg = null!, InonBg = null!;

    private CurrencyInfoModuleProxy.Transfer? mTransfer;

    // LATER: the black shop of a battle sells currencies here

    public override void OnLanguageChange() => GotoText.Text = LanguageManager.Instance.GetLanguageByTID("前往");

    protected override void OnInit()
    {
        ClosePanelAction = mCloseBtn.onClick = mMaskCloseBtn.onClick = static () => WindowUI.CloseWindow(WindowID_CurrencyInfo);
        GotoBtn.onClick = Go;
    }

    protected override void OnOpen()
    {
        mTransfer = Facade.Instance.RetrieveProxy(CurrencyInfoModuleProxy.NAME)?.Data as CurrencyInfoModuleProxy.Transfer;
        mCanvas.OverrideSorting = mTransfer is { LayerNum: >= 1 };
        mCanvas.SortingOrder = mTransfer?.LayerNum ?? 0;
        if (mTransfer is { TitleStr.Length: > 0, AttrStr.Length: > 0 } given)
            ShowAttributes(given.TitleStr, given.AttrStr);
        else if (LocalSave.Instance.ShowCurrencyType is >= 0 and var type)
            ShowCurrency(type);
    }

    protected override void OnClose()
    {
        mTransfer?.closecallback?.Invoke();
        Facade.Instance.RemoveProxy(CurrencyInfoModuleProxy.NAME);
        mTransfer = null;
        LocalSave.Instance.ShowCurrencyType = -1;
    }

    private void ShowCurrency(int type)
    {
        InfoText2.Text = "";
        GotoBtn.SceneObject.SetActive(type == Energy);
        if (LocalModelManager.Instance.Currency_Info.GetBeanById(type) is not { } row)
            return;
        mTitleText.Text = LanguageManager.Instance.GetLanguageByTID($"货币名称{type}");
        InfoText.Text = LanguageManager.Instance.GetLanguageByTID($"货币描述{type}");
        SpriteManager.GetUICommon(row.Icon ?? "", IconImg);
        SpriteManager.GetCharUI($"CharUI_Quality{row.Quality}", InonBg);
    }

    private void ShowAttributes(string title, string attributes)
    {
        (mTitleText.Text, InfoText.Text, InfoText2.Text) = (title, "", attributes);
        SpriteManager.GetBattle("DaGongJiang37", IconImg);
        SpriteManager.GetCharUI(Plain, InonBg);
        GotoBtn.SceneObject.SetActive(false);
    }

    private static void Go()
    {
        if (LocalSave.Instance.ShowCurrencyType != Energy || !energyEvents.Any(LocalSave.Instance.IsCarnivalOpen))
            return;
        // LATER: QuestGotoProxy, which tells the window its page
        LocalSave.Instance.CloseAllWindow();
        WindowUI.ShowWindow(WindowID_BlessingUI);
    }
}
