namespace Screens.Battle;

/// <summary>Makes the sheet as high as what stands on it, and keeps the result in the middle of high screens and low ones.</summary>
public sealed partial class GameOverLevelCtrl
{
    /// <summary>Where the sheet begins below the top, and how high it is without its finds and its foot.</summary>
    private const float SheetTop = 462, FramesHeight = 394;

    /// <summary>The advice at the foot of the sheet, the gap below it, and the buttons there.</summary>
    private const float FootHeight = 56, Gap = 12, ButtonsHeight = 100;

    /// <summary>What the words at the lower edge of the screen take.</summary>
    private const float HintHeight = 64;

    [View] private RectTransform Sheet = null!, Buttons = null!, Result = null!;

    private void FitSheet()
    {
        var hasFoot = advice is not null || AdviceText.Text.Length > 0;
        var height = FramesHeight + findsHeight + (hasFoot ? FootHeight : 0);
        Sheet.Size = Sheet.Size with { Y = height };
        var bottom = SheetTop + height;
        Buttons.AnchoredPosition = Buttons.AnchoredPosition with { Y = -bottom - Gap };
        if (AgainBtn.SceneObject.ActiveSelf || AdvExtraParent.ActiveSelf)
            bottom += Gap + ButtonsHeight;
        var free = Singletons.Get<UiScreen>().Height - HintHeight - bottom;
        Result.AnchoredPosition = new(0, -Math.Max(0, free / 2));
    }
}
