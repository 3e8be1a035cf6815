namespace Screens.Tribe;

/// <summary>Lets a heading fold and unfold the section below it.</summary>
public static class Fold
{
    private const float FoldedDegrees = 90;

    /// <param name="onFolded">Called after each press.</param>
    public static void Bind(ButtonCtrl heading, Transform arrow, SceneObject section, Action? onFolded = null)
    {
        var isFolded = false;
        heading.onClick = () =>
        {
            isFolded = !isFolded;
            arrow.LocalEulerAngles = new(0, 0, isFolded ? FoldedDegrees : 0);
            section.SetActive(!isFolded);
            onFolded?.Invoke();
        };
    }
}
