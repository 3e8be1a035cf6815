namespace Game.Battle;

/// <summary>Makes the data of hits, which the other parts of this class send.</summary>
public static partial class GameLogic
{
    /// <summary>
    /// Makes the data of a hit. One that heals is shown as healing, and counts more with the player's skills, unless the hero is
    /// its source.
    /// </summary>
    public static HitStruct GetHitStruct(
        EntityBase? source, long beforeHit, HitType hittype, HitBulletStruct? bulletdata, HitSourceType sourcetype,
        EElementType element = EElementType.eNone, int buffid = 0, [IdOf("Sound_sound")] int soundid = 0,
        int skillType = 0, string[]? args = null) => new()
    {
        source = source,
        before_hit = source == Self ? beforeHit : GetHPRecover(beforeHit),
        type = beforeHit > 0 ? HitType.Add : hittype,
        bulletdata = bulletdata,
        sourcetype = sourcetype,
        element = element,
        buffid = buffid,
        soundid = soundid,
        skillType = skillType,
        args = args,
    };

    public static HitStruct GetBulletHitStruct(EntityBase? source, long beforeHit, HitType hittype,
        HitBulletStruct? bulletdata, [IdOf("Sound_sound")] int soundid, int skillType) =>
        GetHitStruct(source, beforeHit, hittype, bulletdata, HitSourceType.eBullet, soundid: soundid, skillType: skillType);

    public static HitStruct GetBulletHitStruct2(EntityBase? source, long beforeHit, HitType hittype,
        HitBulletStruct? bulletdata, [IdOf("Sound_sound")] int soundid, int skillType) =>
        GetHitStruct(source, beforeHit, hittype, bulletdata, HitSourceType.eBullet2, soundid: soundid, skillType: skillType);

    public static HitStruct GetTrapHitStruct(EntityBase? target, long beforeHit, int skillType) =>
        GetTrapHitStruct(beforeHit, HitSound(target), EElementType.eNone, skillType);

    public static HitStruct GetTrapHitStruct(long beforeHit, [IdOf("Sound_sound")] int soundid, EElementType element, int skillType) =>
        GetHitStruct(source: null, beforeHit, HitType.Normal, bulletdata: null,
            HitSourceType.eTrap, element, soundid: soundid, skillType: skillType);

    public static HitStruct GetBodyHitStruct(EntityBase? source, long beforeHit, [IdOf("Sound_sound")] int soundid, int skillType) =>
        GetHitStruct(source, beforeHit, HitType.Normal, bulletdata: null, HitSourceType.eBody, soundid: soundid, skillType: skillType);

    public static HitStruct GetBuffHitStruct(EntityBase? source, long beforeHit, EElementType element, int buffid, int skillType) =>
        GetHitStruct(source, beforeHit, HitType.Normal, bulletdata: null, HitSourceType.eBuff, element, buffid, skillType: skillType);

    public static HitStruct GetSkillHitStruct(EntityBase? target, EntityBase? source, long beforeHit, int skillType, string[]? args) =>
        GetSkillHitStruct(source, beforeHit, HitSound(target), skillType, args);

    public static HitStruct GetSkillHitStruct(EntityBase? source, long beforeHit,
        [IdOf("Sound_sound")] int soundid, int skillType, string[]? args) =>
        GetHitStruct(source, beforeHit, HitType.Normal, bulletdata: null,
            HitSourceType.eSkill, soundid: soundid, skillType: skillType, args: args);

    public static HitStruct GetReboundHitStruct(EntityBase? source, in HitStruct hs, int skillType) =>
        GetHitStruct(source, hs.before_hit, HitType.Rebound, bulletdata: null, hs.sourcetype, skillType: skillType);

    public static HitStruct GetRecoverStruct(long value, int skillType) =>
        GetHitStruct(source: null, value, HitType.Add, bulletdata: null, HitSourceType.eRecover, skillType: skillType);
}
