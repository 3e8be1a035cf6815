/*
 * Answers questions about a skill from two table rows, its own and that of its template. SetConfig
 * stores the rows, after which Init can raise IsInit; OnCleaned drops the rows and lowers the flag
 * again. Most number and text getters go through Option, Int and Text, which return a fallback
 * when the row is absent.
 */
namespace ClientLogic.Data;

public sealed partial class SkillInfo
{
    /// <summary>Both rows, or none: without them the questions below have no answer.</summary>
    public void SetConfig(RowData? config, RowData? template) =>
        (row, this.template) = template is null ? (null, null) : (config, template);

    /// <summary>Set once the skill has its rows.</summary>
    public bool IsInit { get; private set; }

    /// <summary>
    /// Call it after SetConfig, since without a template the flag is not raised. The |= keeps a
    /// flag that is already set, even if the rows have been taken away since.
    /// </summary>
    public void Init() => IsInit |= IsValid() && template is not null;

    /// <summary>The rows are looked up by whoever sets them.</summary>
    public void UpdateConfig() => IsValid();

    public bool IsCommonRune() => false;

    public RowData? GetSkillConfig() => row;

    public RowData? GetSkillTmpConfig() => template;

    public DBCKeyValue[]? GetComposeCost() => row?.GetDBCList("ComposeCost");

    public int GetSkillLevelParam() => Option("SKILL_UP_PARAM");

    public int GetRuneLevelParam() => Option("RUNE_LEVEL_UP_PARAM");

    public int GetRuneStarParam() => Option("RUNE_STAR_PARAM");

    public int GetItemID() => Option("RUNE_ITEMID");

    public int GetCost() => Option("RUNE_CONSUME");

    public int GetRuneQuality() => Int(row, "RuneQuality");

    public int GetBranch() => Int(template, "Branch");

    public int GetPos() => Int(template, "Pos");

    public int GetRoleType() => Int(template, "Role");

    public int GetPriority() => Int(template, "Priority");

    public int GetTemplateType() => Int(template, "SubType");

    public int GetIcon() => template?.GetInt("Icon", -1) ?? -1;

    public int GetTemplateID() => row?.GetInt("TemplateID", -1) ?? -1;

    public string? GetName() => Text(template, "Name");

    public string? GetDescInfo() => Text(row, "Info");

    public string? GetTemplateDesc() => Text(template, "Info");

    /// <summary>
    /// A missing row or option gives 0, so callers can't tell it from an option whose value is 0.
    /// </summary>
    private int Option(string key) => GetSubDBC(key)?.IntValue ?? 0;

    /// <summary>
    /// Without a row the result is 0, while -1 is only the default handed to GetInt. GetIcon and
    /// GetTemplateID differ: they give -1 without a row too.
    /// </summary>
    private static int Int(RowData? from, string column) => from?.GetInt(column, -1) ?? 0;

    private static string? Text(RowData? from, string column) => from is null ? "" : from.GetString(column);
}
