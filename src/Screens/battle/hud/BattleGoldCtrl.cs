namespace Screens.Battle;

/// <summary>Shows the gold of the run, and beside it what was just picked up.</summary>
public sealed partial class BattleGoldCtrl : Component
{
    [View] private Button About = null!;
    [View] private Label Text_Gold = null!, Add_Gold = null!;

    public void SetGold(long gold) => Text_Gold.Text = gold.ToString();

    /// <summary>Shows what was just picked up; nothing for 0.</summary>
    public void SetAddGold(long gold) => Add_Gold.Text = gold >= 1 ? "+" + gold : "";

    protected override void Awake() => About.Click = static () => TipsUIManager.Instance.ShowByTID("祭品用途");
}
