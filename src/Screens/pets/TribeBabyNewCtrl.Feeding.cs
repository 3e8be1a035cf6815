using Game.Battle;
using Screens.Shared;

namespace Screens.Pets;

/// <summary>Raises the level of a pet.</summary>
public sealed partial class TribeBabyNewCtrl
{
    private const int MaxCostsOnButton = 1; // how many kinds of costs fit on the button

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

    private List<LocalSave.RewardData>? FeedCosts => FeedCostsOf(chosenPetID);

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
        PetLevelNumText.Text = PetTexts.Level(Pet, row);
        PetTalentNumText.Text = PetTexts.AbilityText(Pet, row);
        PetAtkText.Text = PetTexts.AttackText(Pet, row);
        PetTalents.Write(PetTalentDescList, row, Pet);
        PetBuffTipsBtn.SceneObject.SetActive(PetTalents.ExplanationOf(row) is not null);
        PetTalents.FitLines(PetTalentDescList, PetBuffTipsBtn.SceneObject.ActiveSelf ? WidthBesideButtons : FeedingBoardWidth);
        UpdateRedNode(PetLevelUpBtnRed, Save.PetCare.CanFeed(row), RedNodeType.eWarning);
        CreateLevelUpMat();
    }

    public void PetLevelUp(int petID)
    {
        if (FeedCostsOf(petID) is { } costs)
            Purchase.RunWhenCovered(costs, () => Save.base_lg.Pet_BabyLevelUp(petID), PetQuestions.ShowShortage);
    }

    /// <summary>What the next level of a pet costs; null if the player does not have the pet, or it has reached its last level.</summary>
    private static List<LocalSave.RewardData>? FeedCostsOf(int petID)
    {
        var pet = Save.GetBabyInfo(petID);
        if (Tables.Character_Baby.GetBeanById(petID) is not { } row || pet.BabyID != petID)
            return null;
        return PetQuestions.FeedCosts(row, pet);
    }

    private static string FeedCaption(List<LocalSave.RewardData>? costs) => Text(costs is null ? "已满级" : "升级");

    /// <summary>Whether the player has all for the next level. Else the buttons are gray, but can be pressed: what lacks may be for sale.</summary>
    private static bool IsCovered(List<LocalSave.RewardData>? costs) => costs?.TrueForAll(Save.IsCovered) == true;

    private void CreateLevelUpMat()
    {
        var costs = FeedCosts;
        feedCosts.Show(costs ?? [], showOwned: true);
        PetLevelUpMatTitle.Transform.Parent!.SceneObject.SetActive(costs is { Count: > 0 });
        PetLevelUpBtnText.Text = FeedCaption(costs);
        PetLevelUpBtn.SetEnable(costs is not null && Purchase.CanPay(costs), costs ?? []);
        PetLevelUpBtn.SetGray(IsCovered(costs));
    }

    private void InitLevelUpBabyModel() => FeedingStage.Show(chosenPetID, isCalm: true);

    private void InitFeeding()
    {
        feedingSheet = AddSheet(PetLevelUpParent, PetLevelUpCloseBtn, () =>
        {
            feedLight.StopLoad();
            FeedingStage.Hide();
            SetModelTranShow(true);
        });
        feedCosts = new(PetLevelUpCosts);
        UnlockBtn.onClick = () =>
        {
            if (FeedCosts is { Count: > MaxCostsOnButton })
                OpenLevelUpParent();
            else
                PetLevelUp(chosenPetID);
        };
        PetLevelUpBtn.onClick = () => PetLevelUp(chosenPetID);
    }

    private void ShowFeeding(Character_Baby row)
    {
        var costs = FeedCosts;
        UnlockText.Text = FeedCaption(costs);
        UnlockBtn.SetEnable(costs is not null);
        UnlockBtn.SetGray(IsCovered(costs));
        UnlockMat.SetActive(costs is { Count: > 0 and <= MaxCostsOnButton });
        UnloclMatNum.Text = Prices.Write(costs ?? []);
        UpdateRedNode(UnlockRed, Save.PetCare.CanFeed(row), RedNodeType.eWarning);
        if (feedingSheet.IsOpen)
            RefreshLevelUpInfo();
    }

    /// <summary>The pet is glad of its new level, and the player reads what it is worth.</summary>
    private void CelebrateLevel()
    {
        if (feedingSheet.IsOpen)
        {
            feedLight.PlayUIEffect(FeedEffect, LevelUpEffectTran);
            FeedingStage.Greet();
        }
        else
        {
            cushionLight.PlayUIEffect(FeedEffect, ModelStage.Transform);
            ModelStage.Greet();
        }

        if (Row is not { } row)
            return;
        var gain = Save.PetCare.AttackOf(Pet.Level, Pet.Star, row) - Save.PetCare.AttackOf(Pet.Level - 1, Pet.Star, row);
        SelfAttributeData.OnAttributeTips("Attack", (long)Math.Round(gain));
    }
}
