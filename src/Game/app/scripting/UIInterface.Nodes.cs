using System.Numerics;
using Engine.Ui;

namespace LuaInterfaces;

/// <summary>Small steps on nodes: showing them, hanging them elsewhere, laying them out. What is missing is passed over.</summary>
public static partial class UIInterface
{
    public static void SetVerticalLayoutGroup(ColumnLayout? group, int top, int bottom, int left, int right)
    {
        if (group.Exists())
            group.Padding = new(left, top, right, bottom);
    }

    public static void Transform_Normalize(Transform? transform)
    {
        if (transform.Exists())
            (transform.LocalPosition, transform.LocalRotation, transform.LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
    }

    public static void ForceUpdateCanvases() => Singletons.Get<UiScreen>().UpdateLayout();

    public static void ForceRebuildLayoutImmediate(Component? component) => ForceUpdateCanvases();

    public static void ForceRebuildLayoutImmediate(RectTransform? rect) => ForceUpdateCanvases();

    public static RectTransform? GetRectTransform(Transform? transform) => transform.Exists() ? transform as RectTransform : null;

    public static RectTransform? GetRectTransform(SceneObject? go) => go.Exists() ? go.Transform as RectTransform : null;

    public static void SetActive(Component? component, bool active) => SetActive(Of(component), active);

    public static void SetActive(SceneObject? go, bool active)
    {
        if (go.Exists())
            go.SetActive(active);
    }

    public static void SetEnable(Component? component, bool enable)
    {
        if (component.Exists())
            component.Enabled = enable;
    }

    public static bool IsActive(Component? component) => component.Exists() && component.SceneObject.ActiveSelf;

    public static void ChangeActive(Component? component) => ChangeActive(Of(component));

    public static void ChangeActive(SceneObject? go) => SetActive(go, go is { ActiveSelf: false });

    public static void SetRectTransform(SceneObject? go, Vector2 size)
    {
        if (GetRectTransform(go) is { } rect)
            rect.SizeDelta = size;
    }

    public static void SetRectPosition(SceneObject? go, Vector3 position)
    {
        if (GetRectTransform(go) is { } rect)
            rect.LocalPosition = position;
    }

    /// <summary>Hangs a node elsewhere, at the top without a parent. It stays where it is on the screen.</summary>
    public static void SetParent(Transform? transform, Transform? parent)
    {
        if (transform.Exists())
            transform.SetParent(parent);
    }

    public static void SetParent(Transform? transform, Transform? parent, bool is_normalize)
    {
        if (!transform.Exists() || !parent.Exists() || transform.Parent == parent)
            return;
        transform.SetParent(parent);
        if (is_normalize)
            Transform_Normalize(transform);
    }

    public static void SetParentAndPos(Transform? transform, Transform? parent, Vector3 position, Vector3 rotation, Vector3 scale)
    {
        if (!transform.Exists() || !parent.Exists() || transform.Parent == parent)
            return;
        transform.SetParent(parent);
        (transform.LocalPosition, transform.LocalEulerAngles, transform.LocalScale) = (position, rotation, scale);
    }

    public static bool IsNull(object? thing) => thing switch
    {
        SceneObject go => !go.Exists(),
        Component component => !component.Exists(),
        Transform transform => !transform.Exists(),
        _ => thing is null,
    };

    public static void SetSpriteRenderer(Transform? transform, int sortingOrder)
    {
        // Pictures are drawn in the order of their canvas; none stands in the room by itself.
    }

    public static void SetSpriteRenderer(SceneObject? go, int sortingOrder) => SetSpriteRenderer(go?.Transform, sortingOrder);

    public static void SetSliderValue(SceneObject? go, float value) => go?.GetComponent<Slider>()?.Value = value;

    public static void SetCanvasOrderLayer(Canvas? canvas, int order)
    {
        if (canvas.Exists())
            canvas.SortingOrder = order;
    }

    public static int GetCanvasOrderLayer(Canvas? canvas) => canvas.Exists() ? canvas.SortingOrder : 0;

    public static void FixTextShader(object? text)
    {
        // Letters and pictures need no repair here, nor do the three below.
    }

    public static void FixFontAsset(object? font)
    {
    }

    public static void FixSpriteAsset(object? sprites)
    {
    }

    public static void FixMaterialAsset(object? material)
    {
    }

    private static SceneObject? Of(Component? component) => component.Exists() ? component.SceneObject : null;
}
