/*
 * Skills that turn the ground around an elite monster, or the places where its enemies stand, into
 * danger. Most are timed: OnAttack reads the numbers from the skill's data, places an area at a
 * position and then sets its lifetime, radius or hit rule. The fire skill answers hits instead,
 * first through ShouldAnswer and then Act. The pull is the only one with several stages, from a
 * growing warning to a delayed move of the hero, and it keeps its circle and timer in fields so
 * that they can be ended early.
 */
using System.Numerics;

namespace Game.Battle;

// Skills of elite monsters that make places near them dangerous

/// <summary>The fighter spits fire all around when a bullet hits it.</summary>
public sealed class SkillAlone9001012() : LuckyEffect(When.Hitted, pause: 0.5f)
{
    protected override bool ShouldAnswer(EntityBase? target, in HitStruct hit)
    {
        var isBullet = hit is { sourcetype: HitSourceType.eBullet, bulletdata: not null };
        // The shooter must still exist and must not be a baby, so a bullet whose owner is gone
        // brings no fire.
        return isBullet && target.IsAlive() && hit.source.Exists() && !hit.source.IsBaby;
    }

    protected override void Act(EntityBase? target, in HitStruct hit) =>
        GameLogic.PlaceArea<SkillAloneAttrGoodBase>(GetInt("effectid", 3500050),
            m_Entity.position, m_Entity, mSkillLevel, mSkillType, Strength);
}

/// <summary>Frosty rocks fall where circles warn of them.</summary>
public sealed class SkillAlone9001013() : SkillAloneTime(defaultTime: 15)
{
    /// <summary>
    /// Filled by OnInitData, which has to run before the first OnAttack.
    /// </summary>
    private FrostZones zones = null!;

    protected override void OnInitData()
    {
        base.OnInitData();
        // These numbers are read once and kept, while the count of zones is read anew at each
        // attack.
        zones = new(GetFloat("time", 3), GetFloat("scale", 3), GetHiratio(1), GetInt("warnid", 3500056),
            GetInt("effectid", 3500051), GetInt("exportid", 3500052), GetBuffID(1065));
    }

    protected override void OnAttack() => zones.Lay(m_Entity, GetCount(3));
}

/// <summary>Sticky ground grows around the fighter again and again.</summary>
public sealed class SkillAlone9001014 : SkillAloneTime
{
    protected override void OnAttack()
    {
        var warningSeconds = GetFloat("warntime", 1);
        var zone = GameLogic.PlaceArea<BulletTriggerCtrl>(GetInt("effectid", 3500053), m_Entity.position,
            m_Entity, mSkillLevel, mSkillType, GetHiratio(), GetBuffID(1069), GetInt("range", 5), warningSeconds);
        // The lifetime includes the warning: 1 + 3 = 4 seconds by default, 3 of them after the
        // warning.
        zone?.SetDestroyTime(warningSeconds + GetFloat("time", 3));
        zone?.SetRemoveBuff(false);
    }
}

/// <summary>A ring around the fighter frightens the hero. When the hero is hit, his fear may end.</summary>
public sealed class SkillAlone9001018 : SkillAloneTime
{
    protected override void OnInstall()
    {
        base.OnInstall();
        // Listens to the hero's hits, not to those of the fighter that owns the skill.
        On(GameLogic.Self, fighter => ref fighter.OnHitted, (_, _, _) => OnHitted());
    }

    protected override void OnAttack()
    {
        var zone = GameLogic.PlaceArea(GetInt("effectid", 3500064), m_Entity.position,
            m_Entity, GetHiratio(1), GetBuffID(1071), width: 0, seconds: 0, mSkillLevel, mSkillType);
        zone?.SetRadius(GetInt("range", 5));
        zone?.SetRemoveBuff(false);
        var ring = PlayEffect(GetInt("effectid2", 10008387), m_Entity.position);
        // This time belongs to the visible ring, which is an effect of its own beside the area
        // that gives the buff.
        ring?.GetComponent<AutoDespawn>()?.SetSecondsLeft(GetFloat("time", 2));
    }

    private void OnHitted()
    {
        var isLucky = GetRatioFloat(0, 1) <= GetFloat("ratio", 0.2f);
        // By default about one hit in five ends the fear. The buff must be the same one that
        // OnAttack gives, and comparing with false also rules out a missing hero.
        if (isLucky && !m_Entity.GetIsDead() && GameLogic.Self?.GetIsDead() == false)
            GameLogic.SendRemoveBuff(GameLogic.Self, m_Entity, GetBuffID(1071));
    }
}

/// <summary>Pulls the hero towards the fighter, after a warning, until stones or water stop him.</summary>
public sealed class SkillAlone9001016 : SkillAloneTime
{
    private const float MinDistance = 0.5f, ArcHeight = 3;

    private readonly OwnEffect circle = new();
    private Sequence? pullTimer;

    private float Reach => GetInt("range", 5);

    protected override void OnInstall()
    {
        base.OnInstall();
        // The pull lifts the hero off the ground, so an end in the middle of the arc must put him
        // back to height 0.
        AtEnd(() =>
        {
            circle.End();
            if (GameLogic.Self is { } hero && !hero.GetIsDead())
                hero.SetPosition(hero.position with { Y = 0 });
        });
    }

    protected override void OnAttack()
    {
        if (GameLogic.Self is not { } hero || hero.GetIsDead())
            return;
        var size = Reach;
        var warningSeconds = GetFloat("warntime", 2);
        m_Entity.PlayEffect(GetInt("circleid", 3500074), onLoaded: shownCircle =>
        {
            circle.Shown = shownCircle;
            if (shownCircle is not null)
                shownCircle.Transform.LocalScale = new(size);
        });
        // The warning grows evenly and fills the circle at the moment when Pull starts, because
        // both use the same size and seconds.
        ShowEffect(GetInt("warnid", 3500060),
            shownWarning => NewSequence()
                .Change(warningSeconds, progress => shownWarning.Transform.LocalScale = new(size * progress), Ease.Linear));
        // A pull that is still waiting is dropped, so that two attacks in quick succession do not
        // both move the hero.
        pullTimer?.Kill();
        pullTimer = After(warningSeconds, Pull);
    }

    private void Pull()
    {
        // The marks go away before the hero is checked, so they vanish even if nobody can be
        // pulled.
        circle.End();
        RemoveEffect();
        m_Entity.PlayEffect(GetInt("effectid", 3500061));
        if (GameLogic.Self is not { } hero || hero.GetIsDead())
            return;
        var start = hero.position with { Y = 0 };
        var direction = (m_Entity.position - hero.position) with { Y = 0 };
        var offset = GetInt("offset", 2);
        var distance = direction.Length();
        // Only a hero between the two limits is moved: with the defaults 3 is pulled, 2 and 5 are
        // not. This also keeps a zero distance away from the division below.
        if (distance <= offset || distance >= Reach)
            return;
        direction /= distance;
        var freeDistance = RayCastManager.GetFreeDistance(start, direction);
        // Stops one unit short of an obstacle. With an offset of 2, a free distance of 1.8 gives a
        // pull of 0.8, while 1.4 gives 0.4, which is below MinDistance and moves nobody.
        var length = freeDistance >= offset ? offset : freeDistance - 1;
        if (length > MinDistance)
            NewSequence().Change(GetFloat("duration", 0.2f),
                progress => hero.SetPosition(start + direction * (length * progress) + Vector3.UnitY * HeightAt(progress)), Ease.Linear);
    }

    /// <summary>Half a circle: up, and down again.</summary>
    private static float HeightAt(float progress)
    {
        // Maps progress 0, 0.5 and 1 to -1, 0 and 1, which gives the heights 0, 3 and 0. The Max
        // keeps the root from a negative number if progress leaves its range slightly.
        var fromMiddle = 2 * progress - 1;
        return ArcHeight * MathF.Sqrt(Math.Max(0, 1 - fromMiddle * fromMiddle));
    }
}

/// <summary>Strikes some enemies near by again and again, in the order in which they came.</summary>
public class SkillAlone9001508() : SkillAloneTime(defaultTime: 15)
{
    protected virtual float Strength => GetHiratio(1);

    /// <summary>
    /// The cast cuts off fractions, so 2.7 means two targets; below 1 nobody is struck.
    /// </summary>
    protected virtual int TargetCount => (int)GetFloat("count", 1);

    [IdOf("Buff_alone")] protected virtual int Buff => 0;

    protected override void OnAttack()
    {
        foreach (var enemy in GameLogic.Release.Entity.GetRoundSelfEntities(m_Entity, GetRange(10), sameTeam: false)
            .Take(TargetCount))
        {
            var strike = GameLogic.PlaceArea(GetInt("effectID", 3500083), enemy.position, m_Entity,
                Strength, Buff, width: 0, seconds: 0, mSkillLevel, mSkillType);
            // Keeps one strike from hurting the same enemy repeatedly.
            strike?.SetHitOnce(true);
        }
    }
}
