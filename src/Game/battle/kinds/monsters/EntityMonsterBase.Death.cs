// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Engine;

namespace Game.Battle;
/// <summary>What a monster's wounds and its death bring about.</summary>
public partial class EntityMonsterBase
{
    public override void OnChangeHP(EntityBase? entity, long HP, bool IsTimeOff) => throw new System.NotImplementedException();
    public override void DeadCallBack() => throw new System.NotImplementedException();
}
