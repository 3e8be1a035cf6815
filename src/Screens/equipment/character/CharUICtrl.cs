using Game.App;
using Game.Battle;
using Screens.Home;

namespace Screens.Equipment;

/// <summary>The hero's page on the home screen: his equipment, his bag, and the levels of the places where equipment is worn.</summary>
public sealed partial class CharUICtrl : MediatorCtrlBase
{
    [View] private SceneObject window = null!, bagParent = null!, ShowCharModelParent = null!;
    [View] private ScrollRectBase mScrollRectBase = null!;
    [View] private CharUIHeroCtrl mHeroCtrl = null!;
    [View] private ButtonCtrl mDecomposeBtn = null!, mRoleInfoBtn = null!;
    [View] private Label mDecomposeText = null!, mRoleInfoText = null!;

    private MainUIScrollRectInsideCtrl? insideCtrl;

    /// <summary>Set while the page is shown.</summary>
    public bool IsOpen { get; private set; }

    public override void OnLanguageChange()
    {
        foreach (var (label, id) in new[]
        {
            (Role_Text, "角色"), (EquipBtn_Text, "强化"), (starUpBtn_Text, "时装"), (WingBtn_Text, "翅膀"),
            (YiChuBtn_Text, "衣橱"), (ForgeBtn_Text, "锻造"), (mDecomposeText, "分解"), (mRoleInfoText, "人物属性"),
            (Text_Combine, "升级"), (LevelUpText, "升级"), (StarUpText, "多余装备"),
            (AllEquipText, "全部"), (EquipText, "装备"), (MaterialText, "材料"), (ComstunText, "消耗品"),
            (EquipModelBtnText, "装备"), (FashionModelBtnText, "时装"), (YiChuModelBtnText, "衣橱"),
        })
            label.Text = Text(id);
        FashionTipsText.Text = Text("时装系统解锁提示", GameConfig.GetHeroModeStage());
        mSortCtrl.OnLanguageChange();
        tabs.Page?.OnLanguageChange();
        if (!IsOpen)
            return;
        UpdateAttribute();
        UpdateAllLevelUpCost();
        UpdateEquipsList();
    }

    protected override void OnSetArgs(object?[] args) =>
        mScrollRectBase.SceneObject.GetComponent<MainUIScrollRectInsideCtrl>()?.anotherScrollRect = args.FirstOrDefault() as ScrollRectBase;

    protected override void OnInit()
    {
        insideCtrl = mScrollRectBase.SceneObject.GetComponent<MainUIScrollRectInsideCtrl>();
        window.SetActive(false);
        mDecomposeBtn.onClick = static () => WindowUI.ShowWindow(WindowID.WindowID_EquipDecompose);
        mRoleInfoBtn.onClick = static () => WindowUI.ShowWindow(WindowID.WindowID_RoleInfo);
        Button_Combine.onClick = OnUpgrade;
        Button_GemCombine.onClick = OnAllUpgrade;
        InitTabs();
        InitModels();
        InitItems();
        InitWears();
    }

    protected override void OnOpen()
    {
        IsOpen = needsUpdate = Save.EquipCanClickUp = true;
        ((RectTransform)Transform).AnchoredPosition = new(0, -WindowUI.NotchHeight);
        filter = EquipPage.All;
        AllEquipToggle.IsOn = true;
        window.SetActive(true);
        Save.Equip_RemoveUpdateAction(UpdateAttribute);
        Save.Equip_AddUpdateAction(UpdateAttribute);
        ChangeState(UIState.eNormal, isForced: true);
        clickedCell = null;
        clickedItem = null;
        mScrollRectBase.VerticalPosition = 1;
        GameLogic.SetLight(show: true, isUI: true);
        tabs.Open(TakeTaskTab() ?? (int)pageState.Wear);
        RereshPanelRed();
    }

    protected override void OnClose()
    {
        IsOpen = false;
        needsUpdate = true;
        fashionTipSheet.Close();
        Tweens.After(HomePage.SlideSeconds, HideHero).InRealTime();
        Save.Equip_RemoveUpdateAction(UpdateAttribute);
        GameLogic.SetLight(show: false, isUI: false);
        effects.Stop();
        takingEffect.StopLoad();
        raisedPlaces.Clear();
        ClearRed();
        tabs.Leave(HomePage.SlideSeconds);
    }

    /// <summary>Takes the hero off the stump, unless the player has come back to him.</summary>
    private void HideHero()
    {
        if (!IsOpen && mHeroCtrl.Exists())
            mHeroCtrl.Show(false);
    }
}
