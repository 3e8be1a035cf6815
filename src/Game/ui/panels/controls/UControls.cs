using System.Numerics;
using Engine.Ui;
using Game.Core;
using Game.Ui;

namespace Com.Core.UI;

/// <summary>Creates plain controls at run time, each from a small view of its own. The caller puts them where they belong.</summary>
public static partial class UControls
{
    public const string kStandardSpritePath = "UI/Skin/UISprite.psd";
    public const string kBackgroundSpritePath = "UI/Skin/Background.psd";
    public const string kInputFieldBackgroundPath = "UI/Skin/InputFieldBackground.psd";
    public const string kKnobPath = "UI/Skin/Knob.psd";
    public const string kCheckmarkPath = "UI/Skin/Checkmark.psd";
    public const string kDropdownArrowPath = "UI/Skin/DropdownArrow.psd";
    public const string kMaskPath = "UI/Skin/UIMask.psd";

    private const string ViewFolder = "UI/Default/Controls/";

    /// <summary>
    /// Pictures for plain controls; null for each that is missing. The views here have their own, so they are only kept for scripts.
    /// </summary>
    public readonly record struct StandardResources(
        Sprite? standard, Sprite? background, Sprite? inputField, Sprite? knob, Sprite? checkmark, Sprite? dropdown, Sprite? mask);

    public static Button CreateButton(string label)
    {
        var button = Make<Button>("Button");
        button.SceneObject.FindDeep("Text")!.GetComponent<Label>()!.Text = label;
        return button;
    }

    public static Label CreateText(string txt)
    {
        var text = Make<Label>("Text");
        text.Text = txt;
        return text;
    }

    public static Image CreateImage() => Make<Image>("Image");

    public static RawImage CreateRawImage() => Make<RawImage>("RawImage");

    public static Slider CreateSlider() => Make<Slider>("Slider");

    public static Toggle CreateToggle()
    {
        var toggle = Make<Toggle>("Toggle");
        toggle.IsOn = true;
        toggle.SceneObject.FindDeep("Label")!.GetComponent<Label>()!.Text = "Toggle";
        return toggle;
    }

    public static InputField CreateInputField()
    {
        var field = Make<InputField>("InputField");
        field.SceneObject.FindDeep("Placeholder")!.GetComponent<Label>()!.Text = "Enter text...";
        return field;
    }

    public static SceneObject CreateUIElementRoot(string name, Vector2 size) => new(name, new RectTransform { SizeDelta = size });

    /// <summary>The canvas of all screens. It is created if there is none.</summary>
    public static SceneObject GetOrCreateCanvasSceneObject() =>
        UiLayers.Get("Canvas") is { ActiveInHierarchy: true } canvas ? canvas : CreateNewUI();

    public static SceneObject CreateNewUI()
    {
        var canvas = new SceneObject("Canvas", new RectTransform());
        canvas.AddComponent<Canvas>();
        CreateEventSystem(select: false, canvas);
        return canvas;
    }

    /// <summary>Makes the screens react to touches. They do so as soon as the service for pointers exists.</summary>
    public static void CreateEventSystem(bool select, SceneObject? parent) => Singletons.Get<Pointers>();

    public static void SetParentAndAlign(SceneObject child, SceneObject? parent)
    {
        if (parent is null)
            return;
        Debug.Log($"child:{child.Name}  parent:{parent.Name}");
        child.Transform.SetParent(parent.Transform, keepWorldPlace: false);
        SetLayerRecursively(child, parent.Layer);
    }

    public static void SetLayerRecursively(SceneObject sceneObject, int layer) =>
        TransformTool.SetLayerChildren(sceneObject.Transform, layer);

    /// <summary>Puts a node into the middle of the screen, or as near to it as possible inside its parent.</summary>
    public static void SetPositionVisibleInView(RectTransform canvasRTransform, RectTransform itemTransform)
    {
        var size = canvasRTransform.Size;
        var itemSize = itemTransform.Size;
        var screenMiddle = canvasRTransform.InverseTransformPoint(Vector3.Zero);
        var middleFromCorner = new Vector2(screenMiddle.X, screenMiddle.Y) + size * canvasRTransform.Pivot;
        var position = Vector2.Clamp(middleFromCorner, Vector2.Zero, size) - size * itemTransform.AnchorMin;
        // The lowest and the highest position at which the whole node lies inside its parent.
        var min = -size * canvasRTransform.Pivot + itemSize * itemTransform.Pivot;
        var max = size * (Vector2.One - canvasRTransform.Pivot) - itemSize * itemTransform.Pivot;
        // A node larger than its parent has no place inside: it stays in the middle.
        itemTransform.AnchoredPosition = Vector2.Min(Vector2.Max(position, min), Vector2.Max(max, min));
        itemTransform.LocalRotation = Quaternion.Identity;
        itemTransform.LocalScale = Vector3.One;
    }

    /// <summary>Puts a new control below a node, in the middle of the screen.</summary>
    public static void PlaceUIElementRoot(SceneObject element, SceneObject? parent)
    {
        parent ??= GetOrCreateCanvasSceneObject();
        SetParentAndAlign(element, parent);
        if (parent.Transform is RectTransform parentRect && element.Transform is RectTransform elementRect)
            SetPositionVisibleInView(parentRect, elementRect);
    }

    private static SceneObject Make(string name) => Singletons.Get<Templates>().Make(ViewFolder + name);

    private static T Make<T>(string name) where T : Component, new() => Make(name).GetOrAddComponent<T>();
}
