// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Engine;

namespace Game.Battle;
/// <summary>What skills add to the hits of the hero's pets and summoned bodies.</summary>
public sealed partial class EntityLifeCtrl
{
    public void AddMoreBabyAttack_Skill4200011(ref float ratio) => throw new System.NotImplementedException();
}
