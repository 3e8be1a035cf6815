// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Qel.Util;

namespace Game.Battle;
/// <summary>Electric explosions that jump from one enemy to the next.</summary>
public sealed partial class EntityData
{
    public bool IsExplode { get; set; } = default !;
    public bool IsInExplodeWaring { get; set; } = default !;

    public bool CanElectirExplode() => throw new System.NotImplementedException();
    public void UpdateElectirExplodeCD() => throw new System.NotImplementedException();
    public List<ElectriExpoder> GetElectriExpoder() => throw new System.NotImplementedException();
    public void AddNewElectriExpoder(ElectriExpoder e) => throw new System.NotImplementedException();
    public void RemoveElectriExpoder(ElectriExpoder e) => throw new System.NotImplementedException();
    /// <summary>One chain of explosions; each fighter that joins it adds one.</summary>
    public sealed class ElectriExpoder
    {
        public EntityBase? source { get; set; } = default !;
        public int ExplodeTimes { get; private set; } = default !;
        public float LastExplodeTime { get; private set; } = default !;
        public List<EntityBase> ExploderList { get; } = default !;

        public void ExplodeOnce() => throw new System.NotImplementedException();
        public void AddExploder(EntityBase? entity) => throw new System.NotImplementedException();
        public void AddExtraExplodeTimes(int times) => throw new System.NotImplementedException();
    }
}
