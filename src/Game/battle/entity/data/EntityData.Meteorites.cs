// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using System.Numerics;
using Qel.Util;

namespace Game.Battle;
/// <summary>A skill lets rocks fall when the fighter attacks.</summary>
public sealed partial class EntityData
{
    public void AddAttackMeteorite(AttackCallData data) => throw new System.NotImplementedException();
    public void OnAttackCreate() => throw new System.NotImplementedException();
}
