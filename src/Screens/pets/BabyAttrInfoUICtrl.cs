using ClientLogic.Data;
using Mvc.Patterns;
using Screens.Equipment;
using Screens.Shared;

namespace Screens.Pets;

/// <summary>A line about one attribute of a pet. Some attributes have a button with an explanation.</summary>
public sealed partial class PetAttribute : Component
{
    [View] public Label Text_Attribute { get; private set; } = null!;

    [View] public ButtonCtrl TipsBtn { get; private set; } = null!;
}

/// <summary>All attributes of a pet: its attack, and what awakenings and soul skills add to it.</summary>
[Window(WindowID.WindowID_BabyAttrInfoUI, "petinfopanel", IsPop = false)]
public sealed partial class BabyAttrInfoUICtrl : MediatorCtrlBase
{
    private const string OwnPrefix = "pet:", SharedPrefix = "allpet:", ValueColor = "6BE802";
    private const float UsualCritValue = 150;

    [View] private Label TitleText = null!, AttrText = null!, RuleText = null!;
    [View] private ButtonCtrl SureBtn = null!, RuleCloseBtn = null!;
    [View] private PetAttribute AttributeItem = null!;
    [View] private SceneObject RuleObj = null!;

    private CopiedCells<PetAttribute> lines = null!;
    private Sheet ruleSheet = null!;
    private int babyID = -1;

    public override void OnLanguageChange()
    {
        AttrText.Text = Text("属性");
        RuleText.Text = Text("生命恢复效果说明");
        if (Tables.Character_Baby.GetBeanById(babyID) is not { } row)
            return;
        TitleText.Text = AttributeTexts.JoinWithSpace(Text(row.Name!), Text("总属性"));
        lines.Show([.. SumAttributes(row)], (line, entry) =>
        {
            var (name, value) = entry;
            line.SceneObject.Name = name;
            var amount = ValueHelper.ConvertToString(value) + (name.Contains('%') ? "%" : "");
            line.Text_Attribute.Text = AttributeTexts.Labelled(Text("Attr_" + name), AttributeTexts.GetStringColor(amount, ValueColor));
            line.TipsBtn.SceneObject.SetActive(name is "HPAdd" or "HPAdd%");
            line.TipsBtn.onClick = ruleSheet.Open;
        });
    }

    protected override void OnInit()
    {
        lines = new(AttributeItem);
        ruleSheet = new(RuleObj, RuleCloseBtn);
        ClosePanelAction = SureBtn.onClick = () => WindowUI.CloseWindow(WindowID.WindowID_BabyAttrInfoUI);
    }

    protected override void OnOpen()
    {
        babyID = RoleInfoModuleProxy.Arguments?.BabyID ?? -1;
        OnLanguageChange();
    }

    protected override void OnClose()
    {
        ruleSheet.Close();
        Facade.Instance.RemoveProxy(RoleInfoModuleProxy.NAME);
    }

    private static Dictionary<string, float> SumAttributes(Character_Baby row)
    {
        var rows = Tables.CharBabyAttr.GetAllBeans().Where(static line => line.Attribute is { Length: > 0 });
        var sums = rows.DistinctBy(static line => line.Attribute)
            .ToDictionary(static line => line.Attribute!, static line => line.Attribute == "CritValue%" ? UsualCritValue : 0);
        AddAttribute(sums, $"AttackSpeed% + {row.AttackSpeed}"); // some pets are quicker than others by nature
        AddAwakenings(sums, row.BabyID);
        AddSouls(sums);
        // AttackOf already includes everything that raises the attack.
        var pet = Save.GetBabyInfo(row.BabyID);
        if (sums.ContainsKey("Attack"))
            sums["Attack"] = (float)Save.PetCare.AttackOf(pet.Level, pet.Star, row);
        return sums;
    }

    /// <summary>Adds the attributes of awakenings. Some strengthen all pets, others only the pet that has awoken.</summary>
    private static void AddAwakenings(Dictionary<string, float> sums, int shownPetID)
    {
        foreach (var pet in Save.GetBabyList(isOther: false))
        {
            if (pet.BabyID < 1 || pet.WakeLevel < 1)
                continue;
            if (pet.BabyID == shownPetID)
                AddAwakening(sums, pet, OwnPrefix);
            AddAwakening(sums, pet, SharedPrefix);
        }
    }

    private static void AddSouls(Dictionary<string, float> sums)
    {
        foreach (var soul in Save.RunData.BabyData.BabySoulSkillList.AsSpan())
        {
            if (soul.Level <= 0)
                continue;
            var attributes = Tables.BabySoul.GetBeanById(soul.SkillID)?.Attributes;
            AddAttribute(sums, Save.PetCare.SoulAttribute(SharedPrefix, attributes, soul.Level));
        }
    }

    private static void AddAwakening(Dictionary<string, float> sums, DPlayerBabyInfo pet, string prefix) =>
        Tables.Character_Baby.GetBabyWakeLevelAttributes(pet.BabyID, pet.Wake2Level, prefix)
            .ForEach(text => AddAttribute(sums, text));

    private static void AddAttribute(Dictionary<string, float> sums, string text)
    {
        if (Qel.Util.Utils.RemoveStringBracket(text).Split(' ') is not [var name, var sign, var amount, ..])
            return;
        if (name is not ("Attack" or "Attack%") && sums.ContainsKey(name))
            sums[name] += Goods_goods.GetSymbol(sign) * ValueHelper.ConvertFloatParse(amount);
    }
}
