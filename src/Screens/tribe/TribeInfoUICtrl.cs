using Game.App;
using Game.Battle;
using Mvc.Patterns;
using Screens.Equipment;
using Screens.Pets;
using Screens.Shared;
using static Game.App.NotifyConst;

namespace Screens.Tribe;

/// <summary>One building of the tribe, with a tab for each thing that it offers.</summary>
[Window(WindowID.WindowID_TribeInfo, "MainUI/Tribe/TribeInfo", Layer = eFront, Name = "TribeInfoModuleMediator")]
[Listens(Build_GetReward_OnCall, Build_LevelUp_OnCall, Build_Complete_OnCall, Reset_Talent_OnCall, Add_Talent_Point_OnCall,
    Baby_Combat_OnCall, Baby_UnLock_OnCall, Baby_Level_OnCall, Baby_TalentUnLock_Update, Get_Item_OnCall, Money_Add_OnCall,
    Baby_UnLockSolt_OnCall, Update_Equip_Level_Info, Equip_StarUp_CallBack, Update_Equip_Star_Info, Forge_Start_OnCall,
    Forge_UpdateSlot_OnCall, Forge_UpdatePlan_OnCall, Forge_CollectMyPlan_OnCall, OnLine_RanPlayGet, Get_SeasonReward_OnCall,
    Get_SeasonRefresh_OnCall, Tribe_RedNode_Update_OnCall, Use_ItemBox_OnCall, Change_ZhouMu_OnCall, ShouLie_GetReward_OnCall,
    CurrencyNum_Change_OnCall, Quick_Raid_OnCall, On_BabyWakeLevelUpdate_OnCall, On_BabyWakeStageUpdate_OnCall, On_BabyDuiHuan_OnCall,
    On_Festival_DuiHuan_OnCall, Equip_Decompose_OnCall, On_Baby_SoulSkill_Update_OnCall, On_Baby_Achieve_Update_OnCall,
    On_QuestGoto_OnCall, On_WearEquip_OnCall, OnReset_Daily_OnCall)]
public sealed partial class TribeInfoUICtrl : MediatorCtrlBase, IApplicationEvents
{
    private const CHILD_TYPE NoTab = (CHILD_TYPE)(-1);
    private const int StoreTab = 0, WorksTab = 1; // what the player has come for
    private const float TopY = -10;

    public enum CHILD_TYPE
    {
        Role = 0,
        LevelUp = 1,
        StarUp = 2,
        Gem = 3,
        Battle = 4,
        All = 5,
        Build = 6,
    }

    /// <summary>The tabs in the order in which tasks number them.</summary>
    private static readonly CHILD_TYPE[] taskTabs =
    [
        CHILD_TYPE.Role, CHILD_TYPE.LevelUp, CHILD_TYPE.StarUp, CHILD_TYPE.Battle, CHILD_TYPE.Gem, CHILD_TYPE.All,
        CHILD_TYPE.Build,
    ];

    /// <summary>The names of the main tab, building by building from the hunting ground on.</summary>
    private static readonly string[] mainTabNames = ["狩猎", "宠物", "天赋", "锻造", "赛季"];

    [View] private ButtonCtrl Close_Btn = null!;
    [View] private Toggle Role_Btn = null!, Equip_Btn = null!, Star_Btn = null!,
        Gem_Btn = null!, Battle_Btn = null!, All_Btn = null!, Build_Btn = null!;
    [View] private Label Role_Text = null!, EquipBtn_Text = null!, StarBtn_Text = null!,
        GemBtn_Text = null!, BattleBtn_Text = null!, AllBtn_Text = null!, BuildBtn_Text = null!;
    [View] private RectTransform rectOffset = null!;
    [View] private SceneObject mViewParent = null!, mBuildParent = null!, mBattleParent = null!, mPetParent = null!, Sky = null!;

    private TabHub hub = null!;
    private TribeWindowProxy.Transfer? transfer;
    private int buildType;

    /// <summary>Closes the window, and calls back whoever has opened it.</summary>
    public void CloseWindow()
    {
        transfer?.callback?.Invoke();
        GameLogic.Hold.Guide.TryGuideWordAgain();
        WindowUI.CloseWindow(WindowID.WindowID_TribeInfo);
    }

    /// <summary>Sets the top of the pages, which is lower on screens with a notch.</summary>
    public void OnNotchScreen() =>
        rectOffset.OffsetMax = new(0, TopY * GameLogic.HeightScale - WindowUI.NotchHeight);

    /// <summary>Closes the window if the player came only to begin a level.</summary>
    public void TryCloseWindow()
    {
        if (transfer?.mTabIndex == WorksTab)
            CloseWindow();
    }

    /// <summary>Turns to the page with the line-up of the pets.</summary>
    [ForScripts]
    public void CreateBabyBattlePanel() => hub.Select((int)CHILD_TYPE.Role);

    public void OnApplicationQuit()
    {
        if (bOpened)
            ClearGuide();
    }

    public override void OnLanguageChange()
    {
        Role_Text.Text = Text("角色");
        EquipBtn_Text.Text = Text("强化");
        BuildBtn_Text.Text = Text("建造");
        StarBtn_Text.Text = Text("魂技");
        GemBtn_Text.Text = Text(buildType == Building.PetHouse ? "兑换" : "宝石");
        AllBtn_Text.Text = Text(buildType == Building.HuntingGround ? "快速狩猎" : "总览");
        BattleBtn_Text.Text = buildType is >= Building.HuntingGround and <= Building.HeroTower
            ? Text(mainTabNames[buildType - Building.HuntingGround])
            : "";
    }

    public override void OnHandleNotification(INotification notification)
    {
        if (notification.Name == On_QuestGoto_OnCall)
            OnOpen();
        else
            hub.HandleNotification(notification);
        hub.ShowBadges();
    }

    protected override void OnInit()
    {
        ClosePanelAction = Close_Btn.onClick = CloseWindow;
        Toggle[] buttons = [Role_Btn, Equip_Btn, Star_Btn, Gem_Btn, Battle_Btn, All_Btn, Build_Btn];
        hub = new([.. buttons.Select((button, index) => TabOf(button, (CHILD_TYPE)index))])
        {
            // The sky would hide the hunters.
            Changed = tab => Sky.SetActive(buildType != Building.HuntingGround || tab != (int)CHILD_TYPE.Battle),
        };
    }

    private Tab TabOf(Toggle button, CHILD_TYPE tab) =>
        new((int)tab, button, () => PageOf(tab), () => !IsPetTrade(tab) || PetPages.CheckTradesOpen())
        {
            IsDue = () => IsDue(tab),
            IsLocked = () => IsPetTrade(tab) && PetPages.AreTradesLocked,
            HasButton = tab is not (CHILD_TYPE.Role or CHILD_TYPE.LevelUp),
        };

    private bool IsPetTrade(CHILD_TYPE tab) => tab == CHILD_TYPE.Gem && buildType == Building.PetHouse;

    protected override void OnOpen()
    {
        OnNotchScreen();
        transfer = TribeWindowProxy.Arguments;
        buildType = transfer?.mBuildType ?? 0;
        hub.Open((int)FirstTab());
        Notice.Send(Update_TribePage_OnCall, body: false);
    }

    /// <summary>The tab to which a task leads, or that for which the player has come.</summary>
    private CHILD_TYPE FirstTab()
    {
        if (QuestGotoProxy.Arguments is { ChildIndex: >= 0 } quest)
            return quest.ChildIndex < taskTabs.Length ? taskTabs[quest.ChildIndex] : NoTab;
        return transfer?.mTabIndex switch
        {
            WorksTab => CHILD_TYPE.Build,
            StoreTab => CHILD_TYPE.All,
            _ => CHILD_TYPE.Battle,
        };
    }

    protected override void OnClose()
    {
        hub.Leave();
        ClearGuide();
        Notice.Send(Update_TribePage_OnCall, body: true);
        transfer = null;
        Facade.Instance.RemoveProxy(TribeWindowProxy.NAME);
        Facade.Instance.RemoveProxy(QuestGotoProxy.NAME);
    }

    /// <summary>If the player has not had his lesson at the altar yet, lets the guide lead him there again.</summary>
    private static void ClearGuide()
    {
        if (GameLogic.Hold.Guide.mCard.GetCanStartGuide())
            Save.SetOpenBuild(Building.TalentAltar, false);
    }

    private bool IsDue(CHILD_TYPE tab) => (buildType, tab) switch
    {
        (Building.HuntingGround, CHILD_TYPE.All) => Save.Hunters.HasFreeHunt(),
        (Building.HuntingGround, CHILD_TYPE.Battle) => Save.Hunters.ShouldCollect(forWindow: true),
        (Building.PetHouse, CHILD_TYPE.Battle) => Save.PetCare.HasPetNews(),
        (Building.PetHouse, CHILD_TYPE.StarUp) => Save.PetCare.CanUnlockSoulSkill(),
        (Building.TalentAltar, CHILD_TYPE.Battle) => Save.Village.CanRaiseTalent(),
        (Building.Forge, CHILD_TYPE.Gem) => Save.Upgrades.CanCombineGems(gemKind: 0),
        (Building.Forge, CHILD_TYPE.Battle) => Save.Furnaces.CanWork(),
        (Building.HeroTower, CHILD_TYPE.Battle) => Save.Badges.HasNewHeroJourney(),
        _ => false,
    };

    private TabPage? PageOf(CHILD_TYPE tab) => tab switch
    {
        CHILD_TYPE.Role when buildType == Building.PetHouse => new(TribeBabyBattleCtrl.View, mViewParent),
        CHILD_TYPE.LevelUp when buildType == Building.PetHouse => new(TribeBabyCtrl.View, mViewParent),
        CHILD_TYPE.Role or CHILD_TYPE.LevelUp =>
            new(TribeCharCtrl.View, mViewParent, page => ((TribeCharCtrl)page).mPageIndex = (TribeCharCtrl.pageState)tab),
        CHILD_TYPE.Battle when buildType == Building.HuntingGround => new("MainUI/Tribe/TribeBattlepanel", mBattleParent,
            page => ((TribeBattleCtrl)page).OnCloseAction = () => hub.Select((int)CHILD_TYPE.All)),
        CHILD_TYPE.All when buildType == Building.HuntingGround => new("MainUI/Tribe/TribeViewpanel3", mViewParent),
        // The hunting ground has this tab only when the window was opened to raise it.
        CHILD_TYPE.Build when buildType == Building.HuntingGround && transfer?.mTabIndex != WorksTab => null,
        CHILD_TYPE.All or CHILD_TYPE.Build when buildType == Building.HeroTower => null,
        CHILD_TYPE.All => BuildingPanel.StoreTabPage(buildType, mViewParent),
        CHILD_TYPE.Build => BuildingPanel.WorksTabPage(buildType, mBuildParent, TryCloseWindow),
        CHILD_TYPE.Battle when buildType == Building.PetHouse => PetPages.PetsPage(mPetParent),
        CHILD_TYPE.StarUp when buildType == Building.PetHouse => PetPages.SoulsPage(mViewParent),
        CHILD_TYPE.Gem when buildType == Building.PetHouse => PetPages.TradesPage(mViewParent),
        CHILD_TYPE.Battle when buildType == Building.TalentAltar => new(TribeCardCtrl.View, mViewParent),
        CHILD_TYPE.Battle when buildType == Building.HeroTower => new("MainUI/Tribe/AdventureSeason", mBattleParent),
        CHILD_TYPE.Battle when buildType == Building.Forge => new("MainUI/SoltParentNew", mViewParent),
        CHILD_TYPE.Gem when buildType == Building.Forge => new("gemcomuipanel", mViewParent),
        _ => null,
    };
}
