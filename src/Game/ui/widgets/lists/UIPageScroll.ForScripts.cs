namespace Game.Ui;

public sealed partial class UIPageScroll
{
    public bool IsRightover() => CurrentPage >= PageCount;

    /// <summary>Puts the list back where it stood.</summary>
    public void SetVP()
    {
        if (scroll.Vertical)
            scroll.VerticalPosition = settledPosition;
        else
            scroll.HorizontalPosition = settledPosition;
    }

    /// <summary>The next <see cref="UpdatePages"/> counts in any case.</summary>
    public void CleanUp() => PageCount = -1;
}
