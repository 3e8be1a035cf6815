// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using System.Numerics;
using Engine;

namespace Game.Battle;
/// <summary>
/// What skills add to a hit. A skill leaves its numbers in the hero's store under its own class, and each rule here reads them;
/// what no skill has left reads as 0 and adds nothing.
/// </summary>
public sealed partial class EntityLifeCtrl
{
    /// <summary>The hero's main weapon hits harder with the levels of all that is worn.</summary>
    public long AddMoreOtherHit(in HitStruct data) => throw new System.NotImplementedException();
    /// <summary>The hit with everything that multiplies it.</summary>
    public long AddMoreRealHit(HitStruct data) => throw new System.NotImplementedException();
    /// <summary>Two skills add a fixed part to the main weapon's hits: of the health that the hero has, and of what it has lost.</summary>
    public void AddMoreRealFixedHit(ref HitStruct data, long shield_hit_value) => throw new System.NotImplementedException();
    /// <summary>Against enemies that carry certain buffs.</summary>
    public void CountTargetBuff2MoreAttack(ref float ratio) => throw new System.NotImplementedException();
    public void CountWonderfulSkillMoreAttack(ref float ratio) => throw new System.NotImplementedException();
}
