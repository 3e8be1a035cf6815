using Game.App;

namespace Screens.Console;

// Commands that teach the hero any skill.
public sealed partial class GMCtrl
{
    private const int MaxLevel = 1000;

    private static IEnumerable<Skill_skill> AllSkills => Tables.Skill_skill.GetAllBeans();

    private (string, Action)[] Tools => [("移除所有技能", RemoveSkills), ("学习技能", () => AddSkill(GetInputValue(0), 1))];

    /// <summary>The level that is typed in the field, up to the first "|"; 1 if there is none.</summary>
    private int TypedLevel => Number(GetInputValueList('|')[0]) ?? 1;

    public static void AddSkill([IdOf("Skill_skill")] int skill, int level, int unused = 0)
    {
        level = Math.Min(level, MaxLevel);
        Hero.LearnSkill(skill, level, isAdded: true);
        Save.BattleIn?.Learn(skill, level);
        Notice.Send(NotifyConst.BATTLE_CHOOSESKILL_SKILL_CHOOSE, (skill, level));
    }

    /// <param name="type">-1 for all.</param>
    public void CreateSkillList(int type) => ListSkills(AllSkills.Where(row => type == -1 || row.SkillType == type));

    public void CreateSkillMenu() => FillRightList([.. Tools,
        ("雷神", () => CreateHeroSkillList(1)), ("守护神", () => CreateHeroSkillList(2)), ("雨神", () => CreateHeroSkillList(3)),
        ("战神", () => CreateHeroSkillList(4)), ("太阳神", () => CreateHeroSkillList(5)), ("夜神", () => CreateHeroSkillList(6)),
        ("大工匠", () => CreateHeroSkillList(11)), ("风神", () => CreateHeroSkillList(12)), ("冥神", () => CreateHeroSkillList(17))]);

    public void CreateHeroSkillList(int type) => FillRightList(SkillsBetween(1000200, 1001999).Where(row => row.SkillType == type),
        Label, row => AddSkill(row.SkillID, TypedLevel), closes: false,
        ("移除所有技能", RemoveSkills), ("选择英雄技能", CreateSkillMenu));

    public void CreateOtherSkillMenu() => FillRightList([.. Tools,
        ("天赋技能", CreateHeroCardSkillList), ("泉水技能", CreateHeroSpringSkillList), ("神赐技能", () => CreateRangeSkillList(1004000, 1010000)),
        ("套装技能", () => CreateRangeSkillList(1021000, 1023000)), ("精英技能", () => CreateSkillList(20)), ("宠物技能", CreateBabySkillList),
        ("觉醒技能", () => CreateRangeSkillList(9004000, 9005000)), ("秘镜技能", () => CreateRangeSkillList(9002000, 9002015)),
        ("时装技能", () => CreateSkillList(18)), ("宠物羁绊技能", () => CreateRangeSkillList(4100001, 4200999)),
        ("多彩宝石技能", () => CreateRangeSkillList(9800000, 9800999)), ("奇遇技能", () => CreateRangeSkillList(9900001, 9900999))]);

    public void CreateHeroCardSkillList() => ListNamedSkills(1002000, 1002999);

    public void CreateHeroSpringSkillList() => ListNamedSkills(1003000, 1003999);

    public void CreateRangeSkillList(int lowest, int highest) => ListSkills(SkillsBetween(lowest, highest));

    public void CreateBabySkillList() => FillRightList(SkillsBetween(9000300, 9001000).Concat(SkillsBetween(9001300, 9001390)), Label,
        row => AddSkill(row.SkillID, Math.Max(1, GetInputValue(0))), closes: false, ("移除所有技能", RemoveSkills));

    private static IEnumerable<Skill_skill> SkillsBetween(int lowest, int highest) =>
        AllSkills.Where(row => row.SkillID >= lowest && row.SkillID <= highest);

    private static string Label(Skill_skill row)
    {
        var name = LanguageManager.Instance.GetSkillName(row.SkillID);
        return $"{row.SkillID}\n{(name.Length == 0 || name.Contains("技能名称") ? row.SkillName : name)}";
    }

    private void ListSkills(IEnumerable<Skill_skill> skills) =>
        FillRightList(skills, Label, static row => AddSkill(row.SkillID, level: 1), closes: false, Tools);

    private void ListNamedSkills(int lowest, int highest) => FillRightList(SkillsBetween(lowest, highest),
        static row => $"{row.SkillID}\n{Text($"技能名称{row.SkillID}")}",
        row => AddSkill(row.SkillID, TypedLevel), closes: false, Tools);
}
