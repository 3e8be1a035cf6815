using ClientLogic.Data;
using Game.Battle;
using Screens.Equipment;
using Screens.Pets;
using Screens.Shared;

namespace Screens.Home;

/// <summary>The other player's pets in a list, and the chosen one as a figure with its talents.</summary>
public sealed partial class WarriorRankInfoUICtrl
{
    [View] private PetBody ModelStage = null!;
    [View] private SceneObject PetItemTran = null!, BuffTipsObj = null!;
    [View] private Label PetNameText = null!, PetLevelNum = null!, PetTalentNum = null!,
        PetAtkText = null!, PetSelectText = null!, BuffTipsTitle = null!, BuffTipsDesc = null!;
    [View] private List<Label> PetTalentNameList = null!;
    [View] private ButtonCtrl BuffTipsBtn = null!, BuffTipsCloseBtn = null!;

    private CopiedCells<PetItemOne>? petCells;
    private Sheet buffTipSheet = null!;
    private int chosenPetID = -1;

    private static Character_Baby? RowOf(int petID) => Tables.Character_Baby.GetBeanById(petID);

    private void InitPets()
    {
        buffTipSheet = new(BuffTipsObj, BuffTipsCloseBtn);
        BuffTipsBtn.onClick = () => PetTalents.ShowExplanation(RowOf(chosenPetID), BuffTipsTitle, BuffTipsDesc, buffTipSheet);
        Singletons.Get<Templates>().Load("UIPanel/MainUI/Baby/PetNew/PetItemOne", cell =>
        {
            GameTools.SetParentNormal(cell, PetItemTran.Transform);
            petCells = new(cell.GetComponent<PetItemOne>()!);
            if (hub.Current == (int)CHILD_TYPE.Pet)
                UpdateBabyList();
        });
    }

    private void UpdateBabyList()
    {
        var shownPets = PlayerInfo.RunData.BabyList.AsSpan().ToArray().Where(IsShown).ToList();
        var fighters = Save.GetCombatBabyList(isOther: true);
        if (chosenPetID < 0)
        {
            var first = shownPets.Find(pet => fighters.Contains(pet.BabyID)) ?? shownPets.FirstOrDefault();
            chosenPetID = first?.BabyID ?? -1;
        }

        petCells?.Show(shownPets, (cell, pet) =>
        {
            cell.InitData(pet.BabyID, pet, mayShowBadge: false);
            cell.InitSlotInfo(fighters.IndexOf(pet.BabyID));
            cell.SetChoose(pet.BabyID == chosenPetID);
            cell.OnClickCall = () =>
            {
                chosenPetID = pet.BabyID;
                UpdateBabyList();
            };
        });
        if (shownPets.Find(pet => pet.BabyID == chosenPetID) is { } chosen)
            UpdateBabyItem(chosen, RowOf(chosen.BabyID)!);
    }

    private static bool IsShown(DPlayerBabyInfo pet) =>
        pet.BabyID > 0 && RowOf(pet.BabyID) is { } row && Tables.Equip_equip.GetBeanById(row.UnlockCostItemID) is not null;

    private void UpdateBabyItem(DPlayerBabyInfo pet, Character_Baby row)
    {
        PetNameText.Text = Text(row.Name!);
        PetLevelNum.Text = PetTexts.Level(pet, row);
        PetTalentNum.Text = PetTexts.AbilityText(pet, row);
        var attack = Save.PetCare.AttackOf(pet.Level, pet.Star, row, isOther: true);
        PetAtkText.Text = AttributeTexts.Join(Text("攻击力："), attack.ToString());
        PetTalents.Write(PetTalentNameList, row, pet);
        BuffTipsBtn.SceneObject.SetActive(PetTalents.ExplanationOf(row) is not null);
        ModelStage.Show(pet.BabyID);
    }
}
