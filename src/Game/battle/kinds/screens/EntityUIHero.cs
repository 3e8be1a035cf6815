// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
namespace Game.Battle;
/// <summary>The hero on a small stage inside a window.</summary>
public sealed class EntityUIHero : EntityHero
{
    public override void OnInitBefore() => throw new System.NotImplementedException();
    public override void OnCreateModel() => throw new System.NotImplementedException();
    public override void OnDeInit() => throw new System.NotImplementedException();
}

/// <summary>A monster on a small stage inside a window: it walks, hurts and dies, but nothing counts it.</summary>
public class EntityUIMonsterBase : EntityCallBase
{
    public Soldier_soldier? m_SoldierData { get; private set; } = default !;
    public override string ModelPath => throw new System.NotImplementedException();

    public override void OnInitBefore() => throw new System.NotImplementedException();
    public override void OnInit() => throw new System.NotImplementedException();
    public override void StartInit() => throw new System.NotImplementedException();
    public override void OnDeInitLogic() => throw new System.NotImplementedException();
    public override void OnCreateModel() => throw new System.NotImplementedException();
    public override void UpdateProcess(float delta) => throw new System.NotImplementedException();
    public override void UpdateFixed(float delta) => throw new System.NotImplementedException();
    public override void OnTriggerEnterExtra(Engine.Collider other) => throw new System.NotImplementedException();
    public override void OnTriggerExitExtra(Engine.Collider other) => throw new System.NotImplementedException();
    public override void CollisionEnterExtra(Engine.Collider other) => throw new System.NotImplementedException();
    public override void CollisionExitExtra(Engine.Collider other) => throw new System.NotImplementedException();
    public override void OnChangeHP(EntityBase? entity, long HP, bool IsTimeOff) => throw new System.NotImplementedException();
    public override void DeadCallBack() => throw new System.NotImplementedException();
    public override long GetBossHP() => throw new System.NotImplementedException();
    public virtual void OnHitEntity(EntityBase entity) => throw new System.NotImplementedException();
}

internal static class ScreenAI
{
    /// <summary>Starts an AI by name; without such a class one that does nothing, but knows the name.</summary>
    public static AIBase? Start(EntityBase entity, string name) => throw new System.NotImplementedException();
}
