using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Equipment on the floor whose class is set by its template. It rises and then flies to the hero.</summary>
public abstract class EquipBase : PickupBase
{
    private const int DigitsOfID = 7;
    private const float RiseSeconds = 0.17f;
    private const float RiseSpeed = 10;
    private const float SecondsToFlight = 0.3f;
    private const float Acceleration = 2.5f;
    private const float MaxStep = 2.5f;
    private const float ReachDistance = 1;

    private float absorbStartTime;

    public bool bStartAbsorb { get; private set; }

    [ForScripts]
    public bool GetAbsorbing() => bStartAbsorb;

    public void GetGoods(EntityBase entity)
    {
        m_Data?.GetGoods(entity);
        OnGetGoods();
    }

    public override void BeAbsorb(EntityHero? hero)
    {
        if (!bStartAbsorb && hero?.GetIsDead() == false)
        {
            bStartAbsorb = true;
            absorbStartTime = Updater.AliveTime;
        }
    }

    public override void AbsorbEnd()
    {
        bStartAbsorb = false;
        GameLogic.EffectCache(SceneObject);
    }

    public override void UpdateProcess(float interpolation)
    {
        if (!bStartAbsorb)
            return;
        if (GameLogic.Self is not { } hero || hero.GetIsDead())
        {
            bStartAbsorb = false;
            return;
        }

        var secondsSinceStart = Updater.AliveTime - absorbStartTime;
        if (secondsSinceStart < RiseSeconds)
            Transform.Position += new Vector3(0, RiseSpeed * Updater.delta, 0);
        if (secondsSinceStart <= SecondsToFlight)
            return;
        var toHero = hero.Transform.Position - Transform.Position;
        var step = Math.Min((secondsSinceStart - SecondsToFlight) * Acceleration, MaxStep);
        if (toHero.Length() > 0.00001f)
            Transform.Position += Vector3.Normalize(toHero) * Math.Min(step, toHero.Length());
        if (Vector3.Distance(hero.position, Transform.Position) > ReachDistance)
            return;
        Transform.Position = hero.position;
        hero.AbsorbEquips(this);
        AbsorbEnd();
    }

    protected virtual void AwakeInit() => InitDrop();

    protected virtual void Init()
    {
    }

    protected virtual void OnGetGoods()
    {
    }

    protected override void Awake()
    {
        if (int.TryParse(GetType().Name[^Math.Min(DigitsOfID, GetType().Name.Length)..], out var id))
            ClassID = id;
        m_Data = LocalModelManager.Instance.Goods_food.GetBeanById(ClassID);
        AwakeInit();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Init();
    }
}
