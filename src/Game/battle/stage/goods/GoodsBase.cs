using Engine.Models;

namespace Game.Battle;

/// <summary>
/// Base of the things in a room, such as traps, buttons and doors. The name of a class ends with the number of its goods. The component
/// sits two levels below the object of the whole thing, beside the visible part, whose name is "good".
/// </summary>
public abstract partial class GoodsBase : PauseObject, IContacts
{
    private const int DigitsOfID = 4;

    private bool started;
    private Transform? parent;
    private Transform? visiblePart;

    /// <summary>The number of other goods whose row is used if <see cref="LoadDataByGoodID"/> is set. Templates set both.</summary>
    public int GoodID { get; set; } = -1;

    /// <inheritdoc cref="GoodID"/>
    public bool LoadDataByGoodID { get; set; }

    public string ClassName { get; private set; } = "";

    public int ClassID { get; private set; }

    /// <summary>The row of the goods; null if there is none. Then the thing does nothing.</summary>
    public Goods_goods? m_Data { get; private set; }

    /// <summary>Whether the thing reacts to touches even while nothing can hurt the hero. Traps do not.</summary>
    protected virtual bool IsHarmless => false;

    /// <summary>The arrow at the edge of the screen that points to the thing.</summary>
    public SceneObject? arrow { get; set; }

    /// <summary>Whether it is worth going there now: if not, no arrow points to the thing.</summary>
    public virtual bool HasSomethingToGive => true;

    protected BoxCollider? m_Box { get; private set; }

    protected ClipPlayer? Ani_Rotate { get; private set; }

    protected static EntityHero? Hero => GameLogic.Self;

    public void ShowGood(bool active) => GetGoodTrans()?.SceneObject.SetActive(active);

    public void AddGood() => GameLogic.Release.GoodsCreate.AddGood(this);

    public void RemoveGood() => GameLogic.Release.GoodsCreate.RemoveGood(this);

    /// <summary>The visible part.</summary>
    public virtual Transform? GetGoodTrans() => visiblePart ??= Transform.Parent?.SceneObject.Find("good")?.Transform;

    /// <summary>The thing as a whole.</summary>
    public virtual Transform? GetParent() => parent ??= Transform.Parent?.Parent;

    public virtual void DestroyGood()
    {
        RemoveGood();
        GetParent()?.SceneObject.Destroy();
    }

    /// <summary>
    /// Called once for each object, before its arguments are known. The object is used in one room after the other: things that move can
    /// remember their first position here, and restore it in <see cref="PauseObject.OnAwake"/>.
    /// </summary>
    protected virtual void AwakeInit()
    {
    }

    /// <summary>Called once, before the first frame.</summary>
    protected virtual void StartInit() => Register();

    /// <summary>Called whenever the thing appears.</summary>
    protected virtual void Init()
    {
    }

    /// <summary>Called whenever the thing disappears.</summary>
    protected virtual void OnDeInit()
    {
        arrow?.SetActive(false);
        GameLogic.Release.Bullet.RemoveWidget(this);
    }

    /// <summary>Never called, because the hero does not pick up things that belong to the room.</summary>
    protected virtual void OnAbsorb()
    {
    }

    /// <summary>Called when an object touches the thing.</summary>
    protected internal virtual void ChildTriggerEnter(SceneObject other)
    {
    }

    protected internal virtual void ChildTriggetExit(SceneObject other)
    {
    }

    protected static bool IsHero(SceneObject other) => Hero is { } hero && hero.SceneObject == other;

    protected override void Awake()
    {
        ClassName = GetType().Name[^Math.Min(DigitsOfID, GetType().Name.Length)..];
        if (int.TryParse(ClassName, out var id))
            ClassID = id;
        m_Data = LocalModelManager.Instance.Goods_goods.GetBeanById(LoadDataByGoodID ? GoodID : ClassID);
        if (m_Data is null)
            Debug.LogErrorOnce($"{GetType().Name} has no row in the table Goods_goods.");
        GoodData = new(ClassID, m_Data?.GoodsType ?? 0);
        m_Box = SceneObject.GetComponent<BoxCollider>();
        Ani_Rotate = SceneObject.Find("child/rotate")?.GetComponent<ClipPlayer>();
        AwakeInit();
    }

    protected override void OnEnable()
    {
        Init();
        // A thing from the pool does not get another Start.
        if (started)
            Register();
    }

    protected override void Start()
    {
        started = true;
        StartInit();
    }

    protected override void OnDisable() => OnDeInit();

    /// <summary>The arrow belongs to the screen and would stay after the battle.</summary>
    protected override void OnDestroy() => arrow?.Destroy();

    void IContacts.OnContactEnter(Collider ownBody, Collider other)
    {
        if (IsHarmless || !GameLogic.PausedDmg)
            ChildTriggerEnter(other.SceneObject);
    }

    void IContacts.OnContactExit(Collider ownBody, Collider other) => ChildTriggetExit(other.SceneObject);

    private void Register() => GameLogic.Release.Bullet.AddWidget(this);
}
