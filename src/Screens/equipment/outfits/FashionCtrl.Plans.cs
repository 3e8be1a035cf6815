using Screens.Shared;

namespace Screens.Equipment;

/// <summary>Plans of outfits that help. The server only knows the plan in use; the others are stored in the player's settings.</summary>
public sealed partial class FashionCtrl
{
    private const int PlanLevelRow = 10082; // the row of Config_config with the level at which plans open
    private const int PlaceCount = 8;
    private const int PlanChangeEffectId = 10009067, PlanActivatedEffectId = 10009068;
    private const float ActivationSeconds = 0.5f;

    [View] private SceneObject SelcetPlanParent = null!, SelcetPlanParent2 = null!;
    [View] private RectTransform ChangePlanEffectTran = null!;
    [View] private List<Toggle> mPlanToggleList = null!, mPlanToggleList2 = null!;
    [View] private List<Image> mPlanToggleTagList = null!, mPlanToggleTagList2 = null!;
    [View] private List<Label> mPlanToggleTextList = null!, mPlanToggleTextList2 = null!;
    [View] private ButtonCtrl PlanActiveBtn = null!;
    [View] private Label PlanActiveBtnText = null!;

    private readonly EffectLoader planChangeEffect = new(), planActivatedEffect = new();
    private PlanRow plans = null!;

    /// <summary>The outfits of the plan that is shown, by their places; 0 where there is none.</summary>
    private List<int> plannedOutfits = [];

    /// <summary>The number of the plan that is shown, from 1 on; -1 before the panel opens.</summary>
    private int shownPlan = -1;

    /// <summary>Set while the server has not confirmed all places of a plan that the player has just activated.</summary>
    private bool isPlanChangeShown;

    /// <summary>Set while the panel waits a moment for the rest of these answers.</summary>
    private bool isPlanAwaited;

    /// <summary>
    /// Reads the outfits of the plan that is shown, and marks that plan and the one in use. Before that, the plan in use is updated to
    /// what the server has stored.
    /// </summary>
    public void InitPlanData()
    {
        if (Save.Plans.OutfitPlan < 1)
            Save.Plans.OutfitPlan = 1;
        if (shownPlan < 1)
            shownPlan = Save.Plans.OutfitPlan;
        if (!isPlanChangeShown)
            Save.Plans.KeepOutfits(Save.Plans.OutfitPlan, Box.AssistList.ToArray().Select(static id => Math.Max(0, id)));
        plannedOutfits = [.. Save.Plans.OutfitsOf(shownPlan).Take(PlaceCount)];
        plans.Show(shownPlan, Save.Plans.OutfitPlan);
    }

    /// <summary>Puts an outfit into a place of the plan that is shown. If the outfit had another place there, it leaves that one.</summary>
    public void SetFashionPlanData(int fashionIndex, int fashionID)
    {
        if (fashionIndex < 0 || fashionIndex >= plannedOutfits.Count)
            return;
        var oldIndex = GetSlotIndex(fashionID);
        if (oldIndex >= 0)
            plannedOutfits[oldIndex] = 0;
        plannedOutfits[fashionIndex] = fashionID;
        Save.Plans.KeepOutfits(shownPlan, plannedOutfits);
    }

    /// <summary>Takes the worn outfit out of all plans, and reads the one that is shown.</summary>
    public void CleanPlanWearFashion()
    {
        for (var plan = 1; plan <= Plans.OutfitPlanCount; plan++)
            Save.Plans.KeepOutfits(plan, Save.Plans.OutfitsOf(plan).Select(static id => id == Box.UseFashionID ? 0 : id));
        InitPlanData();
    }

    private void InitPlans()
    {
        slotItems = new(FightSlotItem, Slots);
        plans = new(PlanActiveBtn, PlanActiveBtnText, Activate, ChoosePlan,
            (mPlanToggleList, mPlanToggleTagList), (mPlanToggleList2, mPlanToggleTagList2));
        foreach (var toggle in mPlanToggleList)
            toggle.PressedAgain = () =>
            {
                if (!FashionShangZhenParent.ActiveSelf)
                    OpenHelpers();
            };
    }

    private void OpenPlans()
    {
        shownPlan = -1;
        isPlanChangeShown = false;
        isPlanAwaited = false;
        var isOpen = Save.GetLevel() >= Tables.Config_config.GetValue<int>(PlanLevelRow);
        foreach (var part in (SceneObject[])[SelcetPlanParent, SelcetPlanParent2, PlanActiveBtn.SceneObject])
            part.SetActive(isOpen);
        CleanPlanWearFashion(); // the panel may have been closed when the outfit was put on
    }

    private void ChoosePlan(int plan)
    {
        if (plan == shownPlan)
            return;
        shownPlan = plan;
        InitPlanData();
        InitFashionList(playsEffect: false);
        if (FashionShangZhenParent.ActiveSelf)
        {
            SoundManager.Instance?.PlayUI(Sounds.Claim);
            ShowPlaces();
            return;
        }

        OpenHelpers();
        planChangeEffect.PlayUIEffect(PlanChangeEffectId, ChangePlanEffectTran);
    }

    /// <summary>Makes the plan that is shown the one in use, and tells the server each of its places.</summary>
    private void Activate()
    {
        if (shownPlan == Save.Plans.OutfitPlan)
            return;
        isPlanChangeShown = true;
        Save.Plans.OutfitPlan = shownPlan;
        plans.Show(shownPlan, Save.Plans.OutfitPlan);
        foreach (var (slot, fashion) in plannedOutfits.Index())
            Save.base_lg.Fashion_UnLockSlot(slot, fashion > 0 ? fashion : None);
        planActivatedEffect.PlayUIEffect(PlanActivatedEffectId, PlanActiveBtnText.Transform);
    }

    /// <summary>Shows the plan a moment after the first answer, since the server answers for each place separately.</summary>
    private void ShowPlanWhenComplete()
    {
        if (isPlanAwaited)
            return;
        isPlanAwaited = true;
        mSequencePool.Get().Wait(ActivationSeconds).Call(() =>
        {
            isPlanChangeShown = isPlanAwaited = false;
            InitPlanData();
            ShowPlaces();
            InitFashionList(playsEffect: false);
        });
    }
}
