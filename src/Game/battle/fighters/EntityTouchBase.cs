using Game.Services;

namespace Game.Battle;

/// <summary>A fighter that hurts the enemies that it touches. It has a row in Soldier_soldier.</summary>
public abstract class EntityTouchBase : EntityCallBase
{
    private readonly Touch touch;
    private bool isUntouchable;

    protected EntityTouchBase() => touch = new(this, HitEntity);

    /// <summary>Null when the table has no such row.</summary>
    public Soldier_soldier? m_SoldierData { get; private set; }

    public override string ModelPath => "Game/Soldier/Soldier";

    /// <summary>Whether a touch hurts at once, and not only from the next frame on.</summary>
    protected virtual bool ShouldHitAtOnce => false;

    public override void OnInit()
    {
        base.OnInit();
        m_SoldierData = LocalModelManager.Instance.Soldier_soldier.GetBeanById(ClassID);
        if (m_SoldierData is null)
            SdkManager.CrashReport("EntityMonsterBase", $"Soldier_soldier dont have {ClassID} monster");
        InitControls();
        GameLogic.Release.Entity.Add(this);
        // Its AI has started already, and may have switched the collider off for good.
        isUntouchable = !GetColliderEnable();
        SetCollider(false);
    }

    public override void StartInit()
    {
        base.StartInit();
        if (!isUntouchable)
            SetCollider(true);
    }

    public override void OnDeInitLogic()
    {
        TriggerEnd();
        base.OnDeInitLogic();
    }

    public override void UpdateProcess(float interpolation)
    {
        base.UpdateProcess(interpolation);
        if (TryUpdateAttack())
            touch.Update(force: false);
    }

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

    public void TriggerEnter(SceneObject other)
    {
        if (touch.Begin(other) && ShouldHitAtOnce)
            touch.Update(force: true);
    }

    public void TriggerExit(SceneObject other) => touch.End(other);

    public void TriggerEnd() => touch.End();

    /// <summary>Hits a fighter that this one touches.</summary>
    public abstract void HitEntity(EntityBase e);

    /// <summary>Called after each hit by touch.</summary>
    public virtual void OnHitEntity(EntityBase e)
    {
    }

    public override long GetBossHP() => m_EntityData.MaxHP;
}
