using Mvc.Patterns;
using Screens.Equipment;

namespace Screens.Pets;

/// <summary>All that a pet is worth: its attack, and what awakenings and soul skills add to it.</summary>
public sealed partial class BabyAttrInfoUICtrl : MediatorCtrlBase
{
    private const string Own = "pet:", Shared = "allpet:", Value = "3C8F2C";
    private const float PlainCrit = 150;

    [View] private Label TitleText = null!, RuleText = null!;
    [View] private ButtonCtrl SureBtn = null!;
    [View] private SceneObject ItemTran = null!;

    private EquipAttributes lines = null!;
    private int mBabyID = -1;

    private static LocalSave Save => LocalSave.Instance;

    private static LocalModelManager Tables => LocalModelManager.Instance;

    public override void OnLanguageChange()
    {
        lines.Clear();
        if (Tables.Character_Baby.GetBeanById(mBabyID) is not { } row)
            return;
        TitleText.Text = PetTexts.Spaced(Text(row.Name!), Text("总属性"));
        var sheet = Sum(row);
        foreach (var (name, value) in sheet)
            lines.Add(name, Text("Attr_" + name), AttributeTexts.GetStringColor(ValueHelper.ConvertToString(value) + (name.Contains('%') ? "%" : ""), Value));
        RuleText.Text = sheet.Keys.Any(static name => name is "HPAdd" or "HPAdd%") ? Text("生命恢复效果说明") : "";
        RuleText.Transform.SetAsLastSibling();
    }

    protected override void OnInit()
    {
        lines = new(ItemTran);
        ClosePanelAction = SureBtn.onClick = () => WindowUI.CloseWindow(WindowID.WindowID_BabyAttrInfoUI);
    }

    protected override void OnOpen()
    {
        mBabyID = RoleInfoModuleProxy.Given?.BabyID ?? -1;
        OnLanguageChange();
    }

    protected override void OnClose()
    {
        lines.Clear();
        Facade.Instance.RemoveProxy(RoleInfoModuleProxy.NAME);
    }

    private static Dictionary<string, float> Sum(Character_Baby row)
    {
        var sheet = Tables.CharBabyAttr.GetAllBeans().Where(static line => line.Attribute is { Length: > 0 }).DistinctBy(static line => line.Attribute)
            .ToDictionary(static line => line.Attribute!, static line => line.Attribute == "CritValue%" ? PlainCrit : 0);
        foreach (var pet in Save.GetBabyList(false))
        {
            if (pet is { BabyID: < 1 } or { WakeLevel: < 1 })
                continue;
            if (pet.BabyID == row.BabyID)
                Tables.Character_Baby.GetBabyWakeLevelAttributes(pet.BabyID, pet.Wake2Level, Own).ForEach(text => Add(sheet, text));
            Tables.Character_Baby.GetBabyWakeLevelAttributes(pet.BabyID, pet.Wake2Level, Shared).ForEach(text => Add(sheet, text));
        }

        foreach (var soul in Save.RunData.BabyData.BabySoulSkillList.AsSpan())
            if (soul.Level > 0)
                Add(sheet, Save.GetBabySoul_Attributes(Shared, Tables.BabySoul.GetBeanById(soul.SkillID)?.Attributes, soul.Level));
        var mine = Save.GetBabyInfo(row.BabyID, false, false);
        if (sheet.ContainsKey("Attack"))
            sheet["Attack"] = (float)Save.GetBabyDPS(mine.Level, mine.Star, row);
        return sheet;
    }

    private static void Add(Dictionary<string, float> sheet, string text)
    {
        if (Qel.Util.Utils.RemoveStringBracket(text).Split(' ') is [var name, var sign, var amount, ..] && name is not ("Attack" or "Attack%") && sheet.ContainsKey(name))
            sheet[name] += Goods_goods.GetSymbol(sign) * ValueHelper.ConvertFloatParse(amount);
    }
}
