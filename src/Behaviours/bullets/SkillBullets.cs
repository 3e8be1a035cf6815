/*
 * Adds skill effects to bullets by overriding the steps of BulletBase: attributes, hit, end effect
 * and clean-up. The numbers mostly come from GetEntityDataArgs at the moment they are needed, and
 * a zero there switches the matching extra off. Bullet6294 alone keeps state between hits, which
 * it fills in OnInit and gives up in OnDeInit. Explosions are separate areas placed in the scene,
 * not hits of the bullet itself.
 */
using System.Numerics;

namespace Game.Battle;

// Bullets of skills, each with a trick of its own

/// <summary>Also gives its target the buff of the skill Tongue-Tied.</summary>
public class Bullet6331 : BulletBase
{
    private const int HitEffect = 10009081;
    private const string TongueTiedSkill = "SkillAlone9004080";

    protected override void OnHitEvent(EntityBase entity, float hittedAngle)
    {
        base.OnHitEvent(entity, hittedAngle);
        var buff = GameLogic.GetEntityDataArgs<int>(TongueTiedSkill, "deBuffID");
        // A fighter killed by this hit gets no buff, though the effect below still plays.
        if (buff != 0 && !entity.GetIsDead())
            GameLogic.SendBuff(entity, GameLogic.Self, buff);
        entity.PlayEffect(HitEffect, entity.position);
    }
}

/// <summary>Hits as hard as its shooter's first weapon.</summary>
public class Bullet6255 : BulletBase
{
    protected override void OnSetBulletAttribute()
    {
        base.OnSetBulletAttribute();
        // Comes after the base call, so this attack value is the one that stays.
        mBulletTransmit?.SetAttack(GameLogic.GetEntityBeforehit(m_Entity, hitRatio: 1));
    }
}

/// <summary>Shows its end effect on the fighters that it hits, too.</summary>
public class Bullet6284 : BulletBase
{
    protected override void OnHitHero(EntityBase? entity)
    {
        base.OnHitHero(entity);
        // Without bullet data the effect counts as 0, and nothing is shown.
        var effect = m_Data?.DeadEffectID ?? 0;
        if (entity is not null && effect > 0)
            GameLogic.PlayEffect(effect, entity.position);
    }
}

/// <summary>Leaves areas behind that give a buff. A skill of the hero names the buff.</summary>
public class Bullet6285 : BulletBase
{
    private const string LanternBugSkill = "SkillAlone1009564";

    protected override void OnDeadEffect(SceneObject effect)
    {
        // Turns the effect the way the bullet points, so its areas lie along the same direction.
        effect.Transform.LocalRotation = Transform.LocalRotation;
        var areas = new List<BulletTriggerCtrl>();
        effect.GetComponentsInChildren(areas, alsoInactive: true);
        foreach (var area in areas)
            area.Init(m_Entity, mBulletTransmit?.mSkillLevel ?? 1, mBulletTransmit?.mSkillType ?? 0,
                1f, GameLogic.GetEntityDataArgs<int>(LanternBugSkill, "buffid"));
    }
}

/// <summary>Hits each fighter once. Skills add a light, an explosion, and a buff whose chance falls with each hit.</summary>
public class Bullet6294 : BulletBase
{
    private const string StickyPebbleSkill = "SkillAlone1000317", SplashDamageSkill = "SkillAlone1009585";

    /// <summary>
    /// Serves two ends: CanHitEntity refuses whoever is in it, and its count lowers the buff
    /// chance.
    /// </summary>
    private readonly List<EntityBase> hitFighters = [];
    [IdOf("Buff_alone")] private int buffID;
    private int buffChance, buffChanceLossPerHit;
    private SceneObject? light;

    protected override void OnInit()
    {
        base.OnInit();
        buffChance = GetStickyPebbleNumber("ratio");
        buffChanceLossPerHit = GetStickyPebbleNumber("hit_reduce_ratio");
        buffID = GetStickyPebbleNumber("buff_id");
        var effect = GetStickyPebbleNumber("effect_id");
        if (effect != 0)
        {
            light = GameLogic.PlayEffect(effect, Transform.Position);
            GameTools.SetParentNormal(light, Transform);
        }
    }

    protected override bool CanHitEntity(EntityBase entity) => !hitFighters.Contains(entity);

    protected override void OnHitEvent(EntityBase entity, float hittedAngle)
    {
        base.OnHitEvent(entity, hittedAngle);
        // The count still leaves out the present hit. With a chance of 50 and a loss of 20, the
        // first fighter faces 50, the second 30, the third 10; the fourth would get -10, which no
        // draw can be below.
        if (buffID != 0 && buffChance != 0 && GameRandom.Range(0, 100) < buffChance - hitFighters.Count * buffChanceLossPerHit)
            GameLogic.SendBuff(entity, m_Entity, buffID);
        // Must follow the draw above, or the first hit would already pay the loss.
        hitFighters.Add(entity);
        Explode(entity.position);
        var flashEffect = GetStickyPebbleNumber("hiteffectid").Or(m_Data?.DeadEffectID ?? 0);
        if (flashEffect > 0)
            GameLogic.PlayEffect(flashEffect, entity.position);
    }

    protected override void OnDeInit()
    {
        base.OnDeInit();
        // The light hangs on the bullet's transform, so it is handed back and forgotten when the
        // bullet ends.
        GameLogic.EffectCache(light);
        light = null;
        // Lets the same object, if it is started again, hit these fighters anew and begin at the
        // full chance.
        hitFighters.Clear();
    }

    private int GetStickyPebbleNumber(string key) => GameLogic.GetEntityDataArgs<int>(m_Entity, StickyPebbleSkill, key);

    private void Explode(Vector3 position)
    {
        var blastEffect = GameLogic.GetEntityDataArgs<int>(m_Entity, SplashDamageSkill, "effect_id");
        var hitRatio = GameLogic.GetEntityDataArgs<float>(m_Entity, SplashDamageSkill, "hitratio");
        // Needs both numbers: an effect without a hit ratio places no area at all.
        if (blastEffect == 0 || hitRatio == 0)
            return;
        if (GameLogic.PlaceArea<BulletTriggerCtrl>(blastEffect, position, m_Entity, skillLevel: 1, skillType: 0) is { } area)
        {
            area.SetCheckTeam(false);
            // Negative, as the value is a change of health.
            area.SetEntityBeforehit(-GameLogic.GetHeroAttackBase(hitRatio), force: true);
            var size = GameLogic.GetEntityDataArgs<int>(m_Entity, SplashDamageSkill, "size");
            // A size of 0 leaves the area as large as its effect made it.
            if (size > 0)
                area.SetSize(size);
        }
    }
}

/// <summary>Bursts where it hits, in an area as large as its argument.</summary>
public class Bullet6297 : BulletBase
{
    protected override void OnHitEvent(EntityBase entity, float hittedAngle)
    {
        base.OnHitEvent(entity, hittedAngle);
        Explode();
        // Comes last, because Explode still reads the bullet's position, shooter and argument.
        overDistance();
    }

    protected override void OnHitWall()
    {
        base.OnHitWall();
        // Unlike a hit on a fighter, this does not end the bullet itself; that is left to the
        // base.
        Explode();
    }

    private void Explode()
    {
        var effect = m_Data?.HittedEffectID ?? 0;
        if (effect <= 0)
            return;
        // Puts the area on the ground, whatever height the bullet had when it hit.
        var area = GameLogic.PlaceArea<BulletTriggerCtrl>(effect, Transform.Position with { Y = 0 }, m_Entity, skillLevel: 1, skillType: 0);
        area?.SetCheckTeam(false);
        area?.SetSize(GetArgs<float>(0));
    }
}
