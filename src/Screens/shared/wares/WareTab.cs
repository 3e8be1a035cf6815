namespace Screens.Shared;

/// <summary>A page that sells one thing at a time. What is bought gives way to the next.</summary>
public abstract partial class WareTab : EventTab
{
    [View] protected WareCard mCard = null!;

    /// <summary>What is sold now; null when there is nothing.</summary>
    protected abstract Ware? Ware { get; }

    protected override void Fill(bool isOpening)
    {
        var ware = Ware;
        mCard.SceneObject.SetActive(ware is not null);
        if (ware is not null)
            mCard.Show(ware, CloseWindow);
    }
}
