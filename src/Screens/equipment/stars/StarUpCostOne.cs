namespace Screens.Equipment;

/// <summary>
/// An item that an upgrade costs, and how much of it the player has: red when it is too little. A press tells more about it.
/// </summary>
public sealed partial class StarUpCostOne : Component
{
    private const float Widest = 85;

    [View] private Button mButton = null!;
    [View] private Image BgImage = null!, IconImage = null!;
    [View] private Label NumText = null!;

    private LocalSave.RewardData cost = new(0, 0, 0);

    private bool IsCurrency => cost.type == (int)PropType.eCurrency;

    public void InitData(LocalSave.RewardData wanted)
    {
        cost = wanted;
        cost.Draw(BgImage, IconImage);
        var owned = IsCurrency ? Amounts.Short((int)Math.Min(int.MaxValue, Save.Owned(cost)), 2) : Save.Owned(cost).ToString();
        NumText.Text = $"{owned}/{cost.count}";
        if (NumText.PreferredWidth > Widest)
            NumText.Text = $"{owned}/\n{cost.count}";
        NumText.Color = Save.IsCovered(cost) ? Color.White : GoldTextCtrl.redColor;
    }

    protected override void Awake() => mButton.Click = () => cost.Tell();
}
