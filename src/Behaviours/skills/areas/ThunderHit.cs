namespace Game.Battle;

/// <summary>A bolt of lightning. It hits each enemy that it touches with its maker's own attack.</summary>
public sealed class ThunderHit : SkillAloneAttrGoodBase
{
    private const int MaxTiltDegrees = 20;
    private const string WorriedFriendsSkill = "SkillAlone4100007";
    private const string StormCubSkill = "SkillAlone9000410";

    private float babyHitRatio;

    /// <summary>Leans to another side with each strike.</summary>
    public Transform? ranTrans { get; set; }

    /// <summary>Called with each one that it has struck, until it is used again.</summary>
    public void SetOnAttack(Action<EntityBase>? call) => SetAttackAction(call);

    /// <summary>How hard it strikes, whoever made it: below 0 for damage.</summary>
    public void SetBeforeHit(long hit) => SetEntityBeforehit(hit, force: true);

    /// <summary>Whether the hero has the skill that makes the lightning of pets stronger.</summary>
    public static bool AddMoreBabyAttack_Skill4100007(out float moreHitRatio)
    {
        moreHitRatio = GameLogic.GetEntityDataArgs<float>(WorriedFriendsSkill, "hitratio");
        return moreHitRatio > 0;
    }

    /// <summary>The part by which pets make the bolts of a fighter stronger.</summary>
    public static float PetBonusOf(EntityBase? fighter)
    {
        var bonus = GameLogic.GetEntityDataArgs<float>(fighter, StormCubSkill, "hitratio");
        return AddMoreBabyAttack_Skill4100007(out var moreBonus) ? bonus + moreBonus : bonus;
    }

    protected override void OnInit()
    {
        if (!m_Entity.Exists())
            m_Entity = GameLogic.Self;
        SetSize(GetArgs(1, 1f));
        SetBeforeHit(0);
        babyHitRatio = PetBonusOf(m_Entity);
    }

    protected override void OnEnable()
    {
        if (ranTrans is not null)
            ranTrans.LocalEulerAngles = new(0, 0, GameRandom.Range(-MaxTiltDegrees, MaxTiltDegrees));
    }

    protected override void TriggerEnter(EntityBase entity)
    {
        if (entity == GameLogic.Self)
            return;
        if (m_Entity?.m_EntityData.GetThunderFire() == true)
            entity.m_EntityData.Modify_ThunderFire(1);
        AttackByArg(entity);
    }

    protected override void Attack(EntityBase entity, float hitRatio) => base.Attack(entity, hitRatio * (1 + babyHitRatio));
}
