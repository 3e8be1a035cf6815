using Game.App;
using Screens.Shared;
using Screens.Tribe;

namespace Screens.Equipment;

/// <summary>The tabs of the page with their red marks, and the choice of the outfit in which the hero is shown.</summary>
public sealed partial class CharUICtrl
{
    [View]
    private Toggle Role_Btn = null!, Equip_Btn = null!, starUp_Btn = null!, Wing_Btn = null!,
        YiChu_Btn = null!, Forge_Btn = null!, Gem_Btn = null!, All_Btn = null!, Build_Btn = null!;
    [View]
    private Label Role_Text = null!, EquipBtn_Text = null!, starUpBtn_Text = null!, WingBtn_Text = null!,
        YiChuBtn_Text = null!, ForgeBtn_Text = null!, LevelUpText = null!, StarUpText = null!;
    [View] private List<RedNodeCtrl> mRedsList = null!;
    [View] private RedNodeCtrl WingBtnRed = null!, YiChuBtnRed = null!;
    [View]
    private SceneObject mFashionparent = null!, mWingparent = null!, mYiChuparent = null!,
        mForgeparent = null!, mGemparent = null!, AllParent = null!, BuildParent = null!;
    [View] private SceneObject FashionTipsObj = null!;
    [View] private Label FashionTipsText = null!;
    [View] private ButtonCtrl FashionTipsClose = null!;
    [View] private Toggle LevelUpToggle = null!, StarUpToggle = null!;
    [View] private SceneObject PlaceTabs = null!, mStarparent = null!;
    [View] private Toggle EquipModelBtn = null!, FashionModelBtn = null!, YiChuModelBtn = null!;
    [View] private Label EquipModelBtnText = null!, FashionModelBtnText = null!, YiChuModelBtnText = null!;

    /// <summary>The tabs of the page.</summary>
    private TabHub tabs = null!;

    /// <summary>The two tabs within the tab of places: for their levels, and for their stars.</summary>
    private TabHub placeTabs = null!;

    private Sheet fashionTipSheet = null!;

    /// <summary>The open tab as a <see cref="pageState"/>; -1 while the page is closed.</summary>
    private int PageIndex => tabs.Current == (int)pageState.LevelUp ? placeTabs.Current : tabs.Current;

    private (Toggle, CharModelType)[] ModelToggles =>
        [(EquipModelBtn, CharModelType.Equip), (FashionModelBtn, CharModelType.Fashion), (YiChuModelBtn, CharModelType.YiChu)];

    private bool IsPlaceTab => PageIndex is (int)pageState.LevelUp or (int)pageState.StarUp;

    public enum pageState
    {
        Wear = 0,
        LevelUp = 1,
        Fashion = 2,
        StarUp = 3,
        Wing = 4,
        YiChu = 5,
        Forge = 6,
        Store = 7,
        Works = 8,
        Gem = 9,
    }

    /// <summary>Which outfit the hero is shown in.</summary>
    public enum CharModelType
    {
        Fashion = 0,
        Equip = 1,
        YiChu = 2,
    }

    /// <summary>Opens the page where gems are merged, which the forge on the island has too.</summary>
    public void openGemParent() => tabs.Select((int)pageState.Gem);

    /// <summary>Opens the page with what the forge has made, which the forge on the island has too.</summary>
    public void openAllParent() => tabs.Select((int)pageState.Store);

    /// <summary>Opens the page that raises the forge.</summary>
    public void openBuildParent() => tabs.Select((int)pageState.Works);

    /// <summary>Shows the marks of all tabs.</summary>
    public void RereshPanelRed()
    {
        ClearRed();
        SetBadge(0, Save.Badges.HasGearNews());
        SetBadge(1, Save.Equip_GetCanUpCount() > 0);
        SetBadge(2, Save.Wardrobe.HasOutfitNews());
        UpdateRedNode(WingBtnRed, Save.Wardrobe.CanGetAnyWing(), RedNodeType.eWarning);
        UpdateRedNode(YiChuBtnRed, Save.Wardrobe.CanGetAnyClothes(), RedNodeType.eWarning);
        ShowNextStep();
    }

    public void SetRedNodeType(int index, RedNodeType type) => mRedsList.ElementAtOrDefault(index)?.SetType(type);

    public void SetRedCount(int index, int count) => mRedsList.ElementAtOrDefault(index)?.Value = count;

    public void ClearRed()
    {
        foreach (var red in mRedsList)
            red.Value = 0;
    }

    /// <summary>Shows the hero in his current outfit, and the buttons for others.</summary>
    public void UpdateHero()
    {
        if (!mHeroCtrl.SceneObject.ActiveInHierarchy)
            return; // another tab is open: he is shown when the player comes back
        needsUpdate = false;
        mHeroCtrl.InitWeapon(Save.Equipment().WeaponModel, Save.Equipment().WeaponKind);
        mHeroCtrl.InitCloth(Save.Wardrobe.ModelOf(isOther: false), wingID: -1, isOther: false);
        mHeroCtrl.Show(true);
        var hasFashion = Save.RunData.FashionBox.UseFashionID is not (1 or -1);
        var hasWardrobe = Save.RunData.Head.UseWardrobeID != ushort.MaxValue;
        FashionModelBtn.SceneObject.SetActive(hasFashion);
        YiChuModelBtn.SceneObject.SetActive(hasWardrobe);
        ShowCharModelParent.SetActive(hasFashion || hasWardrobe);
        foreach (var (toggle, type) in ModelToggles)
            toggle.SetQuietly(Save.CustomData[PlayerSlot.ShownLook] == (int)type);
    }

    private void InitTabs()
    {
        tabs = new(
            new((int)pageState.Wear, Role_Btn, () => new(View: null, bagParent)),
            new((int)pageState.LevelUp, Equip_Btn, () => new(View: null, bagParent)),
            new((int)pageState.Fashion, starUp_Btn, OutfitTab, CheckFashionOpen) { IsLocked = static () => !Save.Village.HasHeroRoad() },
            new((int)pageState.Wing, Wing_Btn, () => Save.Wardrobe.AreLooksOpen ? LooksTab("ChiBangPanel", mWingparent) : null),
            new((int)pageState.YiChu, YiChu_Btn, () => HasWardrobe() ? LooksTab("FashionYiChuPanel", mYiChuparent) : null)
            {
                IsLocked = static () => !Save.Wardrobe.HasUseForClothes,
            },
            new((int)pageState.Forge, Forge_Btn, () => ForgeUICtrl.HasFurnace ? FurnaceTab() : null),
            new((int)pageState.Gem, Gem_Btn, () => new("gemcomuipanel", mGemparent)) { HasButton = false },
            new((int)pageState.Store, All_Btn, () => BuildingPanel.StoreTabPage(Building.Forge, AllParent)) { HasButton = false },
            new((int)pageState.Works, Build_Btn, () => BuildingPanel.WorksTabPage(Building.Forge, BuildParent)) { HasButton = false })
        {
            Changed = ShowPage,
        };
        placeTabs = new(
            new((int)pageState.LevelUp, LevelUpToggle, () => new(View: null, LevelUpParent)),
            new((int)pageState.StarUp, StarUpToggle, StarTab))
        {
            Changed = OpenEquipParent,
        };
        fashionTipSheet = new(FashionTipsObj, FashionTipsClose);

        TabPage OutfitTab() => new("MainUI/Fashion/FashionPanel", mFashionparent, page => ((FashionCtrl)page).OpenInfoCall = AllowSwipe);

        TabPage LooksTab(string view, SceneObject holder) =>
            new("MainUI/Fashion/" + view, holder, page => ((LooksPanel)page).OpenInfoCall = AllowSwipe);

        TabPage FurnaceTab() => new("MainUI/forgepanel", mForgeparent,
            page => ((ForgeUICtrl)page).SetPageButtons(openAllParent, openBuildParent, openGemParent));

        TabPage StarTab() => new("equipstarupuipanel", mStarparent, page => OpenStars((EquipStarUpUICtrl)page));
    }

    private static bool HasWardrobe() => GameConfig.GetValue<int>(Tuning.HasWardrobe) == 1;

    /// <summary>Takes the tab to which a task has led the player, so that it opens only once; null for none.</summary>
    private static int? TakeTaskTab()
    {
        var tab = QuestGotoProxy.Arguments?.ChildIndex;
        Mvc.Patterns.Facade.Instance.RemoveProxy(QuestGotoProxy.NAME);
        return tab;
    }

    /// <summary>Shows the stars of the chosen place.</summary>
    private void OpenStars(EquipStarUpUICtrl stars)
    {
        stars.onClickCall = UpdateUpShow;
        stars.SetIndex(chosenSlot);
    }

    /// <summary>Whether outfits are open, which come with the hero road. If they are not, a tip tells the player.</summary>
    private bool CheckFashionOpen()
    {
        if (!Save.Village.HasHeroRoad())
            fashionTipSheet.Open();
        return Save.Village.HasHeroRoad();
    }

    /// <summary>Sets whether swiping turns the pages of the home screen. A panel that is swiped itself switches that off.</summary>
    private void AllowSwipe(bool isAllowed) => insideCtrl?.anotherScrollRect?.Horizontal = isAllowed;

    private void ShowPage(int page)
    {
        placeTabs.Close();
        if (page == (int)pageState.LevelUp)
            placeTabs.Open(page);
        else if (page == (int)pageState.Wear)
        {
            OpenEquipParent(page);
            MarkThingsSeen();
        }

        if (page is (int)pageState.Wear or (int)pageState.LevelUp)
            return;

        ShowNextStep();
        // The hero may wear other clothes when this tab opens again.
        needsUpdate = true;
        mHeroCtrl.Show(false);
    }

    private void InitModels()
    {
        foreach (var (toggle, type) in ModelToggles)
            ToggleAddOnValueChange(toggle, isOn =>
            {
                if (!isOn || Save.CustomData[PlayerSlot.ShownLook] == (int)type)
                    return;
                Save.SetCustomData(PlayerSlot.ShownLook, (int)type);
                UpdateHero();
            });
    }

    private void OpenEquipParent(int index)
    {
        UpdateAttribute();
        mDecomposeBtn.SceneObject.SetActive(!IsPlaceTab);
        mRoleInfoBtn.SceneObject.SetActive(!IsPlaceTab);
        mSortCtrl.SceneObject.SetActive(!IsPlaceTab);
        PlaceTabs.SetActive(IsPlaceTab && Save.Upgrades.CanFeedPlaces);
        chosenSlot = IsPlaceTab ? Math.Max(0, mEquipBGList.FindIndex(static slot => slot.GetIsWear())) : -1;
        UpdateEquipsList();
        foreach (var slot in mEquipBGList)
        {
            slot.UpdateBGShow(PageIndex);
            slot.UpdateEffectShow(slot.index == chosenSlot);
        }

        UpdateUpShow();
        UpdateSuitAttribute();
        effects.Stop();
    }

    private void SetBadge(int index, bool isShown)
    {
        SetRedNodeType(index, RedNodeType.eWarning);
        SetRedCount(index, isShown ? 1 : 0);
    }
}
