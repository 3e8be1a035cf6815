using Game.Services;

namespace Game.Battle;

/// <summary>
/// Sends hits and healing to fighters. When a call returns, the target has already dealt with it and may be dead.
/// Without a target nothing happens.
/// </summary>
public static partial class GameLogic
{
    /// <summary>The sound of running into a body.</summary>
    private const int BodySound = 4100001;

    private const string BitterMedicineSkill = "SkillAlone9002001";
    private const string LickedCleanSkill = "SkillAlone9000310";

    /// <summary>Sends a hit of a <see cref="DamageKind"/>. Other numbers do nothing.</summary>
    public static void SendHit_Damage(
        int damageType, EntityBase? target, EntityBase? source, long beforeHit, HitType hitType = HitType.Normal,
        HitBulletStruct? bulletData = null, [IdOf("Sound_sound")] int soundID = 0, int skillType = 0, string[]? args = null)
    {
        switch (damageType)
        {
            case DamageKind.Bullet:
                SendHit_Bullet(target, source, beforeHit, hitType, bulletData, skillType);
                break;
            case DamageKind.Body:
                SendHit_Body(target, source, beforeHit, soundID);
                break;
            case DamageKind.Skill:
                SendHit_Skill(target, source, beforeHit, soundID, skillType, args);
                break;
            case DamageKind.OnlyDamage:
                SendHit_Bullet2(target, source, beforeHit, hitType, bulletData, skillType);
                break;
        }
    }

    public static void SendHit_Bullet(EntityBase? target, EntityBase? source,
        long beforeHit, HitType hitType, HitBulletStruct? bulletData, int skillType) =>
        SendHit_Bullet(target, source, beforeHit, hitType, bulletData, GetHitSound(target), skillType);

    public static void SendHit_Bullet(EntityBase? target, EntityBase? source, long beforeHit,
        HitType hitType, HitBulletStruct? bulletData, [IdOf("Sound_sound")] int soundID, int skillType) =>
        SendHit(target, GetBulletHitStruct(source, beforeHit, hitType, bulletData, soundID, skillType));

    /// <summary>Sends the hit of a bullet that gives no buff.</summary>
    public static void SendHit_Bullet2(EntityBase? target, EntityBase? source,
        long beforeHit, HitType hitType, HitBulletStruct? bulletData, int skillType) =>
        SendHit_Bullet2(target, source, beforeHit, hitType, bulletData, GetHitSound(target), skillType);

    public static void SendHit_Bullet2(EntityBase? target, EntityBase? source, long beforeHit,
        HitType hitType, HitBulletStruct? bulletData, [IdOf("Sound_sound")] int soundID, int skillType) =>
        SendHit(target, GetBulletHitStruct2(source, beforeHit, hitType, bulletData, soundID, skillType));

    public static void SendHit_Trap(EntityBase? target, long beforeHit, int skillType = 0) =>
        SendHit(target, GetTrapHitStruct(target, beforeHit, skillType));

    public static void SendHit_Trap(EntityBase? target, long beforeHit,
        [IdOf("Sound_sound")] int soundID, EElementType element, int skillType) =>
        SendHit(target, GetTrapHitStruct(beforeHit, soundID, element, skillType));

    /// <summary>Hurts a fighter that has run into a body. Healing values are ignored.</summary>
    public static void SendHit_Body(EntityBase? target, EntityBase? source, long beforeHit, [IdOf("Sound_sound")] int soundID = BodySound)
    {
        if (beforeHit < 0)
            SendHit(target, GetBodyHitStruct(source, beforeHit, soundID, skillType: 0));
    }

    public static void SendHit_Buff(EntityBase? target, EntityBase? source,
        long beforeHit, EElementType element, int buffID, int skillType = 0) =>
        SendHit(target, GetBuffHitStruct(source, beforeHit, element, buffID, skillType));

    public static void SendHit_Skill(
        EntityBase? target, EntityBase? source, long beforeHit, int skillType = 0, string[]? args = null) =>
        SendHit(target, GetSkillHitStruct(target, source, beforeHit, skillType, args));

    public static void SendHit_Skill(EntityBase? target, EntityBase? source, long beforeHit,
        [IdOf("Sound_sound")] int soundID, int skillType, string[]? args = null) =>
        SendHit(target, GetSkillHitStruct(source, beforeHit, soundID, skillType, args));

    /// <summary>Sends the hit of a skill that kills whoever has no shield. It shows no number, but says so.</summary>
    public static void SendHit_Kill(EntityBase? target, EntityBase? source) =>
        SendHit(target, GetHitStruct(source, int.MinValue, HitType.HeadShot, bulletData: null, HitSourceType.eSkill));

    /// <summary>Sends a hit back to the fighter that has dealt it.</summary>
    public static void SendHit_Rebound(EntityBase? target, EntityBase? source, in HitStruct hit, int skillType) =>
        SendHit(target, GetReboundHitStruct(source, hit, skillType));

    public static void Send_Recover(EntityBase? target, long value, int skillType = 0) =>
        SendHit(target, GetRecoverStruct(value, skillType));

    /// <summary>The amount of healing with what the player's skills add.</summary>
    public static long GetHPRecover(long value)
    {
        if (value <= 0)
            return value;
        var extra = HealingTexts.HealingChange(BitterMedicineSkill, LickedCleanSkill);
        return extra == 0 ? value : value + (long)(extra * value);
    }

    /// <summary>The sound of a hit has the same number as the effect that the target's character shows when it is hit.</summary>
    private static int GetHitSound(EntityBase? target) => target?.m_Data?.HittedEffectID ?? 0;

    private static void SendHit(EntityBase? target, in HitStruct hit)
    {
        if (target.Exists())
            target.ExcuteCommend(EBattleAction.EBattle_Action_Hitted_Once, hit);
    }
}
