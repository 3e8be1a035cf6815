using System.Globalization;
using Game.Battle;
using Mvc.Patterns;
using Screens.Shared;

namespace Screens.Equipment;

/// <summary>Lists all attributes of the hero, or of another player's hero, in groups.</summary>
[Window(WindowID.WindowID_RoleInfo, "roleinfopanel", IsPop = false)]
public sealed partial class RoleInfoUICtrl : MediatorCtrlBase
{
    private const string ValueColor = "3C8F2C";
    private const float TipsButtonX = -100;

    [View] private Label Text_Title = null!, RuleText = null!;
    [View] private ButtonCtrl Button_Close = null!, TipsBtn = null!, RuleCloseBtn = null!;
    [View] private SceneObject Content = null!, GroupCopyItem = null!, RuleObj = null!;

    private readonly List<SceneObject> groupCells = [];
    private EquipAttributes lines = null!;
    private Sheet ruleSheet = null!;
    private RoleInfoModuleProxy.Transfer transfer = new();

    public override void OnLanguageChange()
    {
        Text_Title.Text = Text("人物总属性");
        RuleText.Text = Text("生命恢复效果说明");
        ShowGroups();
    }

    protected override void OnInit()
    {
        lines = new(Content);
        ruleSheet = new(RuleObj, RuleCloseBtn);
        TipsBtn.onClick = ruleSheet.Open;
        ClosePanelAction = Button_Close.onClick = () =>
        {
            transfer.closecallback?.Invoke();
            WindowUI.CloseWindow(WindowID.WindowID_RoleInfo);
        };
    }

    protected override void OnOpen()
    {
        transfer = RoleInfoModuleProxy.Arguments ?? new();
        OnLanguageChange();
    }

    protected override void OnClose()
    {
        ruleSheet.Close();
        lines.Clear();
        Facade.Instance.RemoveProxy(RoleInfoModuleProxy.NAME);
    }

    private void ShowGroups()
    {
        var owner = transfer.IsOtherPlayer ? GameLogic.OtherPlayerAttributeShow(isUI: true) : GameLogic.SelfAttributeShow(isUI: true);
        var sheet = owner.attribute;
        var groups = Tables.RoleInfo_Attr.GetAttrTypeDict().ToList();
        lines.Clear();
        foreach (var (heading, (type, names)) in Suits.FillCells(groupCells, GroupCopyItem, groups))
        {
            heading.Find("Text")?.GetComponent<Label>()?.Text = Text($"人物属性类型_{type}");
            heading.Transform.SetAsLastSibling();
            foreach (var name in names)
                if (sheet.GetAttrValue(name) is { Length: > 0 } value) // some numbers are not for players
                {
                    var valueText = RoundLong(value) + (name.Contains('%') ? "%" : "");
                    var line = lines.Add(name, Text("Attr_" + name), AttributeTexts.GetStringColor(valueText, ValueColor));
                    AddTipsButton(name, line);
                }
        }
    }

    /// <summary>Puts the button with the rules of healing beside the attributes that they are about.</summary>
    private void AddTipsButton(string name, EquipInfoAttributeOne line)
    {
        if (name is not ("HPAdd" or "HPAdd%"))
            return;
        GameTools.SetParentNormal(TipsBtn.SceneObject, line.SceneObject);
        ((RectTransform)TipsBtn.Transform).AnchoredPosition = new(TipsButtonX, 0);
        TipsBtn.SceneObject.SetActive(true);
    }

    /// <summary>Rounds a number to two decimals if it has more, or if it is too long for seven digits.</summary>
    private static string RoundLong(string value)
    {
        if (!ValueHelper.ConvertFloat(value, out var number))
            return value;
        var hundredths = (number * 100).ToString("G7", CultureInfo.InvariantCulture);
        return int.TryParse(hundredths, out _) ? value : number.ToString("F2", CultureInfo.InvariantCulture);
    }
}
