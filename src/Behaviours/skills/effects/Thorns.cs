using Qel.Util;

namespace Game.Battle;

// Who hits the fighter gets something back.

/// <summary>Hurts everybody who hits the fighter.</summary>
public class SkillAlone1021000 : SkillAloneBase
{
    protected override void OnInstall() => On<Action<EntityBase?, long, HitStruct>>(fighter => ref fighter.OnHitted, OnHitted);

    protected virtual void OnHitted(EntityBase? entity, long hp, HitStruct data)
    {
        if (!entity.IsAlive() || entity == m_Entity)
            return;
        GameLogic.SendHit_Skill(entity, m_Entity, -GameLogic.GetHeroAttackBase(GetHiratio(0.5f)), soundID: 0, mSkillType);
        entity.PlayEffect(GetInt("effectid", 10007056));
    }
}

/// <summary>Sends most bullets that hit the fighter back to where they came from.</summary>
public class SkillAlone1021002 : SkillAloneBase
{
    protected override void OnInstall() => On<Action<EntityBase?, long, HitStruct>>(fighter => ref fighter.OnHitted, OnHitted);

    protected virtual bool AnswersTo(EntityBase attacker) => true;

    /// <param name="damage">What the hit took; below 0.</param>
    protected virtual void Prepare(BulletBase bullet, BulletTransmit shot, long damage)
    {
        shot.mHitratio = GetHiratio(0.5f);
        var hit = (long)(shot.mHitratio * Math.Abs(damage));
        Debug.LogFormat("hit:{0},hitratio:{1}", hit, shot.mHitratio);
        shot.SetAttack(hit);
    }

    private void OnHitted(EntityBase? entity, long hp, HitStruct data)
    {
        var isLucky = GetRatioInt(0, 100) <= GetFloat("maxratio", 80);
        if (!isLucky || !entity.IsAlive() || entity == m_Entity || !AnswersTo(entity))
            return;
        if (data.sourcetype != HitSourceType.eBullet
            || data.bulletdata is not { weapon: { } weapon, bullet: { } hitBullet } || !hitBullet.Exists())
            return;
        var backAngle = Utils.getAngle(entity.position - m_Entity.position);
        GameLogic.Release.Bullet.CreateBullet(m_Entity, weapon.WeaponID, hitBullet.Transform.Position, backAngle, bullet =>
        {
            if (bullet.mBulletTransmit is { } shot)
                Prepare(bullet, shot, hp);
        });
    }
}

/// <summary>
/// Sends bullets back to enemies who hit the fighter, as strong as the item that carries the skill has rolled, but not to bosses.
/// </summary>
public sealed class SkillAlone1009507 : SkillAlone1021002
{
    /// <summary>The attribute of special bullets, which other skills do not answer.</summary>
    private const int SpecialBullet = 30;

    protected override bool AnswersTo(EntityBase attacker) => !attacker.IsBoos && RolledNumbers().first > 0;

    protected override void Prepare(BulletBase bullet, BulletTransmit shot, long damage)
    {
        bullet.m_Data = bullet.m_Data!.Copy();
        bullet.m_Data.SpecialAttribute = SpecialBullet;
        shot.mHitratio = 1;
        shot.CritRate = 0;
        shot.CritSuperRate = 0;
        shot.bRebound = true;
        shot.SetAttack((long)RolledNumbers().first);
    }
}
