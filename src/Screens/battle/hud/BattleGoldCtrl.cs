namespace Screens.Battle;

/// <summary>The gold of the run, and beside it what was just picked up.</summary>
public sealed partial class BattleGoldCtrl : Component
{
    [View] private Button About = null!;
    [View] private Label Text_Gold = null!, Add_Gold = null!;

    public void SetGold(long gold) => Text_Gold.Text = gold.ToString();

    /// <summary>A tap tells what the gold is for.</summary>
    protected override void Awake() => About.Click = static () => TipsUIManager.Instance.ShowByTID("祭品用途");

    /// <param name="gold">0 for nothing.</param>
    public void SetAddGold(long gold) => Add_Gold.Text = gold >= 1 ? "+" + gold : "";
}
