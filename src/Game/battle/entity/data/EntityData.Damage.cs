// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Engine;
using Qel.Util;

namespace Game.Battle;
/// <summary>
/// What a hit is worth: the attacker's bonuses against this kind of target, a miss, a block or a critical hit, then the target's
/// defences. Damage is below 0. The order of the draws is part of the rules, because the same seed gives the same battle.
/// </summary>
public sealed partial class EntityData
{
    /// <summary>Fills in what the hit really does; whoever is hit asks this.</summary>
    public HitStruct GetHurt(HitStruct otherhs) => throw new System.NotImplementedException();
    /// <summary>One hit in twenty lands whatever the odds.</summary>
    public bool GetMiss(EntityBase? source) => throw new System.NotImplementedException();
    public bool IsSpecialBullet(in HitStruct otherhs) => throw new System.NotImplementedException();
    public bool IsReboundBullet(in HitStruct otherhs) => throw new System.NotImplementedException();
    /// <summary>The level at which a bullet gives its buff: that of the stage for monsters.</summary>
    public int GetBuffLevel(in HitStruct hitStruct) => throw new System.NotImplementedException();
    public float GetBuffBulletValue(EntityBase? source, BulletBase bullet, float value) => throw new System.NotImplementedException();
    /// <summary>Fire and poison meet resistance.</summary>
    public float GetBuffValueInternal(EntityBase? source, string? name, float value) => throw new System.NotImplementedException();
    /// <summary>Damage over time, by the attribute of its buff.</summary>
    public void ExcuteBuffs(EntityBase? source, int buffid, string name, float value, int skill_type) => throw new System.NotImplementedException();
    /// <summary>The same as the hit of a trap.</summary>
    public void ExcuteBuffsTrap(EntityBase? source, int buffid, string name, float value, int skill_type) => throw new System.NotImplementedException();
    public void AddDeBuff(EElementType element) => throw new System.NotImplementedException();
}
