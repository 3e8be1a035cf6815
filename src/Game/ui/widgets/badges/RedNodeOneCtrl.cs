using System.Numerics;
using Engine.Ui;
using Game.Services;

namespace Game.Ui;

/// <summary>The picture of a badge: a red or green dot, with a number, a sign or nothing on it.</summary>
public sealed partial class RedNodeOneCtrl : Component
{
    private const string Red = "UICommon_RedNode";
    private const string Green = "UICommon_GreenNode";

    [View] public RectTransform child = null!;
    [View] public Label text_count = null!;
    [View] public Image image = null!;
    [View] public Image image_icon = null!;

    private const float EmptySize = 0.6f;

    private RedNodeType type;

    public int Value
    {
        set => SetText(value < 1 ? "" : value.ToString());
    }

    private bool CanSetText => type is RedNodeType.eRedCount or RedNodeType.eGreenCount;

    public void SetText(string value)
    {
        if (CanSetText)
            text_count.Text = value;
    }

    public void SetType(RedNodeType type)
    {
        // The word "new" is set each time, since the language may have changed.
        if (type == RedNodeType.eRedNew)
            text_count.Text = LanguageManager.Instance.GetLanguageByTID("red_new");
        if (type == this.type)
            return;
        this.type = type;
        ShowLook();
    }

    private void ShowLook()
    {
        (string Background, string? Icon, bool HasText)? look = type switch
        {
            RedNodeType.eRedCount or RedNodeType.eRedNew => (Red, null, true),
            RedNodeType.eRedEmpty => (Red, null, false),
            RedNodeType.eRedWear => (Red, "UICommon_RedNode_Wear", false),
            RedNodeType.eRedUp => (Red, "UICommon_RedNode_Up", false),
            RedNodeType.eWarning => (Red, "UICommon_RedNode_Combine", false),
            RedNodeType.eGreenCount => (Green, null, true),
            RedNodeType.eGreenEmpty => (Green, null, false),
            RedNodeType.eGreenUp => (Green, "UICommon_RedNode_Up", false),
            _ => null,
        };
        if (look is not var (background, icon, hasText))
            return;
        // With nothing on it, a badge as large as the others would look unfinished.
        var size = icon is null && !hasText ? EmptySize : 1;
        Transform.LocalScale = new(size, size, 1);

        image.Enabled = true;
        image_icon.Enabled = icon is not null;
        text_count.Enabled = hasText;
        SetAniEnable(background == Red);
        SpriteManager.GetUICommon(background, image);
        if (icon is not null)
            SpriteManager.GetUICommon(icon, image_icon);
    }

    /// <summary>Lets the badge hop, or stops it.</summary>
    public void SetAniEnable(bool value)
    {
        var motions = child.SceneObject.GetOrAddComponent<MotionPlayer>();
        motions.Enabled = value;
        motions.Auto = value ? "Hop" : "";
        if (value)
            motions.Play("Hop");
        else
            child.AnchoredPosition = Vector2.Zero;
    }
}
