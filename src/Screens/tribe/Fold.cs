namespace Screens.Tribe;

/// <summary>A heading that folds its section away and brings it back.</summary>
public static class Fold
{
    private const float FoldedDegrees = 90;

    /// <param name="onFolded">Runs at each press; gets whether the section is away now.</param>
    public static void Bind(ButtonCtrl heading, Transform arrow, SceneObject section, Action<bool>? onFolded = null)
    {
        var isAway = false;
        heading.onClick = () =>
        {
            isAway = !isAway;
            arrow.LocalEulerAngles = new(0, 0, isAway ? FoldedDegrees : 0);
            section.SetActive(!isAway);
            onFolded?.Invoke(isAway);
        };
    }
}
