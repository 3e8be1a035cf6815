using System.Numerics;
using Com.Core.UI;
using Engine.Ui;

namespace Com.Base;

/// <summary>The parts of a panel by path, and small steps on them. What is missing is passed over.</summary>
public abstract partial class BaseUI
{
    public Transform? GetTransform(string key) => GetObjComponent<Transform>(key);

    public SceneObject? GetSceneObject(string key) => GetTransform(key)?.SceneObject;

    public SceneObject? GetSceneObjectInternal(string key) => GetSceneObjectFromNew(key);

    public SceneObject? GetWizardObject(string key) => GetObjComponent<SceneObject>(key);

    public SceneObject? GetWizardSceneObject(string key) => GetWizardObject(key);

    public RectTransform? GetRectTransform(string key) => GetObjComponent<RectTransform>(key);

    /// <summary>The component of a kind, named as scripts name it.</summary>
    public object? GetObjComponent(string key, string typeName) => typeName switch
    {
        "Transform" => GetTransform(key),
        "RectTransform" => GetRectTransform(key),
        "Text" => GetText(key),
        "ScrollRect" => GetScrollRect(key),
        _ => GetSceneObjectFromNew(key)?.Components.FirstOrDefault(component => component.GetType().Name == typeName),
    };

    public RectTransform? GetRectTransform(Component? component) => component.Exists() ? component.Transform as RectTransform : null;

    public RectTransform? GetRectTransform(SceneObject? go) => go.Exists() ? go.Transform as RectTransform : null;

    public LuaInterfaces.EventTrigger? GetEventTrigger(string key) => GetObjComponent<LuaInterfaces.EventTrigger>(key);

    /// <summary>Whatever draws something at a path.</summary>
    public Graphic? GetCanvasRenderer(string key) => GetObjComponent<Graphic>(key);

    /// <inheritdoc cref="GetCanvasRenderer"/>
    public Graphic? GetSpriteRenderer(string key) => GetObjComponent<Graphic>(key);

    public Button? GetButton(string key) => GetObjComponent<Button>(key);

    public Toggle? GetToggle(string key) => GetObjComponent<Toggle>(key);

    public ToggleGroup? GetToggleGroup(string key) => GetObjComponent<ToggleGroup>(key);

    public Label? GetText(string key) => GetObjComponent<Label>(key);

    public Label? GetSdfText(string key) => GetObjComponent<Label>(key);

    public Label? GetSdfTextUI(string key) => GetObjComponent<Label>(key);

    public InputField? GetInputField(string key) => GetObjComponent<InputField>(key);

    public Image? GetImage(string key) => GetObjComponent<Image>(key);

    public RawImage? GetRawImage(string key) => GetObjComponent<RawImage>(key);

    public Dropdown? GetDropdown(string key) => GetObjComponent<Dropdown>(key);

    public Slider? GetSlider(string key) => GetObjComponent<Slider>(key);

    public MotionPlayer? GetAnimator(string key) => GetObjComponent<MotionPlayer>(key);

    public Scrollbar? GetScrollBar(string key) => GetObjComponent<Scrollbar>(key);

    public ScrollView? GetScrollRect(string key) => GetObjComponent<ScrollView>(key);

    public GridLayout? GetGridLayoutGroup(string key) => GetObjComponent<GridLayout>(key);

    public RowLayout? GetHorizontalLayoutGroup(string key) => GetObjComponent<RowLayout>(key);

    public ColumnLayout? GetVerticalLayoutGroup(string key) => GetObjComponent<ColumnLayout>(key);

    public Canvas? GetCanvas(string key) => GetObjComponent<Canvas>(key);

    public void AddChild(SceneObject? go, SceneObject? parent)
    {
        if (go.Exists() && parent.Exists())
            UControls.PlaceUIElementRoot(go, parent);
        else
            Debug.LogWarning($"{go?.Name}is null!");
    }

    public void AddChild(SceneObject? go, Transform? parent) => AddChild(go, parent.Exists() ? parent.SceneObject : null);

    public void AddChild(Component? child, SceneObject? parent) => AddChild(child.Exists() ? child.SceneObject : null, parent);

    public void RemoveChild(Component? child) => RemoveChild(child.Exists() ? child.SceneObject : null);

    public void RemoveChild(SceneObject? go)
    {
        if (go.Exists())
            go.Destroy();
    }

    public void RemoveAllChild(Transform? parentTrans) => Game.Core.TransformTool.RemoveAllChild(parentTrans);

    public void RemoveAllChild(SceneObject? go) => Game.Core.TransformTool.RemoveAllChild(go?.Transform);

    public void SetActive(Component? mb, bool active) => SetActive(mb.Exists() ? mb.SceneObject : null, active);

    public void SetActive(SceneObject? go, bool active) => Game.Core.TransformTool.SetActiveSelf(go, active);

    public void SetParent(SceneObject? go, Transform? parent)
    {
        if (go.Exists() && parent.Exists())
            go.Transform.SetParent(parent);
    }

    public void SetPosition(SceneObject? go, Vector2 anchoredPosition) => Place(go, rect => rect.AnchoredPosition = anchoredPosition);

    public void SetPosition3D(SceneObject? go, float x, float y, float z) => Place(go, rect =>
    {
        rect.LocalPosition = rect.LocalPosition with { Z = z };
        rect.AnchoredPosition = new(x, y);
    });

    public void SetRotation(SceneObject? go, float x, float y, float z) => Place(go, rect => rect.LocalEulerAngles = new(x, y, z));

    public void SetSizeDelta(SceneObject? go, Vector2 size) => Place(go, rect => rect.SizeDelta = size);

    public void SetSizeDelta(SceneObject? go, float w, float h) => SetSizeDelta(go, new(w, h));

    public void SetOffsetMin(SceneObject? go, float w, float h) => Place(go, rect => rect.OffsetMin = new(w, h));

    public void SetOffsetMax(SceneObject? go, float w, float h) => Place(go, rect => rect.OffsetMax = new(w, h));

    /// <summary>Fills the place that its anchors span.</summary>
    public void AutoSize() => Place(SceneObject, static rect => (rect.AnchoredPosition, rect.SizeDelta) = (default, default));

    /// <summary>Makes a control; whoever wants it hangs it somewhere with <see cref="AddChild(Component, SceneObject)"/>.</summary>
    /// <param name="_txt">What a button or a text says.</param>
    public T CreateUI<T>(string _txt = "") where T : Component, new() => (T)CreateUI(typeof(T).Name, _txt, static () => new T());

    /// <summary>The same for scripts, by the name of the kind.</summary>
    public Component CreateUI(string typeName, string _txt = "") =>
        CreateUI(typeName, _txt, () => Component.Create(typeName) ?? throw new ArgumentException($"There is no kind of control called {typeName}."));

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

    private static void Place(SceneObject? go, Action<RectTransform> place)
    {
        if (go.Exists() && go.Transform is RectTransform rect)
            place(rect);
    }
}
