namespace Game.Battle;

// Bodies that come when something happens, fight for some seconds and go.
public sealed class SkillAlone1009562() : LuckySummon(When.Kill, 1820, 10, count: 5, pause: 0)
{
    protected override void OnInitData()
    {
        base.OnInitData();
        var (number, strength, _) = Rolled(5, 1);
        (Count, Strength) = (number, strength / 100);
    }

    protected override EntityBase? Beside(EntityBase? target) => target;
}

public sealed class SkillAlone1009576() : LuckySummon(When.Dizzy, 1823, 10, pause: 0)
{
    protected override void OnInitData()
    {
        base.OnInitData();
        Strength = Rolled(1).first / 100;
    }
}

/// <summary>Calls bodies that stay some seconds. Their attack grows by that of the hero when the first of them came.</summary>
/// <param name="body">Their row, unless the skill has a "charid".</param>
/// <param name="seconds">How long they live, unless the skill has a "holdtime".</param>
/// <param name="most">How many may live at once; 0 for any number.</param>
public abstract class LuckySummon(When when, int body, float seconds, int count = 1, int most = 0, int chance = 100, float pause = 0.3f)
    : LuckyEffect(when, chance, pause)
{
    private readonly List<EntityPartBodyBase> living = [];
    private Goods_goods.GoodData? attack;

    /// <summary>How many come; a part of one is one.</summary>
    protected float Count { get; set; } = count;

    protected IReadOnlyList<EntityPartBodyBase> Living => living;

    protected virtual int Body => GetInt("charid", body);

    protected virtual float Seconds => GetFloat("holdtime", seconds);

    /// <summary>Where they appear: the fighter, unless a class says otherwise.</summary>
    protected virtual EntityBase? Beside(EntityBase? target) => m_Entity;

    protected virtual void OnSummoned(EntityPartBodyBase part)
    {
    }

    protected override void Act(EntityBase? target, in HitStruct hit)
    {
        for (var i = 0; i < Count && (most == 0 || living.Count < most); i++)
            Summon(Beside(target));
    }

    protected void Summon(EntityBase? beside)
    {
        if (!beside.Exists())
            return;
        GameLogic.Release.MapCreatorCtrl.RandomItemSide(beside, 1, out var x, out var z);
        m_Entity.CreatePartBody(Body, new(x, beside.position.Y, z), Seconds, mSkillLevel, part =>
        {
            living.Add(part);
            part.OnRemoveEvent2 = _ => living.Remove(part);
            part.SetEntityType(EntityType.PartBody);
            GameLogic.IgnoreCollision(part, m_Entity, true);
            attack ??= Goods_goods.GetGoodData($"Attack + {GameLogic.GetHeroAttackBase(Strength)}");
            if (attack is not null)
                part.m_EntityData?.ExcuteAttributes(attack);
            OnSummoned(part);
        });
    }

    /// <summary>Ends all that still live; for skills that take their bodies with them.</summary>
    protected void SendAway()
    {
        foreach (var part in living.ToArray())
            part.OnReduceHP(part, -part.m_EntityData.CurrentHP, null, false);
        living.Clear();
    }
}
