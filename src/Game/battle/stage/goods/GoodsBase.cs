using Engine.Models;

namespace Game.Battle;

/// <summary>
/// Base of what the things in a room do: traps, buttons, doors. A class belongs to the goods whose number ends its name. Its object
/// lies beside the visible part, "good", two levels below the thing itself.
/// </summary>
public abstract partial class GoodsBase : PauseObject, IContacts
{
    private const int DigitsOfID = 4;

    private bool started;
    private Transform? parent;
    private Transform? good;

    /// <summary>Set in templates: the goods whose row counts in place of the class's own.</summary>
    public int GoodID { get; set; } = -1;

    /// <inheritdoc cref="GoodID"/>
    public bool LoadDataByGoodID { get; set; }

    public string ClassName { get; private set; } = "";

    public int ClassID { get; private set; }

    /// <summary>The goods row; null where the table lacks it, and then the thing does nothing but stand there.</summary>
    public Goods_goods? m_Data { get; private set; }

    /// <summary>Whether it answers also while nobody can be hurt: what is no trap does.</summary>
    protected virtual bool IsHarmless => false;

    /// <summary>The pointer at the edge of the screen.</summary>
    public SceneObject? arrow { get; set; }

    protected BoxCollider? m_Box { get; private set; }

    protected ClipPlayer? Ani_Rotate { get; private set; }

    protected static EntityHero? Hero => GameLogic.Self;

    public void ShowGood(bool active) => GetGoodTrans()?.SceneObject.SetActive(active);

    public void AddGood() => GameLogic.Release.GoodsCreate.AddGood(this);

    public void RemoveGood() => GameLogic.Release.GoodsCreate.RemoveGood(this);

    /// <summary>The visible part.</summary>
    public virtual Transform? GetGoodTrans() => good ??= Transform.Parent?.SceneObject.Find("good")?.Transform;

    /// <summary>The thing as a whole.</summary>
    public virtual Transform? GetParent() => parent ??= Transform.Parent?.Parent;

    public virtual void DestroyGood()
    {
        RemoveGood();
        GetParent()?.SceneObject.Destroy();
    }

    /// <summary>
    /// Once for each object; its arguments are not known yet. It serves one room after the other: what moves notes here how its template
    /// has it, and <see cref="PauseObject.OnAwake"/> puts that back for each room.
    /// </summary>
    protected virtual void AwakeInit()
    {
    }

    /// <summary>Once, before its first frame.</summary>
    protected virtual void StartInit() => Register();

    /// <summary>Called each time that it appears.</summary>
    protected virtual void Init()
    {
    }

    /// <summary>Called each time that it disappears.</summary>
    protected virtual void OnDeInit()
    {
        arrow?.SetActive(false);
        GameLogic.Release.Bullet.RemoveWidget(this);
    }

    protected virtual void OnAbsorb()
    {
    }

    /// <summary>Something has touched it.</summary>
    protected internal virtual void ChildTriggerEnter(SceneObject o)
    {
    }

    protected internal virtual void ChildTriggetExit(SceneObject o)
    {
    }

    protected static bool IsHero(SceneObject o) => Hero is { } hero && hero.SceneObject == o;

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
        // One that comes back from the cache takes part in the battle again.
        if (started)
            Register();
    }

    protected override void Start()
    {
        started = true;
        StartInit();
    }

    protected override void OnDisable() => OnDeInit();

    /// <summary>The pointer hangs on the screen, which outlives the battle.</summary>
    protected override void OnDestroy() => arrow?.Destroy();

    void IContacts.OnContactEnter(Collider own, Collider other)
    {
        if (IsHarmless || !GameLogic.PausedDmg)
            ChildTriggerEnter(other.SceneObject);
    }

    void IContacts.OnContactExit(Collider own, Collider other) => ChildTriggetExit(other.SceneObject);

    private void Register() => GameLogic.Release.Bullet.AddWidget(this);
}
