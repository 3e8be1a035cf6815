using Qel.Util;

namespace Game.Battle;

/// <summary>Keeps a list of the fighters inside, and hits them at a steady beat.</summary>
public abstract class BeatingArea : SkillAloneAttrGoodBase
{
    private readonly Action hitAll;
    private long? clockIndex;

    protected BeatingArea() => hitAll = OnAttack;

    /// <summary>The fighters inside, in the order in which they came.</summary>
    protected List<EntityBase> entityList { get; } = [];

    protected override void OnInit() => entityList.Clear();

    protected override void TriggerEnter(EntityBase entity)
    {
        if (!entityList.Contains(entity))
            entityList.Add(entity);
    }

    protected override void TriggerExit(EntityBase entity) => entityList.Remove(entity);

    protected override void OnEnable() => SetCollider(true);

    protected override void OnDisable() => OnDeInit();

    protected override void OnAutoDestroy() => OnDeInit();

    protected override void OnDeInit()
    {
        TimeClock.Unregister(ref clockIndex);
        entityList.Clear();
        SetCollider(false);
    }

    /// <summary>From now on hits all inside whenever that many seconds have passed. This replaces an earlier beat.</summary>
    protected void HitEvery(float seconds)
    {
        TimeClock.Unregister(ref clockIndex);
        clockIndex = TimeClock.Register(GetType().Name, seconds, hitAll);
    }

    /// <summary>Hits all inside, those that came last first.</summary>
    protected virtual void OnAttack()
    {
        for (var i = entityList.Count - 1; i >= 0; i--)
            if (IsAliveAt(i))
                AttackByArg(entityList[i]);
    }

    /// <summary>Whether there is still a living fighter at an index: a hit on one may have taken others out of the area.</summary>
    protected bool IsAliveAt(int index) => index < entityList.Count && entityList[index].IsAlive();
}
