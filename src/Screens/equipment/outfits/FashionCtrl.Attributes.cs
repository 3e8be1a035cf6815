/*
 * Lists the chosen outfit's attributes in two places, on the main page and on the page that raises
 * it, with its level beside them. Both entry points write the level first and then fill their own
 * set of rows through one shared method, which takes the colours and the effect as arguments.
 * Everything is read anew through chosenID at each call, so both must run again after the choice
 * or the level changes. InitAttributeRows has to run before either of them, since it creates the
 * row sets.
 */
using Screens.Shared;
using static TableTool.Goods_goods;

namespace Screens.Equipment;

/// <summary>Shows the attributes that the chosen outfit gives while it is worn. What the next level adds is green.</summary>
public sealed partial class FashionCtrl
{
    private const string MainLockedColor = "89A2B4", MainValueColor = "FFFFFF";
    private const string InfoLockedColor = "89A2B4", InfoValueColor = "6E4D32";
    private const string GainColor = "31E000";

    [View] private EquipStarAttributeOne attributecopyitem = null!;
    [View] private SceneObject BaseAttrTran = null!, BaseAttrTran2 = null!;
    [View] private Label LevelText = null!, mLevelNumText = null!, LevelText2 = null!, mLevelNumText2 = null!;
    [View] private ProgressCtrl LevelProgress = null!, LevelProgress2 = null!;

    private CopiedCells<EquipStarAttributeOne> baseRows = null!, infoRows = null!;

    public void InitBaseAttr1()
    {
        ShowLevel(LevelText, mLevelNumText, LevelProgress);
        // At level 0 the rows preview what level 1 would give, so the locked colour marks them as
        // not yet gained.
        var color = LevelOf(chosenID) > 0 ? MainValueColor : MainLockedColor;
        ShowAttributes(baseRows, color, color, playsEffect: false);
    }

    /// <param name="playsEffect">Whether the outfit has just been raised.</param>
    public void InitBaseAttr2(bool playsEffect)
    {
        ShowLevel(LevelText2, mLevelNumText2, LevelProgress2);
        ShowAttributes(infoRows, nameColor: null, InfoValueColor, playsEffect);
    }

    private void InitAttributeRows()
    {
        baseRows = new(attributecopyitem, BaseAttrTran);
        infoRows = new(attributecopyitem, BaseAttrTran2);
    }

    private void ShowLevel(Label word, Label number, ProgressCtrl bar)
    {
        var level = LevelOf(chosenID);
        // The hero's level caps the outfit's level, and so does the number of levels in the table.
        // With hero level 12 and 30 table entries, an outfit of level 5 shows 5/12.
        var maxLevel = Math.Min(Save.GetLevel(), Rows.GetBaseAttrDict(chosenID).Count);
        word.Text = Text("LV");
        number.Text = $"{level}/{maxLevel}";
        // An outfit without table entries has a maximum of 0; the test keeps 0/0 from putting NaN
        // into the bar.
        bar.Value = maxLevel > 0 ? level / (float)maxLevel : 0;
    }

    /// <param name="nameColor">The colour of the names; null for the colour that each attribute has.</param>
    private void ShowAttributes(CopiedCells<EquipStarAttributeOne> rows, string? nameColor, string valueColor, bool playsEffect)
    {
        var level = LevelOf(chosenID);
        var byLevel = Rows.GetBaseAttrDict(chosenID);
        // Stays empty unless the outfit can be raised right now, and then no line shows a gain.
        var nextAttributes = IsLevelUpEnough ? Read(level + 1) : [];
        var currentAttributes = Read(Math.Max(1, level));
        var currentLines = currentAttributes.Select(attribute =>
        {
            var nextAttribute = nextAttributes.Find(candidate => candidate.goodType == attribute.goodType);
            return (Shown: attribute, Value: attribute.value + GainText(attribute.value, nextAttribute?.value));
        });
        // Attributes that begin at the next level have no current line to extend, so they follow
        // at the end with their whole value as the gain, such as (+12).
        var newLines = nextAttributes.Where(later => !currentAttributes.Exists(attribute => attribute.goodType == later.goodType))
            .Select(static later => (Shown: later, Value: GainText("0", later.value)));
        rows.Show([.. currentLines, .. newLines], (row, line) =>
        {
            var attribute = line.Shown;
            var name = AttributeTexts.Join(attribute.goodType, ": ");
            var coloredName = nameColor is null
                ? AttributeTexts.GetAttributeBaseEx(name, attribute.goodDataType)
                : AttributeTexts.GetStringColor(name, nameColor);
            var value = AttributeTexts.GetStringColor(AttributeTexts.Join(attribute.symbol, line.Value), valueColor);
            row.SetText(AttributeTexts.Join(coloredName, value));
            row.SetIcon(attribute.goodDataType);
            row.FashionLevelUpEffect(playsEffect);
        });

        // A level without an entry gives an empty list instead of an exception.
        List<GoodShowData> Read(int key) => [.. byLevel.GetValueOrDefault(key, []).Select(GetGoodShowData)];
    }

    /// <summary>By how much an attribute rises, in green; empty when it does not.</summary>
    private static string GainText(string current, string? next)
    {
        // The percent sign is cut off so that the rest reads as a number: from 5% to 7% gives
        // (+2). A missing next value, or text that is no number, gives an empty string.
        if (next is null || !ValueHelper.ConvertFloat(current.TrimEnd('%'), out var from))
            return "";
        if (!ValueHelper.ConvertFloat(next.TrimEnd('%'), out var to))
            return "";
        return AttributeTexts.GetStringColor($"({AttributeTexts.Join("+", ValueHelper.ConvertToString(to - from))})", GainColor);
    }
}
