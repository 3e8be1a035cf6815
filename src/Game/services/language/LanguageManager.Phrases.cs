using System.Globalization;

namespace Game.Services;

/// <summary>Texts that many screens need: skills, discounts, countdowns, stages.</summary>
public sealed partial class LanguageManager
{
    /// <summary>The space between two words that are joined by code. Chinese and Japanese have none.</summary>
    public string WordGap => IsChinese || IsJapanese ? "" : " ";

    /// <summary>The name of a person. Villagers have another name in each language.</summary>
    public string GetPersonName(string name) => ContainsTID($"村民_{name}") ? GetLanguageByTID($"村民_{name}") : name;

    public string GetMonsterName(int monster) => GetLanguageByTID($"monstername{monster}");

    public string GetSkillName(int skill) => GetLanguageByTID("技能名称" + SkillTextNumber(skill));

    /// <summary>The description of a skill at level 1.</summary>
    public string GetSkillContent(int skill) =>
        GetSkillDesc(skill, LocalModelManager.Instance.Skill_skill.GetBeanById(skill)?.ArgsDescText.GetValueOrDefault(1) ?? []);

    /// <summary>The description of a skill with these numbers, and with what its row adds to it: see <see cref="SkillTerms"/>.</summary>
    public string GetSkillDesc(int skill, params ReadOnlySpan<object?> args) =>
        SkillTerms.AddTo(GetLanguageByTID("技能描述" + SkillTextNumber(skill), TranslateArgs(args)), skill);

    public string GetSkillComText(int skill, params ReadOnlySpan<object?> args) =>
        GetLanguageByTID("技能详细" + SkillTextNumber(skill), TranslateArgs(args));

    public string GetSkillTipsText(int skill, params ReadOnlySpan<object?> args) =>
        GetLanguageByTID("tips" + SkillTextNumber(skill), TranslateArgs(args));

    /// <summary>The text about the special effect of a piece of equipment; empty when it has none.</summary>
    public string GetEquipSpecialInfo(int equip) => GetString(GetLanguageConf("装备特性描述" + equip)) ?? "";

    public string GetSecond(int seconds) => GetLanguageByTID("倒计时_s", seconds);

    /// <summary>Stage and layer from one number: 1205 is layer 5 of stage 12.</summary>
    public string GetStageLayer(int stageAndLayer) => GetLanguageByTID("stagelist_stage_layer", stageAndLayer / 100, stageAndLayer % 100);

    /// <summary>A discount in the words of the language. It is given as the price in tenths of the full one: 7 is "7折" or "30%".</summary>
    public string GetDisCountStr(float discount)
    {
        var word = GetLanguageByTID("折");
        var percentOff = (int)MathF.Round(100 - 10 * discount, 3);
        return CurrentLanguage switch
        {
            LanguageIds.English or LanguageIds.Indonesian or LanguageIds.Russian or LanguageIds.Spanish => $"{percentOff}%{word}",
            LanguageIds.Japanese => $"{(int)MathF.Ceiling(10 - discount)}{word}",
            LanguageIds.Korean or LanguageIds.Portuguese => $"-{percentOff}%",
            LanguageIds.Thai => $"{word}{percentOff}%",
            _ => discount.ToString("0.#", CultureInfo.InvariantCulture) + word,
        };
    }

    /// <summary>The number in the text ids of a skill. It is that of the icon, since skills with the same icon share their texts.</summary>
    private static int SkillTextNumber(int skill) =>
        LogicClientConfig.Instance.GetRow("Skill_skill", skill)?.GetInt("SkillIcon", skill) ?? skill;

    private object?[] TranslateArgs(ReadOnlySpan<object?> args)
    {
        var texts = args.ToArray();
        for (var i = 0; i < texts.Length; i++)
            texts[i] = GetLanguageText(texts[i]?.ToString() ?? "");
        return texts;
    }
}
