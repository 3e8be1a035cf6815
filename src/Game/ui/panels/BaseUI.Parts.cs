/*
 * Turns paths into transforms and images, and builds new controls in two steps: CreateUI makes a
 * control, and AddChild puts its scene object under a parent. The overloads that take a Component
 * pass on its scene object, or null if the component no longer exists, so that the overload for a
 * SceneObject makes the final check. Changes of position and size go through ChangeRect.
 */
using System.Numerics;
using Com.Core.UI;
using Engine.Ui;

namespace Com.Base;

/// <summary>Finds, adds and changes parts of a panel. A part that is missing is passed over.</summary>
public abstract partial class BaseUI
{
    public Transform? GetTransform(string key) => GetObjComponent<Transform>(key);

    public Image? GetImage(string key) => GetObjComponent<Image>(key);

    public void AddChild(SceneObject? sceneObject, SceneObject? parent)
    {
        // The warning appears when either of the two is missing, but it names only the child.
        if (sceneObject.Exists() && parent.Exists())
            UControls.PlaceUIElementRoot(sceneObject, parent);
        else
            Debug.LogWarning($"{sceneObject?.Name}is null!");
    }

    public void AddChild(Component? child, SceneObject? parent) => AddChild(child.Exists() ? child.SceneObject : null, parent);

    public void RemoveChild(Component? child) => RemoveChild(child.Exists() ? child.SceneObject : null);

    public void RemoveChild(SceneObject? sceneObject)
    {
        // The object is destroyed, not just detached. What was remembered about it stays in the
        // dictionary, so a getter can still return it until CleanupCache.
        if (sceneObject.Exists())
            sceneObject.Destroy();
    }

    public void SetPosition(SceneObject? sceneObject, Vector2 anchoredPosition) =>
        ChangeRect(sceneObject, rect => rect.AnchoredPosition = anchoredPosition);

    public void SetSizeDelta(SceneObject? sceneObject, Vector2 size) => ChangeRect(sceneObject, rect => rect.SizeDelta = size);

    public void SetSizeDelta(SceneObject? sceneObject, float width, float height) => SetSizeDelta(sceneObject, new(width, height));

    /// <summary>Creates a control. The caller adds it to a node with <see cref="AddChild(Component, SceneObject)"/>.</summary>
    /// <param name="text">The text of a button or label.</param>
    public T CreateUI<T>(string text = "") where T : Component, new() => (T)CreateUI(typeof(T).Name, text, static () => new T());

    /// <summary>
    /// The text reaches only buttons and labels. createOther is called only in the last case: for a
    /// Slider the component comes from CreateSlider, and the caller's function does not run.
    /// </summary>
    private static Component CreateUI(string typeName, string text, Func<Component> createOther) => typeName switch
    {
        nameof(Button) => UControls.CreateButton(text),
        "Text" or nameof(Label) => UControls.CreateText(text),
        nameof(InputField) => UControls.CreateInputField(),
        nameof(Image) => UControls.CreateImage(),
        nameof(Toggle) => UControls.CreateToggle(),
        nameof(Slider) => UControls.CreateSlider(),
        nameof(RawImage) => UControls.CreateRawImage(),
        _ => UControls.CreateUIElementRoot(typeName, new(100)).AddComponent(createOther()),
    };

    private static void ChangeRect(SceneObject? sceneObject, Action<RectTransform> change)
    {
        // An object with a plain Transform is left as it is, without a message.
        if (sceneObject.Exists() && sceneObject.Transform is RectTransform rect)
            change(rect);
    }
}
