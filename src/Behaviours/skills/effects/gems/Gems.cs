/*
 * Passive skills that hook into the fighter's events, such as hits, kills, attacks and lost
 * health, and answer with areas, missiles, buffs or attribute changes. OnInstall registers the
 * handlers and publishes values, and the handlers then work on state kept in fields or captured
 * locals of that one skill. Damage is passed as a negative number, mostly taken from the hero's
 * base attack times a ratio. RangeKill is a shared base that lets its derived skills act only on
 * kills of one kind of enemy.
 */
using Qel.Util;

namespace Game.Battle;

// Skills of the colourful gems in the hero's equipment

/// <summary>Enemies who die leave a mine. An enemy who steps on it blows it up.</summary>
public sealed class SkillAlone9800000 : SkillAloneBase
{
    /// <summary>
    /// Holds the mines that can still go off. It serves as the limit and also decides whether a
    /// mine may blow up.
    /// </summary>
    private readonly HashSet<SceneObject> mines = [];

    protected override void OnInstall()
    {
        On(fighter => ref fighter.OnEntityWillDead, LayMine);
        // Mines of the former room must not count against the limit in the new one.
        OnNextRoom(_ => mines.Clear());
    }

    private void LayMine(EntityBase dead)
    {
        // The fighter's own death leaves no mine, and neither does a death while the limit is
        // reached.
        if (!dead.Exists() || dead == m_Entity || mines.Count >= GetInt("max", 4))
            return;
        var area = GameLogic.PlaceArea(GetInt("fxID", 10009122), dead.position, m_Entity, attackRatio: 0,
            width: GetFloat("size", 3), seconds: GetInt("time", 7), skillLevel: mSkillLevel, skillType: mSkillType);
        if (area is null)
            return;
        var mine = area.SceneObject;
        mines.Add(mine);
        // A mine that runs out of time gives its slot back here; otherwise the limit would fill up
        // with mines that are gone.
        area.SetDestroyAction(() => mines.Remove(mine));
        area.SetEnterAction(entity =>
        {
            var isEnemy = entity.Exists() && !entity.IsSelf && !entity.IsBaby && entity.Type != EntityType.PartBody;
            // Remove succeeds only once for each mine, so two enemies who step on it together
            // cause one explosion.
            if (isEnemy && mines.Remove(mine))
                BlowUp(mine);
        });
    }

    private void BlowUp(SceneObject mine)
    {
        var hitRatio = GetHiratio(1.2f);
        var blast = GameLogic.PlaceArea(GetInt("effectID", 10009126), mine.Transform.Position, m_Entity,
            hitRatio, GetBuffID(1021040), skillLevel: mSkillLevel, skillType: mSkillType);
        blast?.SetRadius(GetFloat("size", 3));
        blast?.SetEntityBeforehit(-GameLogic.GetHeroAttackBase(hitRatio), force: true);
        blast?.SetHitOnce(true);
        // The mine is put away last, because its position is needed for the blast.
        GameLogic.EffectCache(mine);
    }
}

/// <summary>A critical hit marks another enemy. From then on each hit also sends a missile after the marked one.</summary>
public sealed class SkillAlone9800001 : SkillAloneBase
{
    /// <summary>
    /// The enemy that missiles chase. It may have died or lost its buff since, which is checked at
    /// the next bullet hit.
    /// </summary>
    private EntityBase? markedEnemy;
    private int markCount;

    [IdOf("Buff_alone")] private int MarkBuff => GetInt("debuffid", 1021041);

    protected override void OnInstall() => On(fighter => ref fighter.OnHitTarget, (target, _, hit) =>
    {
        // Only plain bullets go on from here: special bullets and hits by other means neither mark
        // nor launch.
        if (Data.mLastBullet is not { } lastBullet || lastBullet.IsSpecialBullet() || !IsBulletAttack(hit.bulletdata))
            return;
        var isMarked = markedEnemy.IsAlive() && markedEnemy.HaveBuff(MarkBuff);
        // A mark that is gone frees its place before canMark is worked out, so the same hit can
        // already set a new one.
        if (markCount > 0 && !isMarked)
        {
            markedEnemy = null;
            markCount--;
        }

        var canMark = markCount < GetInt("flagnum", 1) && MarkBuff != -1;
        // A critical hit that sets a mark sends no missile. If no other enemy can be marked, it
        // falls through and chases the marked one, if there is one.
        if (canMark && hit.type == HitType.Crit && TryMarkAnother(target))
            markCount++;
        else if (markedEnemy is not null)
            Launch(markedEnemy);
    });

    /// <summary>
    /// Takes the first suitable enemy in the order of the search, not the nearest by any check
    /// here. The enemy just hit, body parts and those already marked are passed over. False leaves
    /// the state unchanged.
    /// </summary>
    private bool TryMarkAnother(EntityBase hit)
    {
        foreach (var other in GameLogic.Release.Entity.GetRoundEntities(m_Entity, GetRange(15), includesSelf: false))
        {
            if (other == hit || other.Type == EntityType.PartBody || other.HaveBuff(MarkBuff))
                continue;
            markedEnemy = other;
            GameLogic.SendBuff(other, m_Entity, MarkBuff, mSkillLevel);
            return true;
        }

        return false;
    }

    private void Launch(EntityBase target)
    {
        var from = (m_Entity.m_Body?.BodyCenter ?? m_Entity.Transform).Position;
        // The angle points from the target to the fighter, so the missile sets off away from its
        // target and curves back to it.
        var awayAngle = Utils.getAngle(m_Entity.position - target.position);
        GameLogic.Release.PlayerBullet.CreateBullet(m_Entity, GetInt("weapon", 1021030), from, awayAngle, missile =>
        {
            missile.SetBallisiicType(GetInt("ballisiic", 4));
            missile.SetTrackTarget2(target, GetInt("curvespeed", 5), GetInt("curvex", 10007040),
                GetInt("curvey", 10007041), GetInt("curvez", 10007042));
            missile.SetPosFromTarget(GetInt("distance", 4));
            missile.mBulletTransmit?.SetAttack((long)(Data.GetAttackBase() * GetHiratio(1.2f)));
        }, isMainPlayer: true);
    }
}

/// <summary>Acts when a bullet kills an enemy of one kind.</summary>
/// <param name="enemyKind">Whether the enemy fights from near or from afar.</param>
public abstract class RangeKill(int enemyKind) : LuckyEffect(When.PlainBulletKill, pause: 0)
{
    protected const int CloseFighter = 1, FarFighter = 2;

    /// <summary>
    /// A missing target or missing data compares as null, which equals no kind, so the answer is
    /// no.
    /// </summary>
    protected override bool ShouldAnswer(EntityBase? target, in HitStruct hit) => target?.m_Data?.Attackrangetype == enemyKind;
}

/// <summary>The fighter takes less damage from touches, and is stronger for a while when it has killed a close fighter.</summary>
public sealed class SkillAlone9800003() : RangeKill(CloseFighter)
{
    protected override void OnInstall()
    {
        base.OnInstall();
        // The attribute text takes percent: 0.01 * 100 gives "BodyHittedReduce% + 1" with the
        // defaults.
        var resistance = GetStr("att1", "BodyHittedReduce% + ") + ValueHelper.ConvertToString(GetFloat("buffHitratio", 0.01f) * 100);
        var setSafer = Switch(resistance);
        setSafer(true);
        // Rounded before the cast, which would otherwise cut a product just below a whole number,
        // such as 4.9999, down to 4.
        Publish("hitratio", (int)MathF.Round(GetHiratio(0.05f) * 100), replace: true);
        Publish("attackAtt", GetStr("att2", "Attack% + "));
    }

    protected override void Act(EntityBase? target, in HitStruct hit)
    {
        var buff = GetBuffID(1021043);
        // While the buff lasts, further kills neither add to it nor send it again.
        if (!m_Entity.HaveBuff(buff))
            GameLogic.SendBuff(m_Entity, m_Entity, buff, mSkillLevel);
    }
}

/// <summary>When an archer is killed, its scream hurts those around and frightens some of them.</summary>
public sealed class SkillAlone9800004() : RangeKill(FarFighter)
{
    protected override void OnInstall()
    {
        base.OnInstall();
        Publish("random", GetInt("random", 10), replace: true);
    }

    protected override void Act(EntityBase? target, in HitStruct hit)
    {
        // The target may be taken as present here, because ShouldAnswer refuses a kill without
        // one.
        var scream = GameLogic.PlaceArea(GetInt("effectID", 10009123), target!.position, m_Entity, Strength,
            GetBuffID(1021044), skillLevel: mSkillLevel, skillType: mSkillType);
        scream?.SetRadius(GetInt("range", 6));
        scream?.SetEntityBeforehit(-GameLogic.GetHeroAttackBase(Strength), force: true);
        scream?.SetHitOnce(true);
    }
}

/// <summary>Each volley on the same enemy hurts it more than the one before. With another enemy this begins anew.</summary>
public sealed class SkillAlone9800005 : SkillAloneBase
{
    private const int VolleyBuff = 1021050;

    private EntityBase? targetEntity;
    private float lastHitTime;
    /// <summary>
    /// Starts at -1 to stand for no volley yet.
    /// </summary>
    private int lastVolleyIndex = -1;

    protected override void OnInstall()
    {
        Publish("hitratio", GetHiratio(0.05f), replace: true);
        Publish("time", GetInt("time", 3), replace: true);
        On(fighter => ref fighter.OnHitTarget, OnHit);
    }

    private void OnHit(EntityBase target, long change, HitStruct hit)
    {
        // Bullets of one volley share an index, so only the first of them that hits counts.
        // Ejected bullets are ignored before the index is stored.
        if (hit.bulletdata?.bullet is not { } bullet || bullet.GetCreateBulletIndex() == lastVolleyIndex || bullet.IsEject)
            return;
        lastVolleyIndex = bullet.GetCreateBulletIndex();
        if (bullet.IsSpecialBullet() || !IsBulletAttack(hit.bulletdata))
            return;
        // The first volley on an enemy only remembers it, the second gives one stack, the third
        // another. Turning to a different enemy while the former one lives takes the stacks off
        // and starts over.
        if (targetEntity is not null && targetEntity != target && !targetEntity.GetIsDead())
            Forget(targetEntity);
        else if (targetEntity?.GetBuffCount(VolleyBuff) == 0 && Updater.AliveTime - lastHitTime > GetInt("time", 3))
            targetEntity = null;
        // Still being set here means that the series goes on; after Forget or a long pause it is
        // null and this volley gives no stack.
        if (targetEntity is not null)
            GameLogic.SendBuff(target, m_Entity, VolleyBuff, mSkillLevel);
        targetEntity = target;
        lastHitTime = Updater.AliveTime;
    }

    private void Forget(EntityBase formerTarget)
    {
        // The number of stacks is read once before the loop, since each pass removes one and would
        // change it.
        for (var i = formerTarget.GetBuffCount(VolleyBuff); i > 0; i--)
            GameLogic.SendRemoveBuff(formerTarget, m_Entity, VolleyBuff);
        targetEntity = null;
    }
}

/// <summary>Enemies who hit the fighter are marked, and each mark makes the fighter's hits on them hurt more.</summary>
public sealed class SkillAlone9800007() : LuckyBuff(When.Hitted, buff: 1021046, pause: 0)
{
    protected override void OnInstall()
    {
        base.OnInstall();
        // The base class gives the marks when the fighter is hit; this handler is the other half
        // and makes use of them.
        On(fighter => ref fighter.OnHitTarget, (target, _, hit) =>
        {
            // Comparing with false also stops the hit when there is no last bullet, because null
            // is not false.
            if (Data.mLastBullet?.IsSpecialBullet() != false || !IsBulletAttack(hit.bulletdata))
                return;
            if (!target.IsAlive())
                return;
            var markCount = target.GetBuffCount(GetBuffID(1021046));
            // Sent as a hit of its own beside the bullet's. The ratio grows with the marks: 0.25
            // and three marks make 0.75 of the base attack.
            if (markCount > 0)
                GameLogic.SendHit_Skill(target, m_Entity, -GameLogic.GetHeroAttackBase(GetHiratio(0.25f) * markCount), mSkillType);
        });
    }
}

/// <summary>The fighter is stronger with each monster in the room, up to a limit.</summary>
public sealed class SkillAlone9800008 : SkillAloneBase
{
    /// <summary>Seconds after which monsters that come or go with an event are counted, too.</summary>
    private const float CountDelaySeconds = 1;

    protected override void OnInstall()
    {
        var setStacks = StackAttribute($"{GetStr("att", "Attack% + ")}{GetInt("hitratio", 10)}");
        // Matches the state without stacks, so nothing is set until a monster is counted.
        var shownCount = 0;
        AtEnd(HideCount);
        On(fighter => ref fighter.Event_OnAttack, Recount);
        On(fighter => ref fighter.OnMonsterDeadAction, _ =>
        {
            // Counts at once, and again later, because a death can bring new monsters into the
            // room after the event.
            Recount();
            After(CountDelaySeconds, Recount);
        });
        OnNextRoom(_ => After(CountDelaySeconds, Recount));

        void Recount()
        {
            // With the defaults seven monsters count as five, which means five stacks of "Attack%
            // + 10".
            var count = Math.Clamp(GameLogic.Release.Entity.GetActiveEntityCount(), 0, GetInt("max", 5));
            if (count == shownCount)
                return;
            shownCount = count;
            setStacks(count);
            ShowCount(count);
        }
    }
}

/// <summary>Some seconds after the fighter was hurt an explosion goes off around it.</summary>
public sealed class SkillAlone9800009 : SkillAloneBase
{
    private const float StartDelaySeconds = 0.1f, ExplosionPauseSeconds = 0.3f;

    /// <summary>
    /// Works as a lock: false during the start of the battle, and from a hurt until shortly after
    /// its explosion.
    /// </summary>
    private bool canExplode;

    protected override void OnInstall()
    {
        // Changes of health with which a battle begins do not count.
        After(StartDelaySeconds, () => canExplode = true);
        On(fighter => ref fighter.OnChangeHPAction, (health, _, _, change) =>
        {
            // Healing, a hurt that leaves nothing, and a hurt while the lock is on start no
            // explosion.
            if (change >= 0 || !canExplode || health + change <= 0 || m_Entity.GetIsDead())
                return;
            canExplode = false;
            // Read once and handed on, so that the warning and the explosion have the same size.
            var range = GetRange(5);
            ShowEffect(GetInt("warnID", 10009142), warning => warning.Transform.LocalScale = new(range));
            After(GetFloat("warntime", 3), () => Explode(range));
        });
    }

    private void Explode(float range)
    {
        RemoveEffect();
        // Comes before the check for death, so the lock is released even when no blast follows.
        // With the defaults the next hurt counts 3.3 seconds after the one that began this.
        After(ExplosionPauseSeconds, () => canExplode = true);
        if (m_Entity.GetIsDead())
            return;
        var blast = GameLogic.PlaceArea<SkillAloneAttrGoodBase>(GetInt("explodeID", 10009124),
            m_Entity.position, m_Entity, mSkillLevel, mSkillType, 1f);
        blast?.SetSize(range);
        // This sets the damage, from eight times the hero's base attack by default; the 1 passed
        // above is not that ratio.
        blast?.SetEntityBeforehit(-GameLogic.GetHeroAttackBase(GetHiratio(8)), force: true);
    }
}
