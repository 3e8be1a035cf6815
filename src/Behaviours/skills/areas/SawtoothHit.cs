namespace Game.Battle;

/// <summary>A saw that runs over the floor. It cuts deeper with each hit, and may draw enemies in.</summary>
public sealed class SawtoothHit : BeatingArea, IUpdate
{
    private const int CaughtBuff = 9075;
    private const float FrameRate = 60, PullDistance = 0.4f;

    private float hitRatioPerHit;
    private int hitCount;

    /// <summary>The node whose direction it takes.</summary>
    public Transform? ranTrans { get; set; }

    /// <summary>Units in each frame of a sixtieth of a second.</summary>
    public float moveSpeed { get; set; } = 0.06f;

    public void Update()
    {
        if (ranTrans is not null)
            Transform.LocalRotation = ranTrans.LocalRotation;
        Transform.Position += Transform.Forward * (moveSpeed * FrameRate * GameTime.Delta);
    }

    protected override void OnInit()
    {
        base.OnInit();
        hitCount = 0;
    }

    /// <summary>Arguments: hit ratio, size, seconds, what each hit adds, seconds between two hits.</summary>
    protected override void OnArgs()
    {
        SetSize(GetArgs(1, Transform.LocalScale.X));
        var seconds = GetArgs(2, -1f);
        if (seconds >= 0)
            SceneObject.GetOrAddComponent<AutoDespawn>().SetDespawnTime(seconds);
        hitRatioPerHit = GetArgs(3, 0f);
        HitEvery(GetArgs(4, 0.25f));
    }

    protected override void TriggerEnter(EntityBase entity)
    {
        base.TriggerEnter(entity);
        InhalationVortex(entity);
        entity.EnterBuffArea(this, CaughtBuff);
        GameLogic.SendBuff(entity, m_Entity, CaughtBuff);
    }

    protected override void TriggerExit(EntityBase entity)
    {
        base.TriggerExit(entity);
        entity.LeaveBuffArea(this, CaughtBuff);
    }

    protected override void AttackByArg(EntityBase entity)
    {
        hitCount++;
        Attack(entity, GetArgs(0, 1f) + (hitCount > 1 ? Math.Max(0, hitRatioPerHit) * hitCount : 0));
    }

    protected override void OnDeInit()
    {
        foreach (var entity in entityList)
            if (entity.IsAlive())
                entity.LeaveBuffArea(this, CaughtBuff);
        base.OnDeInit();
    }

    /// <summary>With the skill for it, enemies without a shield are drawn in, if they come in an even frame.</summary>
    private void InhalationVortex(EntityBase entity)
    {
        if (GameTime.FrameCount % 2 == 0 && m_Entity?.m_EntityData.GetMoreSawtooth() > 0
            && entity.m_EntityData.GetShield_CurrentHitValue() < 1)
            entity.DrawTowards(Transform.Position, PullDistance);
    }
}
