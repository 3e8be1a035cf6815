using ClientLogic.Data;
using Screens.Equipment;

namespace Screens.Pets;

/// <summary>Texts about pets that several windows show.</summary>
internal static class PetTexts
{
    public static string Level(DPlayerBabyInfo pet, Character_Baby row) => Text("宠物等级:%s1", $"{pet.Level}/{row.UpLevelMax}");

    public static string AbilityText(DPlayerBabyInfo pet, Character_Baby row) => Text("能力等级:%s1", $"{pet.Star}/{row.TalentMaxLevel}");

    /// <summary>What stands on the button that unlocks a pet: the hero's level at which it comes, as long as he is below it.</summary>
    public static string UnlockCaption(Character_Baby row) =>
        Save.GetLevel() < row.UnlockLv ? Text("主角等级%s1", row.UnlockLv) : Text("解锁");

    /// <summary>A line about the attack of a pet.</summary>
    public static string AttackText(double attack) => AttributeTexts.Join(Text("攻击力："), $"<color=#FDD948>{attack}</color>");

    /// <summary>A line about the attack of a pet, with what the next level adds to it.</summary>
    public static string AttackText(DPlayerBabyInfo pet, Character_Baby row)
    {
        var currentAttack = Save.PetCare.AttackOf(pet.Level, pet.Star, row);
        if (!Save.PetCare.CanFeed(row))
            return AttackText(currentAttack);
        var gain = Save.PetCare.AttackOf(pet.Level + 1, pet.Star, row) - currentAttack;
        if (gain <= 0)
            return AttackText(currentAttack);
        var signedGain = LanguageManager.Instance.IsNeedRightToLeft ? $"{gain}+" : $"+{gain}";
        return AttributeTexts.Join(AttackText(currentAttack), $"<color=#31E000>({signedGain})</color>");
    }

    /// <summary>"Team 1" or "Helper 1".</summary>
    public static string PlaceText(int slot) =>
        slot < Save.FightingPetCount ? AttributeTexts.Numbered("出战", slot + 1) : AttributeTexts.Numbered("辅助", slot - Save.FightingPetCount + 1);
}
