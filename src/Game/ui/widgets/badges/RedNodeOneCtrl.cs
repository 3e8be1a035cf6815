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
        (string Background, string? Icon, bool HasText)? newLook = type switch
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
        if (newLook is not { } look)
            return;
        image.Enabled = true;
        image_icon.Enabled = look.Icon is not null;
        text_count.Enabled = look.HasText;
        SetAniEnable(look.Background == Red);
        SpriteManager.GetUICommon(look.Background, image);
        if (look.Icon is not null)
            SpriteManager.GetUICommon(look.Icon, image_icon);
    }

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
