// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Engine;
using Game.Save;
using Game.Services;
using Qel.Util;

namespace Game.Battle;
/// <summary>A monster: its AI moves it, it hurts whom it touches, and at death it leaves its share of what the stage gives.</summary>
public partial class EntityMonsterBase : EntityCallBase
{
    /// <summary>What it leaves behind; null when its table has no such row.</summary>
    public Soldier_soldier? m_SoldierData { get; private set; } = default !;
    public DropBase? mDrop { get; private set; } = default !;
    public override string ModelPath => throw new System.NotImplementedException();

    /// <summary>A summoned one shows its bar a moment later.</summary>
    public void StartCall() => throw new System.NotImplementedException();
    /// <summary>Its pieces count as one monster.</summary>
    public void InitDivideID() => throw new System.NotImplementedException();
    public override void OnInitBefore() => throw new System.NotImplementedException();
    public override void InitCharacter() => throw new System.NotImplementedException();
    public override void OnInit() => throw new System.NotImplementedException();
    public override void StartInit() => throw new System.NotImplementedException();
    public override void OnDeInitLogic() => throw new System.NotImplementedException();
    public override void UpdateProcess(float delta) => throw new System.NotImplementedException();
    public override void UpdateFixed(float delta) => throw new System.NotImplementedException();
    public override bool SetHitted(HittedData data, bool force) => throw new System.NotImplementedException();
    public void StartHittedBack(float backRatio) => throw new System.NotImplementedException();
    public void UpdateHittedBack() => throw new System.NotImplementedException();
    public override long GetBossHP() => throw new System.NotImplementedException();
}
