// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using System.Numerics;
using ClientLogic.Data;
using Qel.Util;

namespace Game.Battle;
/// <summary>A pet beside its master. It cannot be hurt, and what it is worth comes from its level and from all the player's pets.</summary>
public class EntityBabyBase : EntityCallBase
{
    /// <summary>Its row in the pet table; null when it has none.</summary>
    public RowData? m_BabyData => throw new System.NotImplementedException();
    /// <summary>The player's own record of it; empty when the player has no such pet.</summary>
    public DPlayerBabyInfo m_babyinfo { get; } = default !;
    public override string ModelPath => throw new System.NotImplementedException();

    public override void OnInit() => throw new System.NotImplementedException();
    public virtual void InitAttackControl() => throw new System.NotImplementedException();
    public virtual void OnGotoNextRoom(int room) => throw new System.NotImplementedException();
    public override void UpdateProcess(float delta) => throw new System.NotImplementedException();
    public override void UpdateFixed(float delta) => throw new System.NotImplementedException();
    public override bool SetHitted(HittedData data, bool force) => throw new System.NotImplementedException();
    public override void WeaponHandUpdate() => throw new System.NotImplementedException();
    public override int GetBabyID() => throw new System.NotImplementedException();
    /// <summary>Takes over anew what its master gives to all pets; its level counts in any case.</summary>
    public void UpdateAttributes() => throw new System.NotImplementedException();
    public void UpdateSkillIds() => throw new System.NotImplementedException();
    public void UpdateBabySkills() => throw new System.NotImplementedException();
    public void UpdateBabyLevelAttributes() => throw new System.NotImplementedException();
    /// <summary>Its attack has its own awakening in it already.</summary>
    public void UpdateBabyWakeLevelAttributes() => throw new System.NotImplementedException();
    public void UpdateAllBabyWakeLevelAttributes() => throw new System.NotImplementedException();
    public void UpdateBabySoulAttributes() => throw new System.NotImplementedException();
    /// <summary>Places a pet that is shown by itself.</summary>
    public void InitTransform(int BabyID) => throw new System.NotImplementedException();
    /// <summary>Gives it what all deployed pets bring by their levels.</summary>
    public void BabySoltWear(bool IsOther) => throw new System.NotImplementedException();
    public void UpdateBabyWakeLevelAttribute() => throw new System.NotImplementedException();
}
