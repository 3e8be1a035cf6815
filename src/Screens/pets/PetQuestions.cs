using ClientLogic.Data;

namespace Screens.Pets;

/// <summary>Asks whether the player wants to give what a pet needs to learn on, or to know its second talent.</summary>
internal static class PetQuestions
{
    /// <summary>Says that something is missing that cannot be bought.</summary>
    public static void SayTooLittle() => TipsUIManager.Instance.ShowByTID("货币不足");

    public static void AskForHelp(DPlayerBabyInfo pet, Character_Baby row) =>
        Ask("能力突破", Text("是否突破宠物能力1"), PetRules.TalentCost(pet, row), () => Save.base_lg.Baby_OptionTalentUpLevel(row.BabyID));

    public static void AskForSecond(DPlayerBabyInfo pet, Character_Baby row)
    {
        if (PetRules.HasSecond(pet) || PetRules.SecondTalentAbility(row) is not { } from)
            return;
        if (PetRules.MayWakeSecond(pet, row))
            Ask("能力激活", Text("是否激活宠物能力2"), PetRules.SecondCost(row), () => Save.base_lg.Baby_OptionTalentUp2Level(row.BabyID));
        else
            Ask("能力激活", Text("宠物天赋%s1阶可激活", from), PetRules.SecondCost(row), null);
    }

    /// <summary>Draws the button that wakes the second talent; it is hidden where there is none.</summary>
    public static void ShowSecond(ButtonCtrl button, Label caption, RedNodeCtrl badge, DPlayerBabyInfo pet, Character_Baby? row)
    {
        var isAwake = PetRules.HasSecond(pet);
        button.SceneObject.SetActive(row is not null && pet.BabyID == row.BabyID && PetRules.SecondTalentAbility(row) is not null);
        button.SetEnable(!isAwake);
        caption.Text = Text(isAwake ? "已激活" : "激活");
        badge.Warn(Save.PetCare.CanWakeSecond(pet.BabyID, isOtherPlayer: false));
    }

    /// <summary>What the next level of a pet costs; null when there is none.</summary>
    public static List<LocalSave.RewardData>? FeedCosts(Character_Baby row, DPlayerBabyInfo pet)
    {
        if (pet.Level >= row.UpLevelMax || Tables.Equip_Upgrade.GetBeanById(pet.Level) is not { } price)
            return null;
        return [.. price.BabyUpLevelCoins.Select(static coin => new LocalSave.RewardData((int)PropType.eCurrency, coin.Key, coin.Value))];
    }

    /// <param name="give">Runs after a yes; null when the answer can only be no.</param>
    private static void Ask([TextId] string title, string question, List<LocalSave.RewardData> costs, Action? give) =>
        WindowUI.ShowWindow(WindowID.WindowID_PopWindow2,
            new PopWindow2Proxy(new()
            {
                title = Text(title),
                DescStr = question,
                NeedMatList = costs,
                IsCanSure = give is not null,
                OnClickCall = give,
            }));
}
