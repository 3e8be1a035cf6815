using ClientLogic.Data;

namespace Screens.Pets;

/// <summary>What a pet needs before it learns on or knows its second talent, and whether the player wants to give it.</summary>
internal static class PetQuestions
{
    /// <summary>Something is short that cannot be bought.</summary>
    public static void TellShort() => TipsUIManager.Instance.ShowByTID("货币不足");

    public static void AskForHelp(DPlayerBabyInfo pet, Character_Baby row) =>
        Ask("能力突破", Text("是否突破宠物能力1"), PetRules.TalentCost(pet, row), () => Save.base_lg.Baby_OptionTalentUpLevel(row.BabyID));

    public static void AskForSecond(DPlayerBabyInfo pet, Character_Baby row)
    {
        if (PetRules.HasSecond(pet) || PetRules.SecondFrom(row) is not { } from)
            return;
        if (PetRules.MayWakeSecond(pet, row))
            Ask("能力激活", Text("是否激活宠物能力2"), PetRules.SecondCost(row), () => Save.base_lg.Baby_OptionTalentUp2Level(row.BabyID));
        else
            Ask("能力激活", Text("宠物天赋%s1阶可激活", from), PetRules.SecondCost(row), null);
    }

    /// <summary>The button that wakes the second talent; hidden where there is none.</summary>
    public static void ShowSecond(ButtonCtrl button, Label caption, RedNodeCtrl badge, DPlayerBabyInfo pet, Character_Baby? row)
    {
        var isAwake = PetRules.HasSecond(pet);
        button.SceneObject.SetActive(row is not null && pet.BabyID == row.BabyID && PetRules.SecondFrom(row) is not null);
        button.SetEnable(!isAwake);
        caption.Text = Text(isAwake ? "已激活" : "激活");
        badge.Warn(Save.PetCare.CanWakeSecond(pet.BabyID, false));
    }

    /// <summary>What the next level of a pet costs; null when there is none.</summary>
    public static List<LocalSave.RewardData>? FeedCosts(Character_Baby row, DPlayerBabyInfo pet) =>
        pet.Level < row.UpLevelMax && Tables.Equip_Upgrade.GetBeanById(pet.Level) is { } price
            ? [.. price.BabyUpLevelCoins.Select(static coin =>
                new LocalSave.RewardData((int)PropType.eCurrency, coin.Key, coin.Value))] : null;

    /// <param name="give">Null: the answer cannot be yes.</param>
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
