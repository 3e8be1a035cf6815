using Screens.Shared;

namespace Screens.Equipment;

/// <summary>Plans of outfits that help. The one in use is what the server knows; the others wait in the player's settings.</summary>
public sealed partial class FashionCtrl
{
    private const int PlanLevel = 10082, Places = 8;
    private const int PlanChangeEffect = 10009067, PlanAchieveEffect = 10009068;
    private const float TimeToActivate = 0.5f;

    [View] private SceneObject SelcetPlanParent = null!, SelcetPlanParent2 = null!;
    [View] private RectTransform ChangePlanEffectTran = null!;
    [View] private List<Toggle> mPlanToggleList = null!, mPlanToggleList2 = null!;
    [View] private List<Image> mPlanToggleTagList = null!, mPlanToggleTagList2 = null!;
    [View] private List<Label> mPlanToggleTextList = null!, mPlanToggleTextList2 = null!;
    [View] private ButtonCtrl PlanActiveBtn = null!;
    [View] private Label PlanActiveBtnText = null!;

    private readonly EffectLoader planChangeEffect = new(), planAchieveEffect = new();
    private PlanRow plans = null!;

    /// <summary>The outfits of the plan that is shown, by their places; 0 where there is none.</summary>
    private List<int> PlanUseFashionIDList = [];

    private int mUsePlanIndex = -1;
    private bool IsUsePlanAchieve, isAwaited;

    /// <summary>Draws which plan is shown and which is in use, and reads the outfits of the first. The one in use follows the server.</summary>
    public void InitPlanData()
    {
        if (Save.Plans.OutfitPlan < 1)
            Save.Plans.OutfitPlan = 1;
        if (mUsePlanIndex < 1)
            mUsePlanIndex = Save.Plans.OutfitPlan;
        if (!IsUsePlanAchieve)
            Save.Plans.KeepOutfits(Save.Plans.OutfitPlan, Box.AssistList.ToArray().Select(static id => Math.Max(0, id)));
        PlanUseFashionIDList = [.. Save.Plans.OutfitsOf(mUsePlanIndex).Take(Places)];
        plans.Show(mUsePlanIndex, Save.Plans.OutfitPlan);
    }

    /// <summary>An outfit has one place.</summary>
    public void SetFashionPlanData(int FashionIndex, int FashionID)
    {
        if (FashionIndex < 0 || FashionIndex >= PlanUseFashionIDList.Count)
            return;
        if (GetSlotIndex(FashionID) is >= 0 and var old)
            PlanUseFashionIDList[old] = 0;
        PlanUseFashionIDList[FashionIndex] = FashionID;
        Save.Plans.KeepOutfits(mUsePlanIndex, PlanUseFashionIDList);
    }

    /// <summary>What the player has put on leaves all plans.</summary>
    public void CleanPlanWearFashion()
    {
        if (Box.UseFashionID < 1)
            return;
        for (var plan = 1; plan <= Plans.OutfitPlans; plan++)
            Save.Plans.KeepOutfits(plan, Save.Plans.OutfitsOf(plan).Select(static id => id == Box.UseFashionID ? 0 : id));
        InitPlanData();
    }

    private void InitPlans()
    {
        slotItems = new(FightSlotItem, Slots);
        plans = new(PlanActiveBtn, PlanActiveBtnText, Activate, ChoosePlan, (mPlanToggleList, mPlanToggleTagList), (mPlanToggleList2, mPlanToggleTagList2));
    }

    private void OpenPlans()
    {
        (mUsePlanIndex, IsUsePlanAchieve, isAwaited) = (-1, false, false);
        var isOpen = Save.GetLevel() >= Tables.Config_config.GetValue<int>(PlanLevel);
        foreach (var part in (SceneObject[])[SelcetPlanParent, SelcetPlanParent2, PlanActiveBtn.SceneObject])
            part.SetActive(isOpen);
        InitPlanData();
    }

    private void ChoosePlan(int plan)
    {
        if (plan == mUsePlanIndex)
            return;
        mUsePlanIndex = plan;
        InitPlanData();
        InitFashionList(false);
        if (FashionShangZhenParent.ActiveSelf)
        {
            SoundManager.Instance?.PlayUI(Sounds.Claim);
            InitFightSlotParent();
            return;
        }

        OpenFashionShangZhenParent();
        planChangeEffect.PlayUIEffect(PlanChangeEffect, ChangePlanEffectTran);
    }

    /// <summary>Tells the server each place of the plan that is shown.</summary>
    private void Activate()
    {
        if (mUsePlanIndex == Save.Plans.OutfitPlan)
            return;
        IsUsePlanAchieve = true;
        Save.Plans.OutfitPlan = mUsePlanIndex;
        plans.Show(mUsePlanIndex, Save.Plans.OutfitPlan);
        foreach (var (place, fashion) in PlanUseFashionIDList.Index())
            Save.base_lg.Fashion_UnLockSlot(place, fashion > 0 ? fashion : None);
        planAchieveEffect.PlayUIEffect(PlanAchieveEffect, PlanActiveBtnText.Transform);
    }

    /// <summary>The places of a plan arrive one by one; they are drawn together.</summary>
    private void AwaitPlan()
    {
        if (isAwaited)
            return;
        isAwaited = true;
        mSequencePool.Get().Wait(TimeToActivate).Call(() =>
        {
            IsUsePlanAchieve = isAwaited = false;
            InitPlanData();
            InitFightSlotParent();
            InitFashionList(false);
        });
    }
}
