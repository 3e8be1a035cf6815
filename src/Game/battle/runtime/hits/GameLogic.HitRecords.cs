namespace Game.Battle;

/// <summary>Makes the data of hits, which the other parts of this class send.</summary>
public static partial class GameLogic
{
    /// <summary>
    /// Makes the data of a hit. One that heals is shown as healing, and counts more with the player's skills, unless the hero is
    /// its source.
    /// </summary>
    public static HitStruct GetHitStruct(
        EntityBase? source, long beforeHit, HitType hitType, HitBulletStruct? bulletData, HitSourceType sourceType,
        EElementType element = EElementType.eNone, int buffID = 0, [IdOf("Sound_sound")] int soundID = 0,
        int skillType = 0, string[]? args = null) => new()
    {
        source = source,
        before_hit = source == Self ? beforeHit : GetHPRecover(beforeHit),
        type = beforeHit > 0 ? HitType.Add : hitType,
        bulletdata = bulletData,
        sourcetype = sourceType,
        element = element,
        buffid = buffID,
        soundid = soundID,
        skillType = skillType,
        args = args,
    };

    public static HitStruct GetBulletHitStruct(EntityBase? source, long beforeHit, HitType hitType,
        HitBulletStruct? bulletData, [IdOf("Sound_sound")] int soundID, int skillType) =>
        GetHitStruct(source, beforeHit, hitType, bulletData, HitSourceType.eBullet, soundID: soundID, skillType: skillType);

    public static HitStruct GetBulletHitStruct2(EntityBase? source, long beforeHit, HitType hitType,
        HitBulletStruct? bulletData, [IdOf("Sound_sound")] int soundID, int skillType) =>
        GetHitStruct(source, beforeHit, hitType, bulletData, HitSourceType.eBullet2, soundID: soundID, skillType: skillType);

    public static HitStruct GetTrapHitStruct(EntityBase? target, long beforeHit, int skillType) =>
        GetTrapHitStruct(beforeHit, GetHitSound(target), EElementType.eNone, skillType);

    public static HitStruct GetTrapHitStruct(long beforeHit, [IdOf("Sound_sound")] int soundID, EElementType element, int skillType) =>
        GetHitStruct(source: null, beforeHit, HitType.Normal, bulletData: null,
            HitSourceType.eTrap, element, soundID: soundID, skillType: skillType);

    public static HitStruct GetBodyHitStruct(EntityBase? source, long beforeHit, [IdOf("Sound_sound")] int soundID, int skillType) =>
        GetHitStruct(source, beforeHit, HitType.Normal, bulletData: null, HitSourceType.eBody, soundID: soundID, skillType: skillType);

    public static HitStruct GetBuffHitStruct(EntityBase? source, long beforeHit, EElementType element, int buffID, int skillType) =>
        GetHitStruct(source, beforeHit, HitType.Normal, bulletData: null, HitSourceType.eBuff, element, buffID, skillType: skillType);

    public static HitStruct GetSkillHitStruct(EntityBase? target, EntityBase? source, long beforeHit, int skillType, string[]? args) =>
        GetSkillHitStruct(source, beforeHit, GetHitSound(target), skillType, args);

    public static HitStruct GetSkillHitStruct(EntityBase? source, long beforeHit,
        [IdOf("Sound_sound")] int soundID, int skillType, string[]? args) =>
        GetHitStruct(source, beforeHit, HitType.Normal, bulletData: null,
            HitSourceType.eSkill, soundID: soundID, skillType: skillType, args: args);

    public static HitStruct GetReboundHitStruct(EntityBase? source, in HitStruct hit, int skillType) =>
        GetHitStruct(source, hit.before_hit, HitType.Rebound, bulletData: null, hit.sourcetype, skillType: skillType);

    public static HitStruct GetRecoverStruct(long value, int skillType) =>
        GetHitStruct(source: null, value, HitType.Add, bulletData: null, HitSourceType.eRecover, skillType: skillType);
}
