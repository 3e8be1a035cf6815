using ClientLogic.Common.ConfigBase;
using TableTool;
using static ContentBuild.TableRules;

namespace ContentBuild;

/// <summary>
/// Finds what two tables describe, and what has another name or picture in each: wings and the item that brings them, or a talent and
/// its skill. Players would take it for two things.
/// </summary>
internal sealed class TwinChecks(LocalModelManager tables, string content)
{
    /// <summary>The drawings behind names that are no files of their own.</summary>
    private readonly Dictionary<string, string> drawings = PictureNames.Drawings(content);

    public IEnumerable<TableFault> Run() =>
    [
        .. Each(tables.Wing, "ConsumeSet", row => Fault(new($"翅膀名称_{row.ID}", row.Icon), ItemIn(row.ConsumeSet))),
        .. Each(tables.Wardrobe, "ConsumeSet", row => Fault(new($"衣橱名称_{row.ID}", row.Icon), ItemIn(row.ConsumeSet))),
        .. Each(tables.Head, "ConsumeSet", row => Fault(new($"头像名称_{row.ID}", row.Icon), ItemIn(row.ConsumeSet))),
        .. Each(tables.Fashion_fashion, "ItemID", row => Fault(new(row.Name ?? "", row.Icon), Item(row.ItemID))),
        .. Each(tables.FestivalShop, "RewardList", row =>
            Fault(new($"节日商店名称_{row.ID}", row.ShopIcon), OnlyThingIn(row.RewardList))),
        .. Each(tables.Artizan, "EquipSet", row => Fault(new($"神器名称_{row.ID}"), SkillOfSeries(row.EquipSet?[0].IntValue))),
        .. Each(tables.Skill_slotout, "SkillID", row => Fault(new($"天赋名称{row.GroupID}", $"talent{row.Cid}"), Skill(row.SkillID))),
        .. Each(tables.BabySoul, "SoulSkill", row => Fault(new($"宠物魂技名称_{row.ID}", row.Icon), Skill(row.SoulSkill))),
        .. Each(tables.God_Spring, "SkillID", row => Fault(new($"泉水名称{row.GroupID}", row.Icon), Skill(row.SkillID))),
    ];

    private Look? ItemIn(DBCKeyValue[]? price) =>
        price.Costs().Find(static cost => !cost.IsCurrency()) is { } item ? Item(item.id) : null;

    private Look? OnlyThingIn(DBCKeyValue[]? rewards) => rewards.Rewards() switch
    {
        [var money] when money.IsCurrency() => new($"货币名称{money.id}", tables.Currency_Info.GetBeanById(money.id)?.Icon),
        [var item] => Item(item.id),
        _ => null,
    };

    private Look? Item(int id) =>
        tables.Equip_equip.GetBeanById(id) is { } row ? new($"装备名称{row.EquipIcon}", $"{row.EquipIcon}") : null;

    /// <summary>The skill that the pieces of a series have. It is drawn as a skill there, and not as an artifact.</summary>
    private Look? SkillOfSeries(int? series)
    {
        var piece = tables.Equip_equip.GetAllBeans().Find(piece => piece.GroupID == series);
        return Skill(piece?.AdditionSkillIds.FirstOrDefault() ?? 0) is { } skill ? new(skill.NameId) : null;
    }

    private Look? Skill(int id) =>
        tables.Skill_skill.GetBeanById(id) is { } row ? new($"技能名称{row.SkillIcon}", $"{row.SkillIcon}") : null;

    private string? Fault(Look look, Look? twin)
    {
        if (twin is null)
            return null;
        if (NamesOf(look) is [_, ..] names && NamesOf(twin) is [_, ..] others && !names.SequenceEqual(others))
            return $"The texts '{look.NameId}' and '{twin.NameId}' name the same thing, and differ.";
        return look.Picture is { Length: > 0 } && twin.Picture is not null && DrawingOf(look.Picture) != DrawingOf(twin.Picture)
            ? $"The pictures '{look.Picture}' and '{twin.Picture}' show the same thing, and differ."
            : null;
    }

    private string DrawingOf(string picture) => drawings.GetValueOrDefault(picture, picture);

    /// <summary>Its name in each language; none where it has no name of its own.</summary>
    private string?[] NamesOf(Look look) =>
        tables.Store.GetTable(LanguageTable.Name) is ConfigTable texts && texts.GetRow(look.NameId) is { } row
            ? [.. texts.ColHeader.Skip(1).Select(language => row.GetString(language.valueName))]
            : [];

    private sealed record Look(string NameId, string? Picture = null);
}
