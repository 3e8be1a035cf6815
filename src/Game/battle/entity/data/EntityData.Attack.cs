// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
namespace Game.Battle;
/// <summary>How hard the fighter hits, before it meets anybody.</summary>
public sealed partial class EntityData
{
    public long GetAttackBase() => throw new System.NotImplementedException();
    /// <summary>The fighter's attack with that of a weapon; percentages count for both.</summary>
    public long GetAttackBase(long attack) => throw new System.NotImplementedException();
    public long GetAttack(long attack) => throw new System.NotImplementedException();
    public int GetWeaponAttack() => throw new System.NotImplementedException();
    public int GetWeaponAttack(int weaponid) => throw new System.NotImplementedException();
    public int GetSprintAttack() => throw new System.NotImplementedException();
    /// <summary>What a touch counts as: the weapon of a charge may say something else.</summary>
    public int GetDamageType(int damage_type) => throw new System.NotImplementedException();
    public float GetSuitOtherHurt() => throw new System.NotImplementedException();
    /// <summary>A skill hits the harder the more the hero is hurt.</summary>
    public bool GetKill4100011Hurt(in HitStruct data, out float hurt) => throw new System.NotImplementedException();
}
