namespace Game.Battle;

/// <summary>Some hits hold their target in place with a sticky tongue.</summary>
public sealed class SkillAlone9000534() : LuckyBuff(When.PlainBulletHit, buff: 1021037, pause: 2)
{
    private const string StickierTongueSkill = "SkillAlone9004082";

    protected override bool IsChanceInclusive => true;

    protected override (float Chance, float Strength) ChanceAndStrength => (GetInt("random", 25), GetHiratio(1));

    protected override int BuffType => mSkillType;

    protected override float[] BuffArgs => [Strength + GameLogic.GetEntityDataArgs<float>(m_Entity, StickierTongueSkill, "hitratio")];

    protected override bool ShouldAnswer(EntityBase? target, in HitStruct hit) =>
        target.IsAlive() && Math.Abs(hit.real_hit) < target.m_EntityData.CurrentHP
            && !target.HaveBuff(GetBuffID(1021037));
}

/// <summary>Hits on enemies who are held by a tongue burst, and weaken all around.</summary>
public sealed class SkillAlone9000535() : LuckyArea(When.PlainBulletHit, effectId: 10009098, buff: 1021038, size: 3, pause: 0)
{
    private const string BigSnapSkill = "SkillAlone9004084";

    protected override int Effect => GetInt("fxId", 10009098);

    protected override int Buff => 1021038;

    protected override (float Chance, float Strength) ChanceAndStrength => (100, 1);

    protected override long Damage
    {
        get
        {
            var damageFactor = Math.Max(1, (long)GameLogic.GetEntityDataArgs<float>(BigSnapSkill, "hitratio"));
            return GameLogic.GetHeroAttackBase(GetHiratio(0.1f)) * damageFactor;
        }
    }

    protected override bool ShouldAnswer(EntityBase? target, in HitStruct hit) =>
        target.IsAlive() && Math.Abs(hit.real_hit) < target.m_EntityData.CurrentHP
            && target.HaveBuff(GetBuffID(1021037));

    protected override void Prepare(BulletTriggerCtrl area)
    {
        area.SetHitOnce(true);
        area.SetRemoveBuff(false);
    }
}
