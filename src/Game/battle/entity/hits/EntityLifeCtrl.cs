// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using System.Runtime.CompilerServices;
using Engine;
using Qel.Util;

namespace Game.Battle;
/// <summary>
/// Turns one hit on a fighter into a change of its health: whether it lands, what it is worth, what skills add and shields take,
/// and what everybody sees and hears of it.
/// </summary>
public sealed partial class EntityLifeCtrl : EntityCtrlBase
{
    public override void OnStart(List<EBattleAction> actIds) => throw new System.NotImplementedException();
    public override void ExcuteCommend<T>(EBattleAction id, in T action) => throw new System.NotImplementedException();
    /// <summary>All that happens between a hit that was sent and the health that is lost.</summary>
    public void OnEntityHittedOnce(HitStruct data) => throw new System.NotImplementedException();
    /// <summary>Remembers what some buffs did until death, for skills that ask later.</summary>
    public void OnEntityDeadBefore() => throw new System.NotImplementedException();
    public void OnEntityDead() => throw new System.NotImplementedException();
}
