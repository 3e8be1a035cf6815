namespace Game.Battle;

/// <summary>The records of hits, as the calls beside them send them.</summary>
public static partial class GameLogic
{
    /// <summary>Whatever heals is shown as a heal. Heals that do not come from the hero profit from the player's skills.</summary>
    public static HitStruct GetHitStruct(
        EntityBase? source, long beforehit, HitType hittype, HitBulletStruct? bulletdata, HitSourceType sourcetype,
        EElementType element, int buffid, [IdOf("Sound_sound")] int soundid, int skilltype, string[]? args) => new()
    {
        source = source,
        before_hit = source == Self ? beforehit : GetHPRecover(beforehit),
        type = beforehit > 0 ? HitType.Add : hittype,
        bulletdata = bulletdata,
        sourcetype = sourcetype,
        element = element,
        buffid = buffid,
        soundid = soundid,
        skillType = skilltype,
        args = args,
    };

    public static HitStruct GetBulletHitStruct(EntityBase? source, long beforehit, HitType hittype,
        HitBulletStruct? bulletdata, [IdOf("Sound_sound")] int soundid, int skilltype) =>
        GetHitStruct(source, beforehit, hittype, bulletdata, HitSourceType.eBullet, EElementType.eNone, 0, soundid, skilltype, null);

    public static HitStruct GetBulletHitStruct2(EntityBase? source, long beforehit, HitType hittype,
        HitBulletStruct? bulletdata, [IdOf("Sound_sound")] int soundid, int skilltype) =>
        GetHitStruct(source, beforehit, hittype, bulletdata, HitSourceType.eBullet2, EElementType.eNone, 0, soundid, skilltype, null);

    public static HitStruct GetTrapHitStruct(EntityBase? target, long beforehit, int skilltype) =>
        GetTrapHitStruct(beforehit, HitSound(target), EElementType.eNone, skilltype);

    public static HitStruct GetTrapHitStruct(long beforehit, [IdOf("Sound_sound")] int soundid, EElementType element, int skilltype) =>
        GetHitStruct(null, beforehit, HitType.Normal, null, HitSourceType.eTrap, element, 0, soundid, skilltype, null);

    public static HitStruct GetBodyHitStruct(EntityBase? source, long beforehit, [IdOf("Sound_sound")] int soundid, int skilltype) =>
        GetHitStruct(source, beforehit, HitType.Normal, null, HitSourceType.eBody, EElementType.eNone, 0, soundid, skilltype, null);

    public static HitStruct GetBuffHitStruct(EntityBase? source, long beforehit, EElementType element, int buffid, int skilltype) =>
        GetHitStruct(source, beforehit, HitType.Normal, null, HitSourceType.eBuff, element, buffid, 0, skilltype, null);

    public static HitStruct GetSkillHitStruct(EntityBase? target, EntityBase? source, long beforehit, int skilltype, string[]? args) =>
        GetSkillHitStruct(source, beforehit, HitSound(target), skilltype, args);

    public static HitStruct GetSkillHitStruct(EntityBase? source, long beforehit,
        [IdOf("Sound_sound")] int soundid, int skilltype, string[]? args) =>
        GetHitStruct(source, beforehit, HitType.Normal, null, HitSourceType.eSkill, EElementType.eNone, 0, soundid, skilltype, args);

    public static HitStruct GetReboundHitStruct(EntityBase? source, in HitStruct hs, int skilltype) =>
        GetHitStruct(source, hs.before_hit, HitType.Rebound, null, hs.sourcetype, EElementType.eNone, 0, 0, skilltype, null);

    public static HitStruct GetRecoverStruct(long value, int skilltype) =>
        GetHitStruct(null, value, HitType.Add, null, HitSourceType.eRecover, EElementType.eNone, 0, 0, skilltype, null);
}
