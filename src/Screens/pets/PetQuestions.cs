using ClientLogic.Data;

namespace Screens.Pets;

/// <summary>Asks whether the player wants to pay for a pet, for its breakthrough, or for its second talent.</summary>
internal static class PetQuestions
{
    /// <summary>Unlocks a pet. If something is missing for that, the player is told what it is, or can buy it.</summary>
    public static void Unlock(Character_Baby row)
    {
        if (Save.GetLevel() < row.UnlockLv)
            TipsUIManager.Instance.Show(Text("宠物在主角%s1级到来", row.UnlockLv));
        else if (!Save.IsCovered(PetRules.FootprintPrice(row)))
            Purchase.ExplainShortage([PetRules.FootprintPrice(row)]);
        else
            Purchase.RunWhenCovered(PetRules.UnlockPrice(row), () => Save.base_lg.Pet_BabyUnLock(row.BabyID));
    }

    public static void AskForBreakthrough(DPlayerBabyInfo pet, Character_Baby row) =>
        Ask("能力突破", Text("是否突破宠物能力1", pet.Star), PetRules.TalentCost(pet, row), () => Save.base_lg.Baby_OptionTalentUpLevel(row.BabyID));

    public static void AskForSecondTalent(DPlayerBabyInfo pet, Character_Baby row)
    {
        if (PetRules.HasSecondTalent(pet) || PetRules.SecondTalentAbility(row) is not { } neededAbility)
            return;
        if (PetRules.MayWakeSecondTalent(pet, row))
            Ask("能力激活", Text("是否激活宠物能力2"), PetRules.SecondTalentCost(row), () => Save.base_lg.Baby_OptionTalentUp2Level(row.BabyID));
        else
            Ask("能力激活", Text("宠物天赋%s1阶可激活", neededAbility), PetRules.SecondTalentCost(row), onYes: null);
    }

    /// <summary>Updates the button that wakes the second talent. It is hidden if the pet has none.</summary>
    public static void ShowSecondTalentButton(ButtonCtrl button, Label caption, RedNodeCtrl badge, DPlayerBabyInfo pet, Character_Baby? row)
    {
        var isAwake = PetRules.HasSecondTalent(pet);
        button.SceneObject.SetActive(row is not null && pet.BabyID == row.BabyID && PetRules.SecondTalentAbility(row) is not null);
        button.SetEnable(!isAwake);
        // The question behind a gray button says what is missing.
        button.SetGray(row is not null && PetRules.MayWakeSecondTalent(pet, row) && Purchase.CanPay(PetRules.SecondTalentCost(row)));
        caption.Text = Text(isAwake ? "已激活" : "激活");
        badge.ShowWarning(Save.PetCare.CanWakeSecondTalent(pet.BabyID, isOtherPlayer: false));
    }

    /// <summary>What the next level of a pet costs; null when there is none.</summary>
    public static List<LocalSave.RewardData>? FeedCosts(Character_Baby row, DPlayerBabyInfo pet)
    {
        if (pet.Level >= row.UpLevelMax || Tables.Equip_Upgrade.GetBeanById(pet.Level) is not { } price)
            return null;
        return [.. price.BabyUpLevelCoins.Select(static coin => new LocalSave.RewardData((int)PropType.eCurrency, coin.Key, coin.Value))];
    }

    /// <param name="onYes">Called when the player agrees; null if he cannot agree yet.</param>
    private static void Ask([TextId] string title, string question, List<LocalSave.RewardData> costs, Action? onYes) =>
        WindowUI.ShowWindow(WindowID.WindowID_PopWindow2,
            new PopWindow2Proxy(new()
            {
                title = Text(title),
                DescStr = question,
                NeedMatList = costs,
                IsCanSure = onYes is not null,
                OnClickCall = onYes,
            }));
}
