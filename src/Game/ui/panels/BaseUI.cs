using Engine.Ui;

namespace Com.Base;

/// <summary>
/// Base of the panels that the start-up and the scripts use. It finds the parts of a panel by their paths, and remembers them. A path may
/// begin with the panel's own name, as in "/LoadingPanel/login".
/// </summary>
public abstract partial class BaseUI : BaseComponent
{
    private readonly Dictionary<(string Path, string Kind), object?> components = [];

    // Scripts also write what follows.

    /// <summary>The number under which its kind of panel knows it.</summary>
    public int id { get; set; }

    /// <summary>The number of its kind of panel.</summary>
    public int panleType { get; set; }

    /// <summary>The name of its kind of panel.</summary>
    public string panelName { get; set; } = "";

    public bool IsInitialize { get; set; }

    /// <summary>The size that it had at first.</summary>
    public System.Numerics.Vector2 orignSize { get; set; }

    /// <summary>Whether the panel was last shown, not hidden.</summary>
    public bool isRender { get; set; } = true;

    /// <summary>The effects that scripts have put on the panel.</summary>
    public List<UIEffectObject> UIEffectObjects { get; } = [];

    public RectTransform? Trans => Transform as RectTransform;

    public virtual void Initialize() => IsInitialize = true;

    public virtual void SetRender(bool isShow)
    {
        if (this.Exists())
            SceneObject.SetActive(isShow);
        isRender = isShow;
    }

    /// <summary>Called before the panel is destroyed.</summary>
    public virtual void Release()
    {
        DestroyLoadSprit();
        ClearEffectObjectInfo();
    }

    /// <summary>Does nothing: pictures are loaded and freed by themselves.</summary>
    public void RecoverSprit()
    {
    }

    /// <inheritdoc cref="RecoverSprit"/>
    public void DestroyLoadSprit()
    {
    }

    /// <summary>Forgets the effects that were added at run time.</summary>
    public void ClearEffectObjectInfo() => UIEffectObjects.RemoveAll(static effect => effect.effectMode == UIEFFECT_BIND_TYPE.UBT_DYN);

    /// <summary>Plays the motion with which the panel appears, if its view has one.</summary>
    public void PlayTween() => SceneObject.GetComponent<MotionPlayer>()?.Play("FrontEvent_Show");

    /// <summary>Searches the object at a path, without using what was found before.</summary>
    public SceneObject? GetSceneObjectFromNew(string key)
    {
        // A path that begins with a slash names the root first, which is this object itself.
        var rootEnd = key.StartsWith('/') ? key.IndexOf('/', 1) : -1;
        if (rootEnd > 0)
            key = key[(rootEnd + 1)..];
        return SceneObject.Find(key);
    }

    /// <summary>
    /// The component of a class on the object at a path. The answer is remembered until <see cref="CleanupCache"/>, also when the object
    /// has no such component.
    /// </summary>
    public T? GetObjComponent<T>(string key) where T : class =>
        FindOnce(key, typeof(T).Name, static node => node.Transform as T ?? node.GetComponent<T>()) as T;

    protected override void Awake()
    {
        base.Awake();
        Initialize();
        orignSize = Trans?.SizeDelta ?? default;
    }

    private object? FindOnce(string key, string kind, Func<SceneObject, object?> find)
    {
        if (components.TryGetValue((key, kind), out var cached))
            return cached;
        return GetSceneObjectFromNew(key) is { } node ? components[(key, kind)] = find(node) : null;
    }
}

/// <summary>How long an effect stays on a panel.</summary>
public enum UIEFFECT_BIND_TYPE
{
    UBT_UI = -1,
    UBT_DYN = 0,
}

/// <summary>An effect on a panel.</summary>
public sealed partial class UIEffectObject
{
    public UIEFFECT_BIND_TYPE effectMode { get; set; } = UIEFFECT_BIND_TYPE.UBT_UI;
}
