using System.Globalization;
using Game.Battle;

namespace Game.Services;

/// <summary>Changes the texts of skills while another skill weakens healing, or a pet adds to what the hero collects.</summary>
public static class HealingTexts
{
    private const string BitterMedicineSkill = "SkillAlone9002001";
    private const int BitterMedicineSkillId = 9002001;
    private const string WorriedFriendsSkill = "SkillAlone4100007";
    private const string TruffleNoseSkill = "SkillAlone9000430";

    /// <summary>
    /// The share by which skills change the hero's healing, such as -0.3. With a second skill, that of <see cref="WorriedFriendsSkill"/>
    /// counts as well. An empty text stands for no second skill.
    /// </summary>
    public static float HealingChange(string skill, string secondSkill)
    {
        var sum = RecoveryChange(skill);
        return secondSkill.Length == 0 ? sum : sum + RecoveryChange(secondSkill) + RecoveryChange(WorriedFriendsSkill);
    }

    /// <summary>The percentage in the text of a skill that heals, lowered; null when it stays as it is.</summary>
    public static string? LoweredPercentage(int skillId, string text)
    {
        var change = HealingChange(BitterMedicineSkill, secondSkill: "");
        var isHealingSkill = skillId is 1 or 3 or 1000307;
        if (change == 0 || !isHealingSkill)
            return null;
        _ = float.TryParse(text.Replace("%", ""), NumberStyles.Float, CultureInfo.InvariantCulture, out var percent);
        percent += change * percent;
        return FormatNumber(percent < 0 ? 0.1f : percent) + "%";
    }

    /// <summary>The text that says which skill weakens healing, and by how much.</summary>
    public static string ReasonText() => LanguageManager.Instance.GetLanguageByTID("\n\n此效果已被%s1所消减%s2",
        LanguageManager.Instance.GetSkillName(BitterMedicineSkillId),
        FormatNumber(Math.Abs(HealingChange(BitterMedicineSkill, secondSkill: "")) * 100) + "%");

    /// <summary>The text that says how much a pet adds to what the hero collects by a skill; empty when it adds nothing.</summary>
    public static string PetBonusText(int skillId)
    {
        const int FirstCollecting = 1001030, LastCollecting = 1001041;
        if (skillId is < FirstCollecting or > LastCollecting)
            return "";
        var bonusShare = GameLogic.Self?.m_EntityData.GetArgs<float>(TruffleNoseSkill, "addpecent") ?? 0;
        if (bonusShare <= 0)
            return "";
        var percent = (bonusShare * 100).ToString("f0", CultureInfo.InvariantCulture);
        return LanguageManager.Instance.GetLanguageByTID("\n宠物：资源增加+%s1", percent + "%");
    }

    private static float RecoveryChange(string skill) => GameLogic.Self?.m_EntityData.GetArgs<float>(skill, "recover") ?? 0;

    private static string FormatNumber(float value) => value.ToString(CultureInfo.InvariantCulture);
}
