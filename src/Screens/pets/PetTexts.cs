using ClientLogic.Data;
using Screens.Equipment;

namespace Screens.Pets;

/// <summary>Texts about pets that several windows show.</summary>
internal static class PetTexts
{
    public static string Level(DPlayerBabyInfo pet, Character_Baby row) => Text("宠物等级:%s1", $"{pet.Level}/{row.UpLevelMax}");

    public static string Ability(DPlayerBabyInfo pet, Character_Baby row) => Text("能力等级:%s1", $"{pet.Star}/{row.TalentMaxLevel}");

    /// <summary>A line about the attack of a pet.</summary>
    public static string Attack(double attack) => AttributeTexts.Join(Text("攻击力："), $"<color=#FDD948>{attack}</color>");

    /// <summary>A line about the attack of a pet, with what the next level adds to it.</summary>
    public static string Attack(DPlayerBabyInfo pet, Character_Baby row)
    {
        var currentAttack = Save.PetCare.AttackOf(pet.Level, pet.Star, row);
        if (!Save.PetCare.CanFeed(row))
            return Attack(currentAttack);
        var gain = Save.PetCare.AttackOf(pet.Level + 1, pet.Star, row) - currentAttack;
        var signed = LanguageManager.Instance.IsNeedRightToLeft ? $"{gain}+" : $"+{gain}";
        return gain > 0 ? AttributeTexts.Join(Attack(currentAttack), $"<color=#31E000>({signed})</color>") : Attack(currentAttack);
    }

    /// <summary>"Battle 1" or "Helper 1".</summary>
    public static string Place(int slot) =>
        slot < Save.FightingPets ? Numbered("出战", slot + 1) : Numbered("辅助", slot - Save.FightingPets + 1);

    /// <summary>Puts a space between two words, except in languages that have none.</summary>
    public static string JoinWords(string first, string second)
    {
        if (LanguageManager.Instance.IsWithoutSpaces)
            return AttributeTexts.Join(first, second);
        return AttributeTexts.Join(first, LanguageManager.Instance.IsNeedRightToLeft ? second + " " : " " + second);
    }

    private static string Numbered(string word, int number) => JoinWords(Text(word), number.ToString());
}
