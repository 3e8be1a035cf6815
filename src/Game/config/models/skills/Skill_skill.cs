using Qel.Util;
using static TableTool.Goods_goods;

namespace TableTool;

/// <summary>Something that the hero can learn in a battle, or bring along.</summary>
[TableRow]
public sealed partial class Skill_skill
{
    public int SkillID = -1;
    public string? SkillName;
    public int TrueID = -1; // above 0: the same number for all forms of one skill
    public int SkillIcon = -1;
    public string? Desc1, Desc2;
    public int NeedBuildType = -1; // above 0: a building of the tribe
    public int SkillType = -1;
    public int SkillGroup = -1;
    public int SkillLevel = -1; // the highest
    [Entries, IdOf("Skill_skill")] public int[] RefuseSkills = [];
    [Entries, IdOf("Skill_skill")] public int[] PrevSkills = []; // the hero must have all of them
    [Entries, IdOf("Skill_skill")] public int[] PrevSkills2 = [], PrevSkills3 = []; // and one of each of these lists
    [Entries, IdOf("Skill_skill")] public int[] NextSkill = [];
    public int[]? Effects; // classes "SkillAlone" + number
    [IdOf("Buff_alone")] public DBCKeyValue[]? SelfBuffIDs;
    [IdOf("Buff_alone")] public int[]? Buffs, Debuffs;
    [IdOf("Fx_fx")] public int LearnEffectID;
    public string[]? Args; // "name:value" at level 1
    public DBCKeyValue[]? UpArgs; // the same at other levels
    [Entries] public int[] EquipLimit = []; // kinds of weapons; none means all
    [Column("ArgsDescText")] public DBCKeyValue[]? DescTexts;
    [Column("ArgsComText")] public DBCKeyValue[]? ComTexts;
    [Column("ArgsTipsText")] public DBCKeyValue[]? TipsTexts;
    public int Quality;
    public int CondRoomNum;
    public int SkillFight = -1; // combat value
    public bool IgnRestore; // not kept when a battle is taken up again

    private static readonly string[] pauseNames = ["hittime", "hitTime", "fogtime", "attacktime", "interval"];

    private readonly NamedArgs inputs = new();

    /// <summary>The numbers that fill the description, by level; likewise for the detailed text and the tip.</summary>
    public Dictionary<int, string[]?> ArgsDescText { get; private set; } = [];

    /// <inheritdoc cref="ArgsDescText"/>
    public Dictionary<int, string[]?> ArgsComText { get; private set; } = [];

    /// <inheritdoc cref="ArgsDescText"/>
    public Dictionary<int, string[]?> ArgsTipsText { get; private set; } = [];

    /// <summary>Whether it works unseen: no list shows it.</summary>
    [ForScripts]
    public bool IsHidden => SkillIcon == 0;

    /// <summary>Seconds that must pass before it acts again; 0 when none need to.</summary>
    public float Pause => pauseNames.Max(name => GetInputParamFloat(1, name, 0));

    /// <summary>Whether things, sets or pets bring it, and no god teaches it.</summary>
    public bool IsBrought => SkillType == 0;

    /// <summary>The highest level with a description of its own, or -1.</summary>
    public int MaxDescLevel => ArgsDescText.Keys.DefaultIfEmpty(-1).Max();

    /// <summary>A number of the skill at a level, at the next level below that has it, or the default.</summary>
    public int GetInputParamInt(int level, string key1, int defaultValue) => inputs.GetInt(key1, defaultValue, level);

    /// <inheritdoc cref="GetInputParamInt"/>
    public float GetInputParamFloat(int level, string key1, float defaultValue) => inputs.GetFloat(key1, defaultValue, level);

    /// <inheritdoc cref="GetInputParamInt"/>
    public string? GetInputParamStr(int level, string key1, string? defaultValue) => inputs.GetText(key1, defaultValue, level);

    /// <summary>Whether a number of this name says how long a skill rests.</summary>
    public static bool IsPauseName(string name) => pauseNames.Contains(name);

    /// <summary>The attributes that the skill changes at exactly that level.</summary>
    public List<GoodData> GetAllGoods(int level) => GetGoodDatas(inputs.TextsAt(level));

    partial void OnRead(RowData row)
    {
        Quality = Math.Max(0, Quality);
        SetArgs();
        ArgsDescText = ByLevel(DescTexts);
        ArgsComText = ByLevel(ComTexts);
        ArgsTipsText = ByLevel(TipsTexts);
    }

    private void SetArgs()
    {
        foreach (var arg in Args ?? [])
            inputs.OnParseArgs(arg);
        foreach (var entry in UpArgs ?? [])
            foreach (var arg in Utils.ParseStringToString(entry.StrValue) ?? [])
                inputs.OnParseArgs(arg, entry.KeyInt);
    }

    /// <summary>An entry without a level stands for level 1.</summary>
    private static Dictionary<int, string[]?> ByLevel(DBCKeyValue[]? entries)
    {
        var texts = new Dictionary<int, string[]?>();
        foreach (var entry in entries ?? [])
            texts.TryAdd(entry.KeyInt == 0 ? 1 : entry.KeyInt, Utils.ParseStringToString(entry.StrValue));
        return texts;
    }
}

public sealed class Skill_skillModel(LocalModelManager tables) : LocalModel<Skill_skill, int>(tables)
{
    private Dictionary<int, List<int>>? families;

    /// <summary>The skills of a type that the player's weapon and buildings allow.</summary>
    public List<int> GetSkillListByType(int type) =>
        [.. GetAllBeans().Where(row => row.SkillType == type && IsAllowed(row)).Select(static row => row.SkillID)];

    /// <summary>Whether the player's weapon and buildings allow a skill.</summary>
    public bool IsAllowed(Skill_skill row) =>
        (row.EquipLimit.Length == 0 || row.EquipLimit.Contains(Tables.Player.WeaponType))
            && (row.NeedBuildType <= 0 || Tables.Player.GetBuildIsOpen(row.NeedBuildType));

    /// <summary>Whether the learned skills open the way to another.</summary>
    public bool CanLearned<T>(int skillID, IReadOnlyDictionary<int, T> valuesBySkill)
    {
        if (GetBeanById(skillID) is not { } row)
            return false;
        return row.PrevSkills.All(valuesBySkill.ContainsKey) && HasOneOf(row.PrevSkills2) && HasOneOf(row.PrevSkills3);

        bool HasOneOf(int[] skills) => skills.Length == 0 || skills.Any(valuesBySkill.ContainsKey);
    }

    /// <summary>Whether the hero has learned a skill that can still rise.</summary>
    public bool CanSkillLevelUp() => Tables.Battle.Hero is { } hero && GetAllNextSkill(hero.LearnedSkills).Count > 0;

    /// <summary>The learned skills that can still rise.</summary>
    public List<int> GetAllNextSkill(IReadOnlyDictionary<int, int> learnSkills) =>
        [.. learnSkills.Where(learned => GetBeanById(learned.Key)?.SkillLevel > learned.Value).Select(learned => learned.Key)];

    public int GetSkillType(int skillID) => GetBeanById(skillID)?.SkillType ?? -1;

    /// <summary>All forms of one skill.</summary>
    public List<int> GetEqualSkill(int trueID)
    {
        families ??= GetAllBeans().Where(row => row.TrueID > 0).GroupBy(row => row.TrueID)
            .ToDictionary(family => family.Key, family => family.Select(row => row.SkillID).ToList());
        return families.GetValueOrDefault(trueID, []);
    }

    protected override void OnReload() => families = null;
}
