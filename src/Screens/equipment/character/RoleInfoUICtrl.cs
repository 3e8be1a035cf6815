using System.Globalization;
using Game.Battle;
using Mvc.Patterns;

namespace Screens.Equipment;

/// <summary>All attributes of the hero, or of another player's, in groups.</summary>
public sealed partial class RoleInfoUICtrl : MediatorCtrlBase
{
    private const string Value = "3C8F2C";

    [View] private Label Text_Title = null!, RuleText = null!;
    [View] private ButtonCtrl Button_Close = null!;
    [View] private SceneObject Content = null!, GroupCopyItem = null!;

    private readonly List<SceneObject> mGroupItemlist = [];
    private EquipAttributes lines = null!;
    private RoleInfoModuleProxy.Transfer mTransfer = new();

    public override void OnLanguageChange()
    {
        Text_Title.Text = Text("人物总属性");
        ShowGroups();
    }

    protected override void OnInit()
    {
        lines = new(Content);
        ClosePanelAction = Button_Close.onClick = () =>
        {
            mTransfer.closecallback?.Invoke();
            WindowUI.CloseWindow(WindowID.WindowID_RoleInfo);
        };
    }

    protected override void OnOpen()
    {
        mTransfer = RoleInfoModuleProxy.Given ?? new();
        OnLanguageChange();
    }

    protected override void OnClose()
    {
        lines.Clear();
        Facade.Instance.RemoveProxy(RoleInfoModuleProxy.NAME);
    }

    private void ShowGroups()
    {
        var sheet = (mTransfer.IsOtherPlayer ? GameLogic.OtherPlayerAttributeShow(true) : GameLogic.SelfAttributeShow(true)).attribute;
        var groups = LocalModelManager.Instance.RoleInfo_Attr.GetAttrTypeDict().ToList();
        lines.Clear();
        foreach (var (heading, (type, names)) in Suits.Fill(mGroupItemlist, GroupCopyItem, groups))
        {
            heading.Find("Text")?.GetComponent<Label>()?.Text = Text($"人物属性类型_{type}");
            heading.Transform.SetAsLastSibling();
            foreach (var name in names)
                if (sheet.GetAttrValue(name) is { Length: > 0 } value) // some numbers are not for players
                    lines.Add(name, Text("Attr_" + name), AttributeTexts.GetStringColor(Written(value) + (name.Contains('%') ? "%" : ""), Value));
        }

        // What heals heals less when it is much; that wants a word.
        RuleText.Text = groups.Exists(static group => group.Value.Exists(static name => name is "HPAdd" or "HPAdd%")) ? Text("生命恢复效果说明") : "";
        RuleText.SceneObject.SetActive(RuleText.Text.Length > 0);
        RuleText.Transform.SetAsLastSibling();
    }

    /// <summary>Two decimals for what has more, and for what is too long to be looked through.</summary>
    private static string Written(string value) =>
        ValueHelper.ConvertFloat(value, out var number) && !int.TryParse((number * 100).ToString("G7", CultureInfo.InvariantCulture), out _) ? number.ToString("F2", CultureInfo.InvariantCulture) : value;
}
