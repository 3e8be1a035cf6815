using System.Numerics;

namespace Game.Battle;

/// <summary>A ball of lightning that flies from a struck monster to another one, and strikes the first one that it touches.</summary>
public sealed class ThunderFireHit : SkillAloneAttrGoodBase, IUpdate
{
    private const float LifeSeconds = 5, SearchRange = 50, ArriveDistance = 0.2f, FrameRate = 60;
    private const int StrayDistance = 5;

    private bool isEnd = true;
    private EntityBase? target;
    private Vector3 destination;
    private float speed;

    /// <summary>Called once when it is over, whether it has struck somebody or not.</summary>
    public Action? OnEnded { get; set; }

    /// <summary>Called with the one that it has struck.</summary>
    public void SetOnAttack(Action<EntityBase>? call) => SetAttackAction(call);

    public void Update()
    {
        if (isEnd)
            return;
        if (target.Exists())
            destination = target.position with { Y = 1 };
        Transform.Position = Arc.MoveTowards(Transform.Position, destination, speed * FrameRate * GameTime.Delta);
        if (Vector3.Distance(Transform.Position, destination) < ArriveDistance)
            AutoDestroy();
    }

    /// <summary>Arguments: hit ratio, units in each frame of a sixtieth of a second.</summary>
    protected override void OnInit()
    {
        isEnd = false;
        SceneObject.GetOrAddComponent<AutoDespawn>().SetDespawnTime(LifeSeconds, OnAutoDestroy);
        var x = 2 * GameRandom.Range(-StrayDistance, StrayDistance);
        var z = 2 * GameRandom.Range(-StrayDistance, StrayDistance);
        destination = Transform.Position + new Vector3(x, 2, z);
        speed = GetArgs<float>(1);
        SetCheckTeam(false);
        FindTarget();
    }

    protected override void TriggerEnter(EntityBase entity)
    {
        if (isEnd || entity == m_Entity || entity == GameLogic.Self)
            return;
        AttackByArg(entity);
        AutoDestroy();
    }

    protected override void Attack(EntityBase entity, float hitRatio)
    {
        GameLogic.SendHit_Damage(DamageKind.Skill, entity, entity,
            -GameLogic.GetHeroBeforehit(hitRatio, checkWeapon: true), skillType: mSkillType);
        OnAttackAction?.Invoke(entity);
    }

    protected override void OnAutoDestroy()
    {
        isEnd = true;
        var call = OnEnded;
        OnEnded = null;
        call?.Invoke();
    }

    private void FindTarget()
    {
        target = null;
        if (!m_Entity.Exists())
            return;
        var comrades = GameLogic.Release.Entity.GetRoundSelfEntities(m_Entity, SearchRange, sameTeam: true);
        if (comrades.Count > 0)
            target = comrades[GameRandom.Range(0, comrades.Count)];
    }

    private void AutoDestroy()
    {
        isEnd = true;
        SceneObject.GetComponent<AutoDespawn>()?.SetDespawnTime(0, OnAutoDestroy);
        SetOnAttack(null);
    }
}
