// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Engine;
using Game.App;
using Game.Services;
using Qel.Util;

namespace Game.Battle;
/// <summary>Death, the offer to go on, and the end of the run.</summary>
public partial class EntityHero
{
    public override void DeadCallBack() => throw new System.NotImplementedException();
    /// <summary>What happens at the moment of death.</summary>
    public void Reborn_Dead() => throw new System.NotImplementedException();
    public void FellGround() => throw new System.NotImplementedException();
    public void DoReborn(bool is_free) => throw new System.NotImplementedException();
    public void DoRebornInternal(bool is_free) => throw new System.NotImplementedException();
    /// <summary>The run is lost.</summary>
    public void Reborn_DeadEnd() => throw new System.NotImplementedException();
    public void SetHeroFirstDead() => throw new System.NotImplementedException();
}
