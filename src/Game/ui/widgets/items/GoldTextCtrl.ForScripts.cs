namespace Game.Ui;

public sealed partial class GoldTextCtrl
{
    public float GetWidth() => fullWidth;

    public void SetReduce(int value) => Show("-" + value);

    /// <summary>From now on the amount is red while the player has less.</summary>
    public void UseTextRed()
    {
        useTextRed = true;
        ShowRed();
    }
}
