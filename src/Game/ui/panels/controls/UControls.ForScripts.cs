using Engine.Ui;

namespace Com.Core.UI;

public static partial class UControls
{
    public static StandardResources standardResources => new(
        Find(kStandardSpritePath), Find(kBackgroundSpritePath), Find(kInputFieldBackgroundPath),
        Find(kKnobPath), Find(kCheckmarkPath), Find(kDropdownArrowPath), Find(kMaskPath));

    /// <summary>Controls are ready to be made at any time.</summary>
    public static void Initialize()
    {
    }

    /// <inheritdoc cref="Initialize"/>
    public static void LoadDefaultResources()
    {
    }

    /// <summary>Each control looks as its view says.</summary>
    public static void SetDefaultTextValues(Label text)
    {
    }

    /// <inheritdoc cref="SetDefaultTextValues"/>
    public static void SetDefaultColorTransitionValues(Control control)
    {
    }

    public static SceneObject CreatePanel()
    {
        var panel = Make("Panel");
        ((RectTransform)panel.Transform).Stretch();
        return panel;
    }

    public static SceneObject CreateScrollbar() => Make("Scrollbar");

    public static SceneObject CreateDropdown()
    {
        var dropdown = Make<Dropdown>("Dropdown");
        var node = dropdown.SceneObject;
        dropdown.CaptionLabel = node.FindDeep("Label")!.GetComponent<Label>();
        dropdown.Template = node.FindDeep("Template");
        dropdown.ItemText = node.FindDeep("Item Label")!.GetComponent<Label>();
        dropdown.Options.AddRange(["Option A", "Option B", "Option C"]);
        dropdown.Value = 0;
        var list = node.FindDeep("Viewport")!.GetComponent<ScrollView>()!;
        list.VerticalBar = node.FindDeep("Scrollbar")!.GetComponent<Scrollbar>();
        list.VerticalBar!.IsVertical = true;
        dropdown.Template!.SetActive(false);
        return node;
    }

    public static SceneObject CreateScrollView()
    {
        var view = Make<ScrollView>("Scroll View");
        view.Horizontal = true;
        view.Vertical = true;
        view.Viewport = view.SceneObject.FindDeep("Viewport")!.Transform as RectTransform;
        view.Content = view.SceneObject.FindDeep("Content")!.Transform as RectTransform;
        view.HorizontalBar = view.SceneObject.FindDeep("Scrollbar Horizontal")!.GetComponent<Scrollbar>();
        view.VerticalBar = view.SceneObject.FindDeep("Scrollbar Vertical")!.GetComponent<Scrollbar>();
        view.VerticalBar!.IsVertical = true;
        return view.SceneObject;
    }

    public static SceneObject CreateUIObject(string name, SceneObject? parent)
    {
        var made = new SceneObject(name, new RectTransform());
        SetParentAndAlign(made, parent);
        return made;
    }

    private static Sprite? Find(string path) => Singletons.Get<Sprites>().Find(Path.GetFileNameWithoutExtension(path));
}
