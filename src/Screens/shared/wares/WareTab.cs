namespace Screens.Shared;

/// <summary>A page that sells one ware at a time. Once it is bought, the next one takes its place.</summary>
public abstract partial class WareTab : EventTab
{
    [View] protected WareCard mCard = null!;

    /// <summary>The ware that is sold now; null for none.</summary>
    protected abstract Ware? Ware { get; }

    protected override void Fill(bool isOpening)
    {
        var ware = Ware;
        mCard.SceneObject.SetActive(ware is not null);
        if (ware is not null)
            mCard.Show(ware, CloseWindow);
    }
}
