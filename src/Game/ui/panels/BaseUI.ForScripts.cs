/*
 * Offers scripts the parts of a panel by path, and simple changes to them. The typed getters go
 * through GetObjComponent to the shared dictionary, whose key is a path and a class name; objects
 * named with AddSceneObject lie there too, under the kind SceneObject. When a script gives the
 * kind as text, a few names lead to the typed getters and others are compared with the class names
 * of the node's components. Position, rotation and offsets are set through ChangeRect, which skips
 * an object that is missing or has no RectTransform.
 */
using Com.Main;
using Engine.Ui;

namespace Com.Base;

public abstract partial class BaseUI
{
    public bool IsInitializeBindObj { get; set; }

    /// <summary>Kept for scripts.</summary>
    public bool tweenerFinded { get; set; }

    /// <summary>
    /// Binds nothing by itself; parts are looked up when a getter first asks for them.
    /// </summary>
    public void InitializeBindUIObjs() => IsInitializeBindObj = true;

    public void FindTweener()
    {
        // The movement of a panel belongs to its view.
    }

    /// <summary>Gives the panel back to its kind.</summary>
    public virtual void DestroyUI()
    {
        // The panel is handed to the manager, not destroyed here; without a manager nothing
        // happens.
        if (this.Exists())
            AppFacade.getInstance().PanelMgr?.DestroyUISceneObject(this);
    }

    /// <summary>
    /// Gives an object a name by which <see cref="GetWizardObject"/> finds it. The first one keeps it as long as it lives.
    /// </summary>
    public void AddSceneObject(string key, SceneObject? go)
    {
        // The check asks whether the old object still exists. A second object for "icon" is
        // therefore ignored while the first one lives, and accepted once that has been destroyed.
        if (go.Exists() && !GetWizardObject(key).Exists())
            components[(key, nameof(SceneObject))] = go;
    }

    public void AddSceneObject(string key, Component? comp) => AddSceneObject(key, comp.Exists() ? comp.SceneObject : null);

    /// <summary>
    /// Names given with AddSceneObject are lost too, and GetWizardObject returns null for them
    /// until they are added again.
    /// </summary>
    public void CleanupCache() => components.Clear();

    /// <summary>
    /// Uses the remembered transform, while GetSceneObjectInternal searches anew on each call. If a
    /// part is replaced by another at the same path, this still gives the old one until
    /// CleanupCache.
    /// </summary>
    public SceneObject? GetSceneObject(string key) => GetTransform(key)?.SceneObject;

    public SceneObject? GetSceneObjectInternal(string key) => GetSceneObjectFromNew(key);

    /// <summary>
    /// Reads only the dictionary and never searches the panel, so a path that was not added gives
    /// null.
    /// </summary>
    public SceneObject? GetWizardObject(string key) => components.GetValueOrDefault((key, nameof(SceneObject))) as SceneObject;

    public SceneObject? GetWizardSceneObject(string key) => GetWizardObject(key);

    public RectTransform? GetRectTransform(string key) => GetObjComponent<RectTransform>(key);

    /// <summary>The component of a kind, named as scripts name it.</summary>
    public object? GetObjComponent(string key, string typeName) => typeName switch
    {
        "Transform" => GetTransform(key),
        "RectTransform" => GetRectTransform(key),
        "Text" => GetText(key),
        "ScrollRect" => GetScrollRect(key),
        _ => FindOnce(key, typeName, node => node.Components.FirstOrDefault(component => component.GetType().Name == typeName)),
    };

    public RectTransform? GetRectTransform(Component? component) => component.Exists() ? component.Transform as RectTransform : null;

    public RectTransform? GetRectTransform(SceneObject? go) => go.Exists() ? go.Transform as RectTransform : null;

    public LuaInterfaces.EventTrigger? GetEventTrigger(string key) => GetObjComponent<LuaInterfaces.EventTrigger>(key);

    /// <summary>Whatever draws something at a path.</summary>
    public Graphic? GetCanvasRenderer(string key) => GetObjComponent<Graphic>(key);

    /// <inheritdoc cref="GetCanvasRenderer"/>
    public Graphic? GetSpriteRenderer(string key) => GetObjComponent<Graphic>(key);

    /// <summary>
    /// A null answer is remembered only if the node exists. While "a/b" is missing, each call
    /// searches again; if it exists without a Button, the answer stays null until CleanupCache,
    /// even when a Button is added later.
    /// </summary>
    public Button? GetButton(string key) => GetObjComponent<Button>(key);

    public Toggle? GetToggle(string key) => GetObjComponent<Toggle>(key);

    public ToggleGroup? GetToggleGroup(string key) => GetObjComponent<ToggleGroup>(key);

    /// <summary>
    /// This and the two Sdf getters ask for the same class, so for one path they share one
    /// remembered answer.
    /// </summary>
    public Label? GetText(string key) => GetObjComponent<Label>(key);

    public Label? GetSdfText(string key) => GetObjComponent<Label>(key);

    public Label? GetSdfTextUI(string key) => GetObjComponent<Label>(key);

    public InputField? GetInputField(string key) => GetObjComponent<InputField>(key);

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

    /// <summary>
    /// A missing parent is passed on as null, and the other overload then logs a warning and adds
    /// nothing.
    /// </summary>
    public void AddChild(SceneObject? go, Transform? parent) => AddChild(go, parent.Exists() ? parent.SceneObject : null);

    public void RemoveAllChild(Transform? parentTrans) => Game.Core.TransformTool.RemoveAllChild(parentTrans);

    public void RemoveAllChild(SceneObject? go) => Game.Core.TransformTool.RemoveAllChild(go?.Transform);

    public void SetActive(Component? mb, bool active) => SetActive(mb.Exists() ? mb.SceneObject : null, active);

    public void SetActive(SceneObject? go, bool active) => Game.Core.TransformTool.SetActiveSelf(go, active);

    public void SetParent(SceneObject? go, Transform? parent)
    {
        // Without an existing parent the object stays where it is; it is not moved to the top of
        // the scene.
        if (go.Exists() && parent.Exists())
            go.Transform.SetParent(parent);
    }

    public void SetPosition3D(SceneObject? go, float x, float y, float z) => ChangeRect(go, rect =>
    {
        // Changes only Z and keeps X and Y, which the next line sets relative to the anchors.
        rect.LocalPosition = rect.LocalPosition with { Z = z };
        rect.AnchoredPosition = new(x, y);
    });

    public void SetRotation(SceneObject? go, float x, float y, float z) => ChangeRect(go, rect => rect.LocalEulerAngles = new(x, y, z));

    public void SetOffsetMin(SceneObject? go, float w, float h) => ChangeRect(go, rect => rect.OffsetMin = new(w, h));

    public void SetOffsetMax(SceneObject? go, float w, float h) => ChangeRect(go, rect => rect.OffsetMax = new(w, h));

    /// <summary>Fills the place that its anchors span.</summary>
    public void AutoSize()
    {
        // The anchors are not changed. If they meet in one point, a size delta of 0 leaves the
        // panel with no size.
        SetPosition3D(SceneObject, 0, 0, 0);
        SetSizeDelta(SceneObject, 0, 0);
    }

    /// <summary>The same for scripts, by the name of the kind.</summary>
    public Component CreateUI(string typeName, string _txt = "") =>
        CreateUI(typeName, _txt,
            () => Component.Create(typeName) ?? throw new ArgumentException($"There is no kind of control called {typeName}."));
}
