using Game.App;
using Game.Battle;
using Mvc.Interfaces;
using static Game.App.NotifyConst;

namespace Screens.Home;

/// <summary>The page of the tribe: its island, which the finger moves sideways, with a spot for each building.</summary>
public sealed partial class MainUIPageTribeCtrl : MediatorCtrlBase
{
    /// <summary>How far the island moves to the side to show what stands there: buttons lie over its ends.</summary>
    private const float Side = 340;

    /// <summary>How far from the middle a building still shows when the island has not been moved.</summary>
    private const float Sight = 300;

    /// <summary>Seconds in which the pages slide away: so long the map stays in sight.</summary>
    private const float SlideTime = 0.6f;

    private const int CachedIcons = 20;

    private static readonly int[] effects = [10008017, 10008018, 10008019];

    private readonly List<TribeItemCtrl> tribeItemList = [];

    [View] private RectTransform window = null!, ItemParent = null!;
    [View] private TribeItemCtrl tribeItem = null!;
    [View] private Transform tribeParents = null!;
    [View] private List<Transform> effectParents = null!;
    [View] private JourneyMenu mJourneys = null!;
    [View] private HeroCopyOne mHeroCopyOne = null!, mGodsPlaceOne = null!;

    private Sequence? hiding;
    private long charGUID;

    /// <summary>Brings a building into the middle, or as near to it as the island goes.</summary>
    public void UpdateScroll(int type) => ResetPos(Math.Clamp(-OffsetOf(type), -Side, Side));

    public void ResetPos(float pos) => ItemParent.AnchoredPosition = ItemParent.AnchoredPosition with { X = pos };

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
            case Update_TribePage_OnCall when notification.Body is bool show:
                LeaveHouse();
                window.SceneObject.SetActive(show);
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
            news.Arm();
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

    protected override void OnInit()
    {
        Singletons.Set(this);
        tribeItem.SceneObject.SetActive(false);
        window.SceneObject.SetActive(false);
        InitEffect();
        InitScenery();
        InitButtons();
        foreach (var (card, building) in new[] { (mHeroCopyOne, Building.HeroTower), (mGodsPlaceOne, Building.Realm) })
        {
            card.SetBuildType(building);
            card.Init();
        }
    }

    protected override void OnOpen()
    {
        hiding?.Kill();
        window.SceneObject.SetActive(house is null);
        if (!WindowUI.IsWindowOpened(WindowID.WindowID_Guide))
            ResetPos(0);
        InitTribeItem();
        UpdateTribeItem(null);
        foreach (var item in tribeItemList)
            item.UpdateBuildGuide(true);
        if (!Save.IsGuideNow)
            ScrollToFreeSite();
        OnFree();
        Save.OpenChargeResetTipsPanel();
        isNeedGiftTimer = true;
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
        hiding?.Kill();
        hiding = Tweens.New().RealTime().Wait(SlideTime).Call(() =>
        {
            if (window.Exists())
                window.SceneObject.SetActive(false);
        });
        foreach (var item in tribeItemList)
            item.onClose();
        LeaveButtons();
        mJourneys.CleanZhouMuItem();
    }

    /// <summary>Where nothing in sight can be built, the island moves to what can.</summary>
    private void ScrollToFreeSite()
    {
        var free = tribeItemList.FindAll(static item => item.IsFree);
        if (free.Count > 0 && !free.Exists(item => MathF.Abs(OffsetOf(item.mBuildType)) < Sight))
            UpdateScroll(free[0].mBuildType);
    }

    /// <summary>How far a building stands from the middle of the island.</summary>
    private float OffsetOf(int type) => (tribeParents.SceneObject.Find($"{type}")?.Transform as RectTransform)?.AnchoredPosition.X ?? 0;

    /// <summary>What moves on the island all day.</summary>
    private void InitEffect()
    {
        foreach (var (index, parent) in effectParents.Index())
            new EffectLoader().PlayUIEffect(effects[index % effects.Length], parent);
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

    /// <summary>Two tips at once would lie across each other.</summary>
    public void HideTips() => tribeItemList.ForEach(static item => item.HideTip());

    /// <summary>Houses that stand say what they are for, one after the other, to who looks at the map.</summary>
    public void TellPurposes()
    {
        var isQuiet = !Save.IsGuideNow && !LocalSave.IsGuideTalking && !tribeItemList.Exists(static item => item.IsTalking);
        if (bOpened && isQuiet && WindowUI.mAllList is [WindowID.WindowID_Main])
            tribeItemList.Find(static item => item.IsUntold)?.TellPurpose();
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

    /// <summary>The pictures of the first things in the bag are there before the player looks into it.</summary>
    private void CacheEquipItems(int cacheCount)
    {
        if (Save.CharGUID == charGUID)
            return;
        charGUID = Save.CharGUID;
        foreach (var item in GetEquipItems().Take(cacheCount))
            SpriteManager.GetEquip(item.EquipIcon, null);
    }

    private static IEnumerable<Equip_equip> GetEquipItems() => Save.GetProps((int)EquipType.eEquip, false)
        .Select(static item => Tables.Equip_equip.GetBeanById((int)item.ItemID))
        .OfType<Equip_equip>()
        .OrderBy(static row => row.PropType)
        .ThenByDescending(static row => row.Quality)
        .ThenByDescending(static row => row.StepLevel)
        .ThenBy(static row => row.Position)
        .ThenBy(static row => row.Type)
        .ThenBy(static row => row.Id);
}
