namespace Screens.Home;

/// <summary>A sheet of buttons that one button unfolds. A press beside it and the back key fold it away.</summary>
internal sealed class FoldingMenu
{
    private const float Seconds = 0.15f;

    private readonly SceneObject sheet;
    private readonly ButtonCtrl mask;
    private readonly Transform? arrow;
    private readonly Action onMoved;
    private Sequence? slide;

    /// <param name="sheet">Unfolds away from its pivot.</param>
    /// <param name="mask">Lies below the sheet and over all else.</param>
    /// <param name="arrow">On the button; it points where the next press moves the sheet.</param>
    /// <param name="onMoved">Called when the sheet has been unfolded or folded.</param>
    public FoldingMenu(SceneObject sheet, ButtonCtrl mask, Transform? arrow, Action onMoved)
    {
        this.sheet = sheet;
        this.mask = mask;
        this.arrow = arrow;
        this.onMoved = onMoved;
        mask.onClick = Fold;
    }

    public bool IsOpen { get; private set; }

    public void Unfold() => Move(isOpening: true);

    public void Fold() => Move(isOpening: false);

    /// <summary>Folds the menu at once, without its animation.</summary>
    public void Close()
    {
        slide?.Kill();
        SetOpen(false);
        sheet.SetActive(false);
    }

    private void Move(bool isOpening)
    {
        SetOpen(isOpening);
        sheet.SetActive(true);
        slide?.Kill();
        slide = Tweens.New().InRealTime()
            .Change(Seconds, progress => sheet.Transform.LocalScale = new(1, isOpening ? progress : 1 - progress, 1))
            .Call(() =>
            {
                sheet.SetActive(IsOpen);
                onMoved();
            });
    }

    private void SetOpen(bool isOpen)
    {
        IsOpen = isOpen;
        mask.SceneObject.SetActive(isOpen);
        arrow?.LocalEulerAngles = new(0, 0, isOpen ? 180 : 0);
        if (isOpen)
            BackKey.Instance.Add(Fold);
        else
            BackKey.Instance.Remove(Fold);
    }
}
