namespace Screens.Home;

/// <summary>A small picture with a number to its right, centred together.</summary>
public sealed partial class StageListSkillsCtrl : Component
{
    private const float Gap = 5;

    [View] private RectTransform imageRect = null!;
    [View] private Label Text_Value = null!;

    [ForScripts]
    public void Refresh(string value)
    {
        Text_Value.Text = value;
        var pictureWidth = imageRect.Size.X;
        var rect = (RectTransform)Transform;
        var width = pictureWidth + Text_Value.PreferredWidth + Gap;
        imageRect.AnchoredPosition = imageRect.AnchoredPosition with { X = -width / 2 };
        Text_Value.Rect.AnchoredPosition = Text_Value.Rect.AnchoredPosition with { X = -width / 2 + pictureWidth + Gap };
        rect.Size = rect.Size with { X = width };
    }
}

/// <summary>Says that there is more to come.</summary>
public sealed partial class StageListContinueCtrl : Component
{
    [View] private Label Text_Content = null!;

    [ForScripts]
    public void OnLanguageChange() => Text_Content.Text = Text("Main_CommingSoon");
}
