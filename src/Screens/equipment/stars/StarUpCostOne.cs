namespace Screens.Equipment;

/// <summary>An item or a currency that an upgrade costs. The number is red if the player has too little of it.</summary>
public sealed partial class StarUpCostOne : Component
{
    [View] private Button mButton = null!;
    [View] private Image BgImage = null!, IconImage = null!;
    [View] private Label NumText = null!;

    private LocalSave.RewardData cost = new();

    /// <summary>Whether the player has enough of it.</summary>
    public bool IsCovered => Save.IsCovered(cost);

    private bool IsCurrency => cost.type == (int)PropType.eCurrency;

    public void InitData(LocalSave.RewardData newCost)
    {
        cost = newCost;
        cost.TryShowIcon(BgImage, IconImage);
        Refresh();
    }

    /// <summary>Shows how much the player has now.</summary>
    public void Refresh()
    {
        var owned = IsCurrency
            ? Amounts.Shorten((int)Math.Min(int.MaxValue, Save.OwnedCount(cost)), decimals: 2)
            : Save.OwnedCount(cost).ToString();
        NumText.Text = $"{owned}/{cost.count}";
        NumText.Color = IsCovered ? Color.White : GoldTextCtrl.redColor;
    }

    protected override void Awake() => mButton.Click = () => cost.Explain();
}
