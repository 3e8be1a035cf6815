using Game.Services;

namespace Game.Battle;

/// <summary>
/// Everything that one fighter does to another's health goes through here. When a call returns, the target has dealt with the hit,
/// dead or alive. Without a target nothing happens.
/// </summary>
public static partial class GameLogic
{
    /// <summary>The sound of a body that is run into.</summary>
    private const int BodySound = 4100001;

    /// <summary>A hit of a <see cref="DamageKind"/>; other numbers hurt nobody.</summary>
    public static void SendHit_Damage(
        int damageType, EntityBase? target, EntityBase? source, long beforehit, HitType hittype, HitBulletStruct? bulletdata,
        [IdOf("Sound_sound")] int soundid, int skilltype, string[]? args)
    {
        switch (damageType)
        {
            case DamageKind.Bullet:
                SendHit_Bullet(target, source, beforehit, hittype, bulletdata, skilltype);
                break;
            case DamageKind.Body:
                SendHit_Body(target, source, beforehit, soundid);
                break;
            case DamageKind.Skill:
                SendHit_Skill(target, source, beforehit, soundid, skilltype, args);
                break;
            case DamageKind.OnlyDamage:
                SendHit_Bullet2(target, source, beforehit, hittype, bulletdata, skilltype);
                break;
        }
    }

    public static void SendHit_Bullet(EntityBase? target, EntityBase? source,
        long beforehit, HitType hittype, HitBulletStruct? bulletdata, int skilltype) =>
        SendHit_Bullet(target, source, beforehit, hittype, bulletdata, HitSound(target), skilltype);

    public static void SendHit_Bullet(EntityBase? target, EntityBase? source, long beforehit,
        HitType hittype, HitBulletStruct? bulletdata, [IdOf("Sound_sound")] int soundid, int skilltype) =>
        Send(target, GetBulletHitStruct(source, beforehit, hittype, bulletdata, soundid, skilltype));

    public static void SendHit_Bullet2(EntityBase? target, EntityBase? source,
        long beforehit, HitType hittype, HitBulletStruct? bulletdata, int skilltype) =>
        SendHit_Bullet2(target, source, beforehit, hittype, bulletdata, HitSound(target), skilltype);

    public static void SendHit_Bullet2(EntityBase? target, EntityBase? source, long beforehit,
        HitType hittype, HitBulletStruct? bulletdata, [IdOf("Sound_sound")] int soundid, int skilltype) =>
        Send(target, GetBulletHitStruct2(source, beforehit, hittype, bulletdata, soundid, skilltype));

    public static void SendHit_Trap(EntityBase? target, long beforehit, int skilltype) =>
        Send(target, GetTrapHitStruct(target, beforehit, skilltype));

    public static void SendHit_Trap(EntityBase? target, long beforehit,
        [IdOf("Sound_sound")] int soundid, EElementType element, int skilltype) =>
        Send(target, GetTrapHitStruct(beforehit, soundid, element, skilltype));

    /// <summary>Running into a body. It never heals.</summary>
    public static void SendHit_Body(EntityBase? target, EntityBase? source, long beforehit, [IdOf("Sound_sound")] int soundid = BodySound)
    {
        if (beforehit < 0)
            Send(target, GetBodyHitStruct(source, beforehit, soundid, 0));
    }

    public static void SendHit_Buff(EntityBase? target, EntityBase? source,
        long beforehit, EElementType element, int buffid, int skilltype) =>
        Send(target, GetBuffHitStruct(source, beforehit, element, buffid, skilltype));

    public static void SendHit_Skill(EntityBase? target, EntityBase? source, long beforehit, int skilltype, string[]? args = null) =>
        Send(target, GetSkillHitStruct(target, source, beforehit, skilltype, args));

    public static void SendHit_Skill(EntityBase? target, EntityBase? source, long beforehit,
        [IdOf("Sound_sound")] int soundid, int skilltype, string[]? args = null) =>
        Send(target, GetSkillHitStruct(source, beforehit, soundid, skilltype, args));

    /// <summary>A hit comes back to who dealt it.</summary>
    public static void SendHit_Rebound(EntityBase? target, EntityBase? source, in HitStruct hs, int skilltype) =>
        Send(target, GetReboundHitStruct(source, hs, skilltype));

    public static void Send_Recover(EntityBase? target, long value, int skilltype) => Send(target, GetRecoverStruct(value, skilltype));

    /// <summary>What a heal is worth to the player, who may have skills for it.</summary>
    public static long GetHPRecover(long value)
    {
        if (value <= 0)
            return value;
        var extra = HealingTexts.Change("SkillAlone9002001", "SkillAlone9000310");
        return extra == 0 ? value : value + (long)(extra * value);
    }

    /// <summary>Whoever shows itself hit makes the sound of its character.</summary>
    private static int HitSound(EntityBase? target) => target?.m_Data?.HittedEffectID ?? 0;

    private static void Send(EntityBase? target, in HitStruct hit)
    {
        if (target.Exists())
            target.ExcuteCommend(EBattleAction.EBattle_Action_Hitted_Once, hit);
    }
}
