namespace Game.Battle;

/// <summary>Touching a monster hurts.</summary>
public partial class EntityMonsterBase
{
    private const int BodyHit = 3;

    public override void OnTriggerEnterExtra(Collider other)
    {
        if (GetColliderTrigger())
            TriggerEnter(other.SceneObject);
    }

    public override void OnTriggerExitExtra(Collider other)
    {
        if (GetColliderTrigger())
            TriggerExit(other.SceneObject);
    }

    public override void CollisionEnterExtra(Collider other) => TriggerEnter(other.SceneObject);

    public override void CollisionExitExtra(Collider other) => TriggerExit(other.SceneObject);

    public void TriggerEnter(SceneObject o)
    {
        if (touch.Begin(o))
            touch.Update(force: true);
    }

    public void TriggerExit(SceneObject o) => touch.End(o);

    /// <summary>One hit by touch. A monster on its charge hits with the weapon of the charge.</summary>
    public void HitEntity(EntityBase e)
    {
        if (GetIsDead() || e.GetIsDead() || !GetColliderEnable())
            return;
        var body = m_EntityData.GetBodyHit();
        float damage = SprintWeaponID != 0 && body != 0 ? m_EntityData.GetAttack(m_EntityData.GetSprintAttack()) : e.GetImmuneBodyHit() ? 0 : body;
        if (m_SoldierData is { } row && (long)(damage * (m_EntityData.attribute.Attack_Value.Value + 1)) is not 0 and var hit)
            GameLogic.SendHit_Damage(m_EntityData.GetDamageType(BodyHit), e, this, -hit, HitType.Normal, null, row.BodyHitSoundID, 0, null);
        OnHitEntity(e);
    }

    /// <summary>Called after each hit by touch.</summary>
    public virtual void OnHitEntity(EntityBase e)
    {
    }
}
