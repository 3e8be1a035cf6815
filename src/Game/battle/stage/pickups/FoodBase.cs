using Game.Save;
using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// A pickup: it hops to its place on the floor, lies there, and flies to the hero when he comes near. Its row tells what
/// it gives.
/// </summary>
public class FoodBase : PickupBase
{
    private const int DigitsOfID = 4;

    private readonly AbsorbFlight flight = new();
    private SceneObject? trail;
    private bool isTrailShown = true;
    private object? data;

    /// <summary>Whether the player still has to be told that he can carry no more of this pickup.</summary>
    private bool mustReportFull = true;

    /// <summary>The row of the pickup. Templates set it for this class; subclasses have it in their names.</summary>
    public int FoodID { get; set; }

    /// <summary>Whether the hero can take the pickup. He cannot when he carries the most that he may.</summary>
    public bool CanAbsorb { get; private set; } = true;

    protected float flyTime { get => flight.HopSeconds; set => flight.HopSeconds = value; }

    protected float flyDelayTime { get => flight.HangSeconds; set => flight.HangSeconds = value; }

    protected float flySpeed { get => flight.Speed; set => flight.Speed = value; }

    protected bool bFlyRotate { get; set; } = true;

    /// <summary>Adds the pickup to the room after it has been placed. The data is an amount, a skill or an item.</summary>
    public void Init(object? data)
    {
        this.data = data;
        var tinder = LocalModelManager.Instance.Config_config.GetValue<int>(Tuning.Tinder);
        var isTinder = data is LocalSave.EquipOne item && item.EquipID == tinder;
        CanAbsorb = !isTinder || TryCountTinder();
        mustReportFull = true;
        flight.Reset();
        TrailShow(false);
        GameLogic.Release.Bullet.AddWidget(this);
        OnInit();
    }

    /// <summary>Sets the row of the pickup. The amounts of a currency share one template, but have different rows.</summary>
    public void SetKind(int id) =>
        m_Data = LocalModelManager.Instance.Goods_food.GetBeanById(id) ?? LocalModelManager.Instance.Goods_food.GetBeanById(ClassID);

    public object? GetData() => data;

    public void GetGoods(EntityBase entity) => OnGetGoods(entity);

    [ForScripts]
    public bool GetAbsorbing() => flight.IsFlying;

    public override void BeAbsorb(EntityHero? hero)
    {
        if (flight.IsFlying || hero is null)
            return;
        flight.Start();
        SetTrailScaleZ(0);
        OnAbsorbStart();
    }

    public override void AbsorbEnd()
    {
        OnGetGoodsEnd();
        flight.Reset();
        GameLogic.Release.MapCreatorCtrl.RemoveCurrentyFoods(SceneObject);
    }

    public void TrailShow(bool show)
    {
        if (show == isTrailShown)
            return;
        isTrailShown = show;
        trail?.SetActive(show);
    }

    public void SetTrailScaleZ(float z)
    {
        if (trail is not null)
            trail.Transform.LocalScale = new(1, 1, Math.Clamp(z, 0, 1));
    }

    public override void UpdateProcess(float interpolation)
    {
        if (!flight.IsFlying || GameLogic.Self is not { } hero || hero.GetIsDead())
            return;
        if (!CanAbsorb)
        {
            if (mustReportFull)
                TipsUIManager.Instance.Show(LanguageManager.Instance.GetLanguageByTID("背包火种已满"));
            mustReportFull = false;
            return;
        }

        var oldPosition = Transform.Position;
        var hasArrived = flight.Step(Transform, hero);
        if (flight.IsHoming)
        {
            TrailShow(true);
            SetTrailScaleZ(flight.DistanceFlown / 2);
            if (bFlyRotate)
                Transform.LocalEulerAngles = new(0, Utils.getAngle(hero.position - oldPosition), 0);
        }

        if (!hasArrived)
            return;
        TrailShow(false);
        hero.AbsorbFoods(this);
        AbsorbEnd();
    }

    /// <summary>Called once for each object: reads the number and the row of the pickup.</summary>
    protected virtual void OnAwakeInit()
    {
        if (GetType() != typeof(FoodBase) && int.TryParse(GetType().Name[^Math.Min(DigitsOfID, GetType().Name.Length)..], out var id))
            FoodID = id;
        ClassID = FoodID;
        m_Data = LocalModelManager.Instance.Goods_food.GetBeanById(ClassID);
        // Pickups side by side begin to turn at different angles.
        if (SceneObject.Find("child/rotate/GameObject/mesh")?.Transform.Parent is { } mesh)
            mesh.LocalEulerAngles = new(0, GameLogic.Random(0, 360), 0);
    }

    protected virtual void OnInit()
    {
    }

    protected virtual void OnEnables()
    {
    }

    /// <summary>Called when the hero has got the pickup.</summary>
    protected virtual void OnGetGoods(EntityBase entity) => m_Data?.GetGoods(entity);

    protected virtual void OnGetGoodsEnd() => GameLogic.Release.Bullet.RemoveWidget(this);

    protected virtual void OnAbsorbStart()
    {
    }

    protected override void Awake()
    {
        InitDrop();
        trail = SceneObject.Find("child/trail");
        TrailShow(false);
        OnAwakeInit();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        OnEnables();
    }

    /// <summary>
    /// Counts a tinder that has dropped; false when the run has brought as many as it may. Outside of a run there is no limit.
    /// </summary>
    private static bool TryCountTinder()
    {
        if (LocalSave.Instance.BattleIn is not { } run)
            return true;
        if (run.CanGetHuoZhongNum <= 0 || run.GetHuoZhongNum >= run.CanGetHuoZhongNum)
            return false;
        run.GetHuoZhongNum++;
        run.Refresh();
        return true;
    }
}
