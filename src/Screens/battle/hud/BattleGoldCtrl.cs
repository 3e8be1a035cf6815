using Game.Battle;

namespace Screens.Battle;

/// <summary>Shows the gold of the run, and beside it what was just picked up.</summary>
public sealed partial class BattleGoldCtrl : Component
{
    private const string ExplainedSetting = "teacups_explained";

    [View] private Button About = null!;
    [View] private Label Text_Gold = null!, Add_Gold = null!;

    private bool isExplained;

    public void SetGold(long gold) => Text_Gold.Text = gold.ToString();

    /// <summary>
    /// Shows what was just picked up; nothing for 0. The first time after the chief has taught the hero to fight, a line tells what it is for.
    /// </summary>
    public void SetAddGold(long gold)
    {
        Add_Gold.Text = gold >= 1 ? "+" + gold : "";
        if (gold < 1 || isExplained || GameLogic.Hold.Guide.GetNeedGuide())
            return;
        isExplained = true;
        Save.SetPlayerPrefsBool(ExplainedSetting, subKey: "", value: true);
        Explain();
    }

    protected override void Awake()
    {
        isExplained = Save.GetPlayerPrefsBool(ExplainedSetting, subKey: "");
        About.Click = Explain;
    }

    private static void Explain() => TipsUIManager.Instance.ShowByTID("祭品用途");
}
