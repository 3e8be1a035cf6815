using Game.App;
using Game.Battle;
using Mvc.Interfaces;
using static Game.App.NotifyConst;

namespace Screens.Home;

/// <summary>The page of the tribe: its island, which the finger moves sideways, with a spot for each building.</summary>
public sealed partial class MainUIPageTribeCtrl : MediatorCtrlBase
{
    /// <summary>How far the island moves to the side to show what stands there: buttons lie over its ends.</summary>
    private const float MostShift = 340;

    /// <summary>How far from the middle a building still shows when the island has not been moved.</summary>
    private const float SightRange = 300;

    /// <summary>Seconds in which the pages slide away: so long the map stays in sight.</summary>
    private const float SlideSeconds = 0.6f;

    private const int CachedIcons = 20;

    private static readonly int[] sceneryEffects = [10008017, 10008018, 10008019];

    private readonly List<TribeItemCtrl> tribeItemList = [];

    [View] private RectTransform window = null!, ItemParent = null!;
    [View] private TribeItemCtrl tribeItem = null!;
    [View] private Transform tribeParents = null!;
    [View] private List<Transform> effectParents = null!;
    [View] private JourneyMenu mJourneys = null!;
    [View] private HeroCopyOne mHeroCopyOne = null!, mGodsPlaceOne = null!;

    private Sequence? hideDelay;
    private long cachedPlayer;

    /// <summary>Brings a building into the middle, or as near to it as the island goes.</summary>
    public void UpdateScroll(int type) => ResetPos(Math.Clamp(-OffsetOf(type), -MostShift, MostShift));

    public void ResetPos(float x) => ItemParent.AnchoredPosition = ItemParent.AnchoredPosition with { X = x };

    public override void OnHandleNotification(INotification notification)
    {
        switch (notification.Name)
        {
            case Tribe_RedNode_Update_OnCall or Get_SeasonRefresh_OnCall or GodMusic_Update_OnCall
                or On_Music_GetBigReward_OnCall or PUB_LANGUAGE_UPDATE or MainUI.MainUI_UpdatePage:
                UpdateTribeItem(notification);
                break;
            case Update_Guide_Tribe when Celebrations.ShowNext():
                break; // what is taught waits
            case Build_GetReward_OnCall or Build_LevelUp_OnCall or Build_QuickLevelUp_OnCall
                or Build_Complete_OnCall or Update_Guide_Tribe or MainUI.MainUI_UpdateExp:
                UpdateTribeItem(notification);
                OnFree();
                break;
            case OnChange_BuildType_OnCall when notification.Body is int type:
                UpdateScroll(type);
                break;
            case Update_TribePage_OnCall when notification.Body is bool isShown:
                LeaveHouse();
                window.SceneObject.SetActive(isShown);
                break;
            case On_OnCarnivalStatusList_OnCall when bOpened:
                OnOpen();
                break;
            case Reload_DiscountGift_OnCall:
                Reload(notification);
                break;
            case Clean_ForwardGiftTimer_OnCall:
                StopOffers();
                break;
        }

        house?.HandleNotification(notification);
        // Almost anything may open or close a way, or light its badge.
        if (bOpened)
            refreshSoon.Arm();
    }

    public override void OnLanguageChange()
    {
        FunctionText.Text = Text("功能");
        mHeroCopyOne.OnLanguageChange();
        mGodsPlaceOne.OnLanguageChange();
        house?.OnLanguageChange();
        foreach (var item in tribeItemList)
            item.OnLanguageChange();
        if (bOpened)
            Refresh();
    }

    /// <summary>Hides the tips of all buildings: two at once would lie across each other.</summary>
    public void HideTips() => tribeItemList.ForEach(static item => item.HideTip());

    /// <summary>Lets the next new building say what it is for, when the player looks at the map and nothing else speaks.</summary>
    public void TellPurposes()
    {
        var isQuiet = !Save.IsGuideNow && !LocalSave.IsGuideTalking && !tribeItemList.Exists(static item => item.HasTip);
        if (bOpened && isQuiet && WindowUI.mAllList is [WindowID.WindowID_Main])
            tribeItemList.Find(static item => item.NeedsIntroduction)?.ShowPurpose();
    }

    protected override void OnInit()
    {
        Singletons.Set(this);
        tribeItem.SceneObject.SetActive(false);
        window.SceneObject.SetActive(false);
        InitEffect();
        InitScenery();
        InitButtons();
        mHeroCopyOne.SetBuildType(Building.HeroTower);
        mHeroCopyOne.Init();
        mGodsPlaceOne.SetBuildType(Building.Realm);
        mGodsPlaceOne.Init();
    }

    protected override void OnOpen()
    {
        hideDelay?.Kill();
        window.SceneObject.SetActive(house is null);
        if (!WindowUI.IsWindowOpened(WindowID.WindowID_Guide))
            ResetPos(0);
        InitTribeItem();
        UpdateTribeItem(null);
        foreach (var item in tribeItemList)
            item.UpdateBuildGuide(goNext: true);
        if (!Save.IsGuideNow)
            ScrollToFreeSite();
        OnFree();
        Save.OpenChargeResetTipsPanel();
        mayShowOffers = true;
        FoldMenu();
        mJourneys.Close();
        Refresh();
        WaitingOffers.Instance.ShowNext();
        CacheEquipItems(CachedIcons);
        Notice.Send(On_Clean_LoginSeq_OnCall);
    }

    protected override void OnClose()
    {
        CloseNewFunction(); // it comes again, over the map of which it speaks
        LeaveHouse();
        hideDelay?.Kill();
        hideDelay = Tweens.New().RealTime().Wait(SlideSeconds).Call(() =>
        {
            if (window.Exists())
                window.SceneObject.SetActive(false);
        });
        foreach (var item in tribeItemList)
            item.onClose();
        StopButtons();
        mJourneys.CleanZhouMuItem();
    }

    /// <summary>Moves the island to a building that can be begun, when none of those is in sight.</summary>
    private void ScrollToFreeSite()
    {
        var freeSites = tribeItemList.FindAll(static item => item.IsFree);
        if (freeSites.Count > 0 && !freeSites.Exists(item => MathF.Abs(OffsetOf(item.mBuildType)) < SightRange))
            UpdateScroll(freeSites[0].mBuildType);
    }

    /// <summary>How far a building stands from the middle of the island.</summary>
    private float OffsetOf(int type) => (tribeParents.SceneObject.Find($"{type}")?.Transform as RectTransform)?.AnchoredPosition.X ?? 0;

    /// <summary>Starts the effects that always play on the island.</summary>
    private void InitEffect()
    {
        foreach (var (index, parent) in effectParents.Index())
            new EffectLoader().PlayUIEffect(sceneryEffects[index % sceneryEffects.Length], parent);
    }

    /// <summary>Makes the spots, once; each anchor has the number of its building for a name.</summary>
    private void InitTribeItem()
    {
        foreach (var item in tribeItemList)
            item.UpdateTribeEffect();
        if (tribeItemList.Count > 0)
            return;
        for (var i = 0; i < tribeParents.ChildCount; i++)
        {
            var anchor = tribeParents.GetChild(i);
            var item = tribeItem.SceneObject.Copy(anchor.SceneObject);
            GameTools.SetParentNormal(item, anchor);
            item.SetActive(true);
            var spot = item.GetComponent<TribeItemCtrl>()!;
            spot.Init(anchor.SceneObject.Name, this);
            tribeItemList.Add(spot);
        }
    }

    private void UpdateTribeItem(INotification? notification)
    {
        Notice.Send(MainUI.MainUI_TribeRedCountUpdate);
        foreach (var item in tribeItemList)
            if (notification is null)
                item.UpdateItem(null);
            else
                item.OnHandleNotification(notification);
    }

    /// <summary>Loads the pictures of the first things in the bag, once for each player, before he looks into it.</summary>
    private void CacheEquipItems(int count)
    {
        if (Save.CharGUID == cachedPlayer)
            return;
        cachedPlayer = Save.CharGUID;
        foreach (var item in GetEquipItems().Take(count))
            SpriteManager.GetEquip(item.EquipIcon, null);
    }

    private static IEnumerable<Equip_equip> GetEquipItems() => Save.GetProps((int)EquipType.eEquip, havewear: false)
        .Select(static item => Tables.Equip_equip.GetBeanById((int)item.ItemID))
        .OfType<Equip_equip>()
        .OrderBy(static row => row.PropType)
        .ThenByDescending(static row => row.Quality)
        .ThenByDescending(static row => row.StepLevel)
        .ThenBy(static row => row.Position)
        .ThenBy(static row => row.Type)
        .ThenBy(static row => row.Id);
}
