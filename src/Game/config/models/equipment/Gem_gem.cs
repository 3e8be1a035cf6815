using Game.Services;
using static TableTool.Goods_goods;

namespace TableTool;

/// <summary>The powers of a gem, by where its equipment is worn. Each part is an attribute text or the number of a skill.</summary>
[TableRow]
public sealed partial class Gem_gem
{
    [IdOf("Equip_equip")] public int ID = -1;
    [AttributeTexts(OrSkills = true)] public string[]? AttackPos;
    [AttributeTexts(OrSkills = true)] public string[]? DefencePos;
    [AttributeTexts(OrSkills = true)] public string[]? OtherPos;

    /// <summary>The parts for a kind of place: 1 weapon, 2 armour, 3 all others.</summary>
    public string[] PartsFor(int placeKind) => placeKind switch
    {
        1 => AttackPos,
        2 => DefencePos,
        3 => OtherPos,
        _ => null,
    } ?? [];
}

public sealed class Gem_gemModel(LocalModelManager tables) : LocalModel<Gem_gem, int>(tables)
{
    /// <summary>The first socket that takes coloured gems too, and the stage that a piece must have for it.</summary>
    private const int FirstColouredSocket = 2, ColouredStage = 5;

    private static readonly string[] titles = ["武器：", "防具：", "饰品："];
    private static readonly string[] shortTitles = ["（武器）", "（防具）", "（饰品）"];

    /// <summary>The kind of the place where a piece is worn: 1 weapon, 2 armour, 3 all others, -1 for none.</summary>
    public static int GetGemPos(int equipPosition) => equipPosition switch
    {
        WornPlace.Weapon => 1,
        WornPlace.Clothes => 2,
        >= 1 and <= 7 => 3,
        _ => -1,
    };

    /// <summary>Whether a socket of a piece also takes coloured gems.</summary>
    public static bool TakesColoured(int socket, int stage) => socket >= FirstColouredSocket && stage >= ColouredStage;

    public List<GoodData> GetAttributes(int gemID, int parentPos) =>
        GetGoodDatas(GetBeanById(gemID)?.PartsFor(GetGemPos(parentPos)).Where(part => !int.TryParse(part, out _)));

    /// <summary>The powers of the gem in one kind of place, as texts for the player.</summary>
    public List<string> GetGemAttributes(int gemID, int placeKind, bool showTitle) =>
        placeKind is < 1 or > 3 ? [] : PowerTexts(gemID, placeKind, showTitle ? titles[placeKind - 1] : null);

    /// <summary>The powers of the gem in all kinds of place, as texts for the player.</summary>
    public List<string> GetGemAttributes2(int gemID) =>
        [.. Enumerable.Range(1, 3).SelectMany(placeKind => PowerTexts(gemID, placeKind, shortTitles[placeKind - 1]))];

    private List<string> PowerTexts(int gem, int placeKind, string? titleId)
    {
        var language = LanguageManager.Instance;
        var title = titleId is null ? "" : language.GetLanguageByTID(titleId);
        var texts = new List<string>();
        foreach (var part in GetBeanById(gem)?.PartsFor(placeKind) ?? [])
        {
            var text = int.TryParse(part, out var skill)
                ? language.GetSkillDesc(skill)
                : GetGoodShowData(part)?.ToString();
            if (text is not null)
                texts.Add(language.IsNeedRightToLeft ? text + title : title + text);
        }

        return texts;
    }
}
