using Screens.Shared;

namespace Screens.Pets;

/// <summary>A pet gets a level for food and gold.</summary>
public sealed partial class TribeBabyNewCtrl
{
    private const int CostsOnButton = 1; // how many kinds of costs fit on the button

    [View] private SceneObject PetLevelUpParent = null!, UnlockMat = null!, PetLevelUpCosts = null!;
    [View] private PetBody FeedingStage = null!;
    [View] private Transform LevelUpEffectTran = null!;
    [View] private Label UnlockText = null!, UnloclMatNum = null!, PetLevelUpTitle = null!, PetLevelUpMatTitle = null!,
        PetLevelUpBtnText = null!, PetNameText2 = null!, PetLevelNumText = null!, PetTalentNumText = null!, PetAtkText = null!;
    [View] private List<Label> PetTalentDescList = null!;
    [View] private ButtonCtrl UnlockBtn = null!, PetLevelUpBtn = null!, PetLevelUpCloseBtn = null!, PetBuffTipsBtn = null!;
    [View] private RedNodeCtrl UnlockRed = null!, PetLevelUpBtnRed = null!;

    private readonly EffectLoader feedLight = new();
    private Sheet feedingSheet = null!;
    private PropCells feedCosts = null!;

    private List<LocalSave.RewardData>? FeedCosts => CostsOf(selectID);

    public void OpenLevelUpParent()
    {
        feedingSheet.Open();
        SetModelTranShow(false);
        RefreshLevelUpInfo();
        InitLevelUpBabyModel();
    }

    public void RefreshLevelUpInfo()
    {
        if (Row is not { } row)
            return;
        PetNameText2.Text = Text(row.Name!);
        PetLevelNumText.Text = PetTexts.Level(Babyinfo, row);
        PetTalentNumText.Text = PetTexts.Ability(Babyinfo, row);
        PetAtkText.Text = PetTexts.Attack(Babyinfo, row);
        PetTalents.Write(PetTalentDescList, row, Babyinfo);
        PetBuffTipsBtn.SceneObject.SetActive(PetTalents.Tip(row) is not null);
        PetTalents.Fit(PetTalentDescList, PetBuffTipsBtn.SceneObject.ActiveSelf ? BesideButtons : FeedingBoard);
        UpdateRedNode(PetLevelUpBtnRed, Save.PetCare.CanFeed(row), RedNodeType.eWarning);
        CreateLevelUpMat();
    }

    public void PetLevelUp(int petID)
    {
        if (CostsOf(petID) is { } costs)
            Purchase.Then(costs, () => Save.base_lg.Pet_BabyLevelUp(petID), PetQuestions.SayTooLittle);
    }

    /// <summary>What the next level costs; null for a pet that the player lacks, and for one that can grow no more.</summary>
    private static List<LocalSave.RewardData>? CostsOf(int petID)
    {
        var pet = Save.GetBabyInfo(petID);
        if (Tables.Character_Baby.GetBeanById(petID) is not { } row || pet.BabyID != petID)
            return null;
        return PetQuestions.FeedCosts(row, pet);
    }

    private void CreateLevelUpMat()
    {
        var costs = FeedCosts;
        feedCosts.Show(costs ?? [], showhave: true);
        PetLevelUpBtn.SetEnable(costs is not null && Purchase.CanPay(costs));
    }

    private void InitLevelUpBabyModel() => FeedingStage.Show(selectID, isCalm: true);

    private void InitFeeding()
    {
        feedingSheet = AddSheet(PetLevelUpParent, PetLevelUpCloseBtn, () =>
        {
            FeedingStage.Hide();
            SetModelTranShow(true);
        });
        feedCosts = new(PetLevelUpCosts);
        UnlockBtn.onClick = () =>
        {
            if (FeedCosts is { Count: > CostsOnButton })
                OpenLevelUpParent();
            else
                PetLevelUp(selectID);
        };
        PetLevelUpBtn.onClick = () => PetLevelUp(selectID);
    }

    private void ShowFeeding(Character_Baby row)
    {
        var costs = FeedCosts;
        UnlockText.Text = Text(costs is null ? "已满级" : "升级");
        UnlockBtn.SetEnable(costs is not null);
        UnlockMat.SetActive(costs is { Count: > 0 and <= CostsOnButton });
        UnloclMatNum.Text = Prices.Write(costs ?? []);
        UpdateRedNode(UnlockRed, Save.PetCare.CanFeed(row), RedNodeType.eWarning);
        if (feedingSheet.IsOpen)
            RefreshLevelUpInfo();
    }

    private void OnFed()
    {
        if (feedingSheet.IsOpen)
            feedLight.PlayUIEffect(FeedEffect, LevelUpEffectTran);
        else
            cushionLight.PlayUIEffect(FeedEffect, PetState1.Transform);
    }
}
