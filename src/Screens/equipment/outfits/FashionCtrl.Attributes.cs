using Screens.Shared;
using static TableTool.Goods_goods;

namespace Screens.Equipment;

/// <summary>What an outfit gives while it is worn, with what the next level adds in green.</summary>
public sealed partial class FashionCtrl
{
    private const string MainLocked = "89A2B4", MainValue = "FFFFFF", InfoLocked = "89A2B4", InfoValue = "6E4D32", Gain = "31E000";

    [View] private EquipStarAttributeOne attributecopyitem = null!;
    [View] private SceneObject BaseAttrTran = null!, BaseAttrTran2 = null!;
    [View] private Label LevelText = null!, mLevelNumText = null!, LevelText2 = null!, mLevelNumText2 = null!;
    [View] private ProgressCtrl LevelProgress = null!, LevelProgress2 = null!;

    private CopiedCells<EquipStarAttributeOne> baseRows = null!, infoRows = null!;

    public void InitBaseAttr1()
    {
        ShowLevel(LevelText, mLevelNumText, LevelProgress);
        var color = LevelOf(selectID) > 0 ? MainValue : MainLocked;
        ShowAttributes(baseRows, color, color, false);
    }

    /// <param name="playEffect">The outfit has just risen.</param>
    public void InitBaseAttr2(bool playEffect)
    {
        ShowLevel(LevelText2, mLevelNumText2, LevelProgress2);
        ShowAttributes(infoRows, null, InfoValue, playEffect);
    }

    private void InitRows() => (baseRows, infoRows) = (new(attributecopyitem, BaseAttrTran), new(attributecopyitem, BaseAttrTran2));

    private void ShowLevel(Label word, Label number, ProgressCtrl bar)
    {
        var level = LevelOf(selectID);
        var most = Math.Min(Save.GetLevel(), Rows.GetBaseAttrDict(selectID).Count);
        word.Text = Text("LV");
        number.Text = $"{level}/{most}";
        bar.Value = most > 0 ? level / (float)most : 0;
    }

    /// <param name="nameColor">Null for the colour that each attribute has.</param>
    private void ShowAttributes(CopiedCells<EquipStarAttributeOne> rows, string? nameColor, string valueColor, bool playEffect)
    {
        var level = LevelOf(selectID);
        var byLevel = Rows.GetBaseAttrDict(selectID);
        var next = IsLevelUpEnough ? Read(level + 1) : [];
        var now = Read(Math.Max(1, level));
        var lines = now.Select(shown =>
            (shown, Text: shown.value + Rise(shown.value, next.Find(later => later.goodType == shown.goodType)?.value)))
            .Concat(next.Where(later => !now.Exists(shown => shown.goodType == later.goodType))
                .Select(static later => (shown: later, Text: Rise("0", later.value))));
        rows.Show([.. lines], (row, line) =>
        {
            var name = AttributeTexts.Join(line.shown.goodType, ": ");
            row.SetText(AttributeTexts.Join(nameColor is null
                ? AttributeTexts.GetAttributeBaseEx(name, line.shown.goodDataType)
                : AttributeTexts.GetStringColor(name, nameColor),
                AttributeTexts.GetStringColor(AttributeTexts.Join(line.shown.symbol, line.Text), valueColor)));
            row.SetIcon(line.shown.goodDataType);
            row.FashionLevelUpEffect(playEffect);
        });

        List<GoodShowData> Read(int key) => [.. byLevel.GetValueOrDefault(key, []).Select(GetGoodShowData)];
    }

    private static string Rise(string now, string? next) =>
        next is null || !ValueHelper.ConvertFloat(now.TrimEnd('%'), out var from)
            || !ValueHelper.ConvertFloat(next.TrimEnd('%'), out var to) ? ""
            : AttributeTexts.GetStringColor($"({AttributeTexts.Join("+", ValueHelper.ConvertToString(to - from))})", Gain);
}
