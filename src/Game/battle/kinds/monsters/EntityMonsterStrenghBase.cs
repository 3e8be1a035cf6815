// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Engine;
using Game.Services;

namespace Game.Battle;
/// <summary>A strengthened monster: darker, and with an aura.</summary>
public class EntityMonsterStrenghBase : EntityMonsterBase
{
    public override void StartInit() => throw new System.NotImplementedException();
    public override void OnDeInit() => throw new System.NotImplementedException();
}
