using ClientLogic.Data;
using Screens.Equipment;

namespace Screens.Pets;

/// <summary>What is written about pets wherever they are shown.</summary>
internal static class PetTexts
{
    public static string Level(DPlayerBabyInfo pet, Character_Baby row) => Text("宠物等级:%s1", $"{pet.Level}/{row.UpLevelMax}");

    public static string Ability(DPlayerBabyInfo pet, Character_Baby row) => Text("能力等级:%s1", $"{pet.Star}/{row.TalentMaxLevel}");

    /// <summary>What its attack is worth.</summary>
    public static string Attack(double attack) => AttributeTexts.Join(Text("攻击力："), $"<color=#FDD948>{attack}</color>");

    /// <summary>What its attack is worth now, and by how much the next level raises it.</summary>
    public static string Attack(DPlayerBabyInfo pet, Character_Baby row)
    {
        var now = Save.PetCare.AttackOf(pet.Level, pet.Star, row);
        var gain = Save.PetCare.CanFeed(row) ? Save.PetCare.AttackOf(pet.Level + 1, pet.Star, row) - now : 0;
        return AttributeTexts.Join(Attack(now),
            gain <= 0 ? "" : LanguageManager.Instance.IsNeedRightToLeft
                ? $"<color=#31E000>({gain}+)</color>"
                : $"<color=#31E000>(+{gain})</color>");
    }

    /// <summary>"Battle 1" or "Helper 1".</summary>
    public static string Place(int slot) =>
        slot < Save.FightingPets ? Numbered("出战", slot + 1) : Numbered("辅助", slot - Save.FightingPets + 1);

    /// <summary>Words of some languages stand close together.</summary>
    public static string Spaced(string first, string second) => AttributeTexts.Join(first, LanguageManager.Instance.IsWithoutSpaces ? second
        : LanguageManager.Instance.IsNeedRightToLeft ? second + " " : " " + second);

    private static string Numbered(string word, int number) => Spaced(Text(word), number.ToString());
}
