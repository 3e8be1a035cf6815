using Game.Battle;
using Screens.Shared;
using static Game.Ui.WindowID;

namespace Screens.Battle;

/// <summary>
/// The window of a paused battle in the tribe's defence. The second list shows the skills of wonder, and a panel explains how
/// the hero gets them.
/// </summary>
[Window(WindowID.WindowID_WonderfulFightPauseUI, "BaoWeiBuLuo/buluopauseuipanel",
    Layer = eInGame, State = WindowState.InBattle, Name = "WonderfulFightPauseUIMediator")]
public sealed partial class WonderfulFightPauseUICtrl : SaiJiPauseUICtrl
{
    [View] private ButtonCtrl TipsBtn = null!, btn_CloseTip = null!;
    [View] private SceneObject TipRule = null!;
    [View] private Label txt_RuleDes = null!;

    private Sheet ruleSheet = null!;

    protected override string SpecialTitle => "技能类型21";

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        txt_RuleDes.Text = Text("奇遇规则");
    }

    protected override void OnInit()
    {
        base.OnInit();
        ruleSheet = new(TipRule, btn_CloseTip);
        TipsBtn.onClick = ruleSheet.Open;
    }

    protected override void OnClose()
    {
        ruleSheet.Close();
        base.OnClose();
    }

    protected override void CloseWindow() => WindowUI.CloseWindow(WindowID_WonderfulFightPauseUI);

    protected override void InitSkillIcon()
    {
        InitNormelSkill();
        var skills = GameLogic.Self?.GetWonderfulSkills() ?? [];
        NoneTipsText2.Text = skills.Count == 0 ? Text("暂未拥有任何奇遇技能！") : "";
        SpecialSkills.Show(skills, (skill, index) => ShowSkillInfo(skill, index, level: 0));
    }
}
