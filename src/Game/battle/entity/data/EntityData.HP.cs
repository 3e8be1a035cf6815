// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Game.Services;
using Qel.Util;

namespace Game.Battle;
/// <summary>Hit points change here and nowhere else: with death, rebirth and all who want to know.</summary>
public sealed partial class EntityData
{
    /// <summary>Changes the hit points, below 0 for damage; answers by how much they fell or were to rise.</summary>
    public long ChangeHP(EntityBase? entity, long HP) => throw new System.NotImplementedException();
    public void Reborn() => throw new System.NotImplementedException();
    public void AddDeadCall(DeadCallData data) => throw new System.NotImplementedException();
    public void RemoveDeadCall(DeadCallData data) => throw new System.NotImplementedException();
}

/// <summary>Something that happens to whom a fighter kills; the heavier, the more often.</summary>
public sealed class DeadCallData(int id, int weight, Action<EntityBase>? onDead = null) : WeightRandomDataBase(id, weight)
{
    public Action<EntityBase>? OnDead { get; set; } = default !;
}
