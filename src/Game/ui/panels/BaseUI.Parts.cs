using System.Numerics;
using Com.Core.UI;
using Engine.Ui;

namespace Com.Base;

/// <summary>Finds, adds and changes parts of a panel. A part that is missing is passed over.</summary>
public abstract partial class BaseUI
{
    public Transform? GetTransform(string key) => GetObjComponent<Transform>(key);

    public Image? GetImage(string key) => GetObjComponent<Image>(key);

    public void AddChild(SceneObject? go, SceneObject? parent)
    {
        if (go.Exists() && parent.Exists())
            UControls.PlaceUIElementRoot(go, parent);
        else
            Debug.LogWarning($"{go?.Name}is null!");
    }

    public void AddChild(Component? child, SceneObject? parent) => AddChild(child.Exists() ? child.SceneObject : null, parent);

    public void RemoveChild(Component? child) => RemoveChild(child.Exists() ? child.SceneObject : null);

    public void RemoveChild(SceneObject? go)
    {
        if (go.Exists())
            go.Destroy();
    }

    public void SetPosition(SceneObject? go, Vector2 anchoredPosition) => ChangeRect(go, rect => rect.AnchoredPosition = anchoredPosition);

    public void SetSizeDelta(SceneObject? go, Vector2 size) => ChangeRect(go, rect => rect.SizeDelta = size);

    public void SetSizeDelta(SceneObject? go, float width, float height) => SetSizeDelta(go, new(width, height));

    /// <summary>Creates a control. The caller adds it to a node with <see cref="AddChild(Component, SceneObject)"/>.</summary>
    /// <param name="txt">The text of a button or label.</param>
    public T CreateUI<T>(string txt = "") where T : Component, new() => (T)CreateUI(typeof(T).Name, txt, static () => new T());

    private static Component CreateUI(string typeName, string text, Func<Component> other) => typeName switch
    {
        nameof(Button) => UControls.CreateButton(text),
        "Text" or nameof(Label) => UControls.CreateText(text),
        nameof(InputField) => UControls.CreateInputField(),
        nameof(Image) => UControls.CreateImage(),
        nameof(Toggle) => UControls.CreateToggle(),
        nameof(Slider) => UControls.CreateSlider(),
        nameof(RawImage) => UControls.CreateRawImage(),
        _ => UControls.CreateUIElementRoot(typeName, new(100)).AddComponent(other()),
    };

    private static void ChangeRect(SceneObject? go, Action<RectTransform> change)
    {
        if (go.Exists() && go.Transform is RectTransform rect)
            change(rect);
    }
}
