using Qel.Util;

namespace Game.Battle;

/// <summary>Knows who is in it, and does something to them at a steady beat.</summary>
public abstract class BeatingArea : SkillAloneAttrGoodBase
{
    private readonly Action beat;
    private long? clockindex;

    protected BeatingArea() => beat = OnAttack;

    /// <summary>Those inside, in the order in which they came.</summary>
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
        TimeClock.Unregister(ref clockindex);
        entityList.Clear();
        SetCollider(false);
    }

    /// <summary>Begins after the first span; an earlier beat ends.</summary>
    protected void Beat(float seconds)
    {
        TimeClock.Unregister(ref clockindex);
        clockindex = TimeClock.Register(GetType().Name, seconds, beat);
    }

    /// <summary>Hits all inside, who came last first.</summary>
    protected virtual void OnAttack()
    {
        for (var i = entityList.Count - 1; i >= 0; i--)
            if (i < entityList.Count && entityList[i] is var entity && entity.Exists() && !entity.GetIsDead())
                AttackByArg(entity);
    }
}
