using static TableTool.Goods_goods;

namespace Screens.Equipment;

/// <summary>What gems give, for the player to read.</summary>
public static class GemTexts
{
    /// <summary>Kinds of gems from this one on are bright ones: they have attributes and skills of their own.</summary>
    private const int FirstBright = 4;

    private static LocalModelManager Tables => LocalModelManager.Instance;

    public static bool IsBright(Equip_equip? gem) => gem is { Type: >= FirstBright };

    /// <summary>The later sockets of a piece take bright gems too, once it has come far enough.</summary>
    public static bool TakesBright(int socket, int stage) => socket >= 2 && stage >= 5;

    /// <summary>The attributes of a bright gem, then its skills, with an empty line between them.</summary>
    public static string OfBright(Equip_equip gem)
    {
        var attributes = string.Join('\n', GetGoodDatas(gem.Attributes).Select(GetGoodShowData).Select(shown => AttributeTexts.GetIcon(shown.goodDataType) + shown));
        var skills = string.Join('\n', Tables.Equip_equip.GetSkillAttributesFormLocal(new() { EquipID = gem.Id }));
        return string.Join("\n\n", new[] { attributes, skills }.Where(text => text.Length > 0));
    }
}
