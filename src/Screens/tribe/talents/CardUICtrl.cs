using Mvc.Interfaces;
using Screens.Equipment;
using Screens.Shared;

namespace Screens.Tribe;

/// <summary>The talent altar in a window of its own.</summary>
public sealed partial class CardUICtrl() : BuildingPanel(TalentRules.Altar, "CardUI_Title", WindowID.WindowID_Card)
{
    private const int Talents = 2;

    [View] private Toggle Talent_Btn = null!;
    [View] private SceneObject TalentParent = null!, TalentBar = null!;
    [View] private Label Talent_Info = null!, Sure_Text = null!;
    [View] private ButtonCtrl Sure_Button = null!;

    private static LocalSave Save => LocalSave.Instance;

    protected override int FirstTab => Talents;

    protected override IEnumerable<Tab> Others => [new(Talents, Talent_Btn, () => new(TribeCardCtrl.View, TalentParent)) { Name = "天赋" }];

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        Sure_Text.Text = Text("保存");
        UpdateTalentInfo();
    }

    public override void OnHandleNotification(INotification notification)
    {
        base.OnHandleNotification(notification);
        UpdateTalentInfo();
    }

    protected override void OnInit()
    {
        base.OnInit();
        Sure_Button.onClick = static () => Questions.Ask(Text("确定要应用该分配方案吗？"), Save.SaveTalent);
    }

    protected override void OnTab(int tab) => TalentBar.SetActive(tab == Talents);

    private void UpdateTalentInfo() => Talent_Info.Text = $"{Text("未分配天赋总点数")}：{Save.GetCardHaveLevel()}\n{Text("已分配天赋总点数")}：{Save.GetCardTotalLevel()}";
}
