/*
 * Lets lightning strike around a fighter, each skill with its own trigger: being hit, hitting, a
 * timer or a mark on an enemy. The skills that place bolts derive from ThunderStrikes, whose
 * Strike plays an effect, sets up the ThunderHit inside it and charges whoever it strikes. After
 * an attack they call NotifyOfStrike, so that other skills can answer. Upgrades are mostly read by
 * class name at the moment of use, so one gained later counts from the next strike.
 * SkillAlone1000201 also keeps state between strikes: pending steps, a timer and the posts that
 * wires join.
 */
using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Calls bolts of lightning. Whoever they strike is charged for the next one.</summary>
/// <param name="upgradeClass">The class of the upgrade whose "moreHit" makes the bolts stronger; empty for none.</param>
public abstract class ThunderStrikes(string upgradeClass = "") : SkillAloneBase
{
    /// <summary>Stands for the damage of a bolt that hits as hard as the fighter itself.</summary>
    protected const long OwnDamage = -1;

    private const int LiveWireSkill = 1009597;

    /// <summary>The damage of a bolt that hits with a part of the hero's attack.</summary>
    protected long GetFixedDamage(float hitRatio)
    {
        var damage = GameLogic.GetHeroAttackBase(hitRatio);
        // The two bonuses are added before they multiply: 200 damage with 0.25 from the upgrade
        // and 0.25 from the pet gives 200 * 1.5 = 300.
        var bonus = GameLogic.GetEntityDataArgs<float>(upgradeClass, "moreHit") + ThunderHit.PetBonusOf(m_Entity);
        return bonus == 0 ? damage : (long)(damage * (1 + bonus));
    }

    /// <summary>Strikes a place with a bolt; false when its effect has no area that hits.</summary>
    /// <param name="damage">The damage of the bolt, or <see cref="OwnDamage"/>.</param>
    protected bool Strike([IdOf("Fx_fx")] int effectID, Vector3 position, long damage, params object[] args)
    {
        var bolt = effectID == 0 ? null : PlayEffect(effectID, position);
        if (bolt?.GetComponentInChildren<ThunderHit>(alsoInactive: true) is not { } hits)
            return false;
        hits.Init(m_Entity, mSkillLevel, mSkillType, args);
        // Damage is handed on as a negative number. OwnDamage is below zero itself, so it skips
        // this step and the bolt keeps what Init gave it.
        if (damage >= 0)
            hits.SetBeforeHit(-damage);
        hits.SetOnAttack(static struck => struck.AddElectricExplodeBuff());
        return true;
    }

    /// <summary>Tells other skills that lightning has struck.</summary>
    protected static void NotifyOfStrike() => GameLogic.Self?.OnSkillAction?.Invoke(LiveWireSkill);
}

/// <summary>The fighter's bullets carry thunder.</summary>
public sealed class SkillAlone1000200 : SkillAloneBase
{
    protected override void OnInstall()
    {
        // Hold passes a sign to the method, so the change is taken back when the skill ends.
        // Several skills here hold the same value, each with its own share.
        Hold(Data.Modify_ThunderFire);
        Hold(() => Data.AddElement(EElementType.eThunder), () => Data.RemoveElement(EElementType.eThunder));
    }
}

/// <summary>Lightning strikes everybody who hits the fighter.</summary>
public sealed class SkillAlone1000202() : ThunderStrikes(GrumpierCloudSkill)
{
    private const string GrumpierCloudSkill = "SkillAlone1009596";
    private const string StunnedSilenceSkill = "SkillAlone1009626";

    protected override void OnInstall() => On(fighter => ref fighter.OnHitted, (attacker, _, _) =>
    {
        if (!attacker.IsAlive() || !CanHit())
            return;
        // Leaves a mark on the attacker, of the kind that SkillAlone1000207 uses up.
        if (Data.GetThunderFire())
            attacker.m_EntityData.Modify_ThunderFire(1);
        var hitRatio = GetHiratio();
        // The debuff needs a bolt that really has a hit area, but the notice below is sent either
        // way.
        if (Strike(GetInt("effectid"), attacker.position, GetFixedDamage(hitRatio), hitRatio))
            SendDebuff(attacker);
        NotifyOfStrike();
    });

    private static void SendDebuff(EntityBase attacker)
    {
        var debuff = GameLogic.GetEntityDataArgs<int>(StunnedSilenceSkill, "debuffid");
        // An attacker who still has the debuff doesn't get it again. An id of 0 means that there
        // is none to send.
        if (debuff != 0 && !attacker.HaveBuff(debuff))
            GameLogic.SendBuff(attacker, GameLogic.Self, debuff);
    }
}

/// <summary>Thunder jumps to more enemies.</summary>
public sealed class SkillAlone1000203 : SkillAloneBase
{
    protected override void OnInstall()
    {
        Hold(Data.Modify_ThunderFire);
        // This sets the number instead of adding to it, and the end of the skill puts it to 0,
        // whatever it was before.
        Hold(() => Data.mThunderCount = GetCount(), () => Data.mThunderCount = 0);
    }
}

/// <summary>Every few seconds lightning strikes some enemies who are near.</summary>
public sealed class SkillAlone1000205() : ThunderStrikes(StormSeasonSkill)
{
    private const string StormSeasonSkill = "SkillAlone1009598";

    protected override void OnInstall()
    {
        Hold(Data.Modify_ThunderFire);
        var pause = GetFloat("delaytime");
        if (pause > 0)
            Every(pause, OnAttack);
    }

    private void OnAttack()
    {
        if (m_Entity.GetIsDead())
            return;
        // The upper bound is exclusive, hence the + 1: a count of 3 draws 1 to 3, and "moreNum" of
        // 2 makes that 3 to 5. A count of 0 still gives one bolt, and a negative "moreNum" is
        // ignored.
        var count = GetRatioInt(1, Math.Max(1, GetCount()) + 1)
            + Math.Max(0, GameLogic.GetEntityDataArgs<int>(StormSeasonSkill, "moreNum"));
        var hitRatio = GetHiratio();
        foreach (var enemy in GameLogic.Release.Entity.GetRoundSelfEntities(m_Entity, GetRange(), sameTeam: false).Take(count))
            Strike(GetInt("effectid"), enemy.position, GetFixedDamage(hitRatio), hitRatio);
        NotifyOfStrike();
    }
}

/// <summary>Balls of fire may break out of enemies that thunder has marked.</summary>
public sealed class SkillAlone1000207 : ThunderStrikes
{
    private const int BurstEffect = 5000004;

    protected override void OnInstall()
    {
        Hold(Data.Modify_ThunderFire);
        On(fighter => ref fighter.OnThunderFire, OnThunderFire);
    }

    private void OnThunderFire(EntityBase target)
    {
        if (!target.Exists())
            return;
        // The mark is spent before the chance is drawn, so a failed draw costs it too.
        target.m_EntityData.Modify_ThunderFire(-1);
        // With a ratio of 0.3 a draw of 0.25 throws the balls and a draw of 0.3 doesn't.
        if (GetRatioFloat(0, 1) >= GetFloat("ratio"))
            return;
        for (var i = 0; i < GetCount(); i++)
            Throw(target);
        NotifyOfStrike();
    }

    private void Throw(EntityBase markedEnemy)
    {
        var ball = GameLogic.PlaceArea<ThunderFireHit>(GetInt("effectid"), markedEnemy.position + Vector3.UnitY,
            markedEnemy, mSkillLevel, mSkillType, GetHiratio(1), GetFloat("speed", 0.05f));
        if (ball is null)
            return;
        ball.SetFilterSelf(true);
        ball.SetFilterPlayer(true);
        // The position is read when the ball ends, so the burst appears where it has flown to.
        ball.OnEnded = () => PlayEffect(GetInt("deadeffectid", BurstEffect), ball.Transform.Position);
        ball.SetOnAttack(static struck => struck.AddElectricExplodeBuff());
    }
}

/// <summary>Gives the fighter a buff and a debuff again and again.</summary>
public sealed class SkillAlone1000208 : SkillAloneTime
{
    protected override void OnAttack()
    {
        GameLogic.SendBuff(m_Entity, GetBuffID(), mSkillLevel);
        GameLogic.SendBuff(m_Entity, GetInt("debuffid"), mSkillLevel, GetInt("skilltype", 4));
    }
}

/// <summary>Lightning comes out of dense fog.</summary>
public sealed class SkillAlone1000210() : OwnNumbers(("hitratio", 1f))
{
    protected override void OnInstall()
    {
        base.OnInstall();
        MarkLearned();
    }
}

/// <summary>
/// Bolts fall around an enemy that the fighter hits. With upgrades they also fall by themselves, and leave posts that wires join.
/// </summary>
public sealed class SkillAlone1000201 : ThunderStrikes
{
    private const string BundleOfBoltsSkill = "SkillAlone1005300";
    private const string FenceOfLightningSkill = "SkillAlone9004010";
    private const string IdleThunderSkill = "SkillAlone1009613";
    private const int IdleThunderSkillID = 1009613;
    private const float StepPauseSeconds = 0.3f;

    /// <summary>
    /// Holds the steps of one volley at most, since each new volley clears it first.
    /// </summary>
    private readonly SequencePool comingBolts = new();
    /// <summary>
    /// Posts that still wait for a wire. They leave the list when they are joined, when they vanish
    /// or when RemoveGrid runs.
    /// </summary>
    private readonly List<GridNodeCtrl> posts = [];
    private long? clockIndex;
    /// <summary>
    /// Bolts of the current volley so far. The first sets a post and the last draws the wires.
    /// </summary>
    private int struckBoltCount;

    private float Size => Data.GetBigThunder().Or(GetFloat("size"));

    protected override void OnInstall()
    {
        Hold(Data.Modify_Thunder);
        Hold(Data.Modify_ThunderFire);
        AtEnd(RemoveGrid);
        AtEnd(comingBolts.Clear);
        AtEnd(() => TimeClock.Unregister(ref clockIndex));
        On(fighter => ref fighter.OnThunder, OnThunder);
        // The upgrade announces itself by its id. The call at the end of OnInstall covers an
        // upgrade that was there before.
        On(fighter => ref fighter.OnSkillAction, id =>
        {
            if (id == IdleThunderSkillID)
                UpdateTimer();
        });
        OnNextRoom(_ => RemoveGrid());
        UpdateTimer();
    }

    private float GetUpgradedNumber(string key, float defaultValue) => Data.GetArgs<float>(BundleOfBoltsSkill, key).Or(defaultValue);

    private int DrawStepCount()
    {
        // With a chance of 0.4 and a count of 1, a draw of 0.5 gives one step. A draw of 0.3 gives
        // what GetThreeThunder supplies, with two steps as the fallback.
        if (GetRatioFloat(0, 1) >= Data.GetDoubleThunder())
            return GetCount(1);
        return Data.GetThreeThunder().Or(GetCount(1) + 1);
    }

    private void OnThunder(EntityBase target)
    {
        if (!target.Exists() || !CanHit())
            return;
        var steps = DrawStepCount();
        // Two steps of three bolts make a total of 6: three fall at once and three after 0.3
        // seconds.
        var boltsPerStep = Math.Max(1, Data.GetArgs<int>(BundleOfBoltsSkill, "count"));
        struckBoltCount = 0;
        // Steps left from the volley before would also raise the bolt count, and the wires would
        // then come at the wrong bolt.
        comingBolts.Clear();
        for (var i = 0; i < steps; i++)
            comingBolts.After(StepPauseSeconds * i, () => Strike(target, boltsPerStep, steps * boltsPerStep));
        NotifyOfStrike();
    }

    private void Strike(EntityBase target, int bolts, int totalBolts)
    {
        // When the target is gone the remaining steps do nothing. The total isn't reached, so
        // posts stay unjoined until a later volley completes.
        if (!target.Exists())
            return;
        var hitRatio = GetHiratio() * GetUpgradedNumber("hitratio", 1);
        for (var i = 0; i < bolts; i++)
        {
            var position = PositionNear(target);
            // This comes before the check for the last bolt, so that a volley of a single bolt can
            // set its post and join it at once.
            if (struckBoltCount == 0)
                CreateGridNode(position with { Y = 1 });
            struckBoltCount++;
            if (struckBoltCount == totalBolts)
                CreatePowerGrid();
            Strike(GetInt("effectid"), position, OwnDamage, hitRatio, GetUpgradedNumber("size", Size));
        }
    }

    private Vector3 PositionNear(EntityBase target)
    {
        GameLogic.Release.MapCreatorCtrl.RandomItem(target.position,
            (int)GetUpgradedNumber("range", GetInt("range")), out float x, out float z);
        return new(x, 0, z);
    }

    /// <summary>Starts or stops the timer of the upgrade. A timer that runs already keeps its pause.</summary>
    private void UpdateTimer()
    {
        var pause = GameLogic.GetEntityDataArgs<float>(IdleThunderSkill, "attackTime");
        if (pause <= 0)
            TimeClock.Unregister(ref clockIndex);
        else
            clockIndex ??= TimeClock.Register(ClassName, pause, AttackOnce);
    }

    private void AttackOnce()
    {
        var range = GameLogic.GetEntityDataArgs<float>(IdleThunderSkill, "attackRange");
        var nearEnemies = GameLogic.Release.Entity.GetRoundEntities(m_Entity, range, includesSelf: false);
        if (nearEnemies.Count == 0)
            return;
        // One bolt at a random near enemy, outside the volley: it sets no post and doesn't use the
        // numbers of BundleOfBoltsSkill.
        Strike(GetInt("effectid"), PositionNear(nearEnemies[GetRatioInt(0, nearEnemies.Count)]), OwnDamage, GetHiratio(), Size);
        NotifyOfStrike();
    }

    private void CreateGridNode(Vector3 position)
    {
        // Limits the posts that wait at the same time. A limit of 0 allows none.
        if (posts.Count >= Data.GetArgs<int>(FenceOfLightningSkill, "count"))
            return;
        var post = PlayEffect(Data.GetArgs<int>(FenceOfLightningSkill, "nodeid"), position);
        if (post?.GetComponentInChildren<GridNodeCtrl>(alsoInactive: true) is not { } node)
            return;
        // Added before UpdatePos gets the callback, so that the callback finds the post in the
        // list whenever it runs.
        posts.Add(node);
        node.UpdatePos(position, Data.GetArgs<float>(FenceOfLightningSkill, "time"), gone => posts.Remove(gone));
    }

    /// <summary>Joins the posts by wires, two by two, the oldest first.</summary>
    private void CreatePowerGrid()
    {
        var wireEffect = Data.GetArgs<int>(FenceOfLightningSkill, "effectid");
        if (wireEffect == 0)
            return;
        while (posts is [var from, var to, ..])
        {
            // Taking the pair out first makes the loop end. Of three posts the first two are
            // joined, and the third waits for a partner from a later volley.
            posts.RemoveRange(0, 2);
            if (!from.Exists() || !to.Exists())
                return;
            if (PlayEffect(wireEffect, from.pos)?.GetComponentInChildren<GridRendererCtrl>(alsoInactive: true) is not { } line)
                return;
            line.UpdatePos(from, to, Data.GetArgs<float>(FenceOfLightningSkill, "time"), Data.GetArgs<float>(FenceOfLightningSkill, "dis"));
            line.Init(m_Entity, mSkillLevel, mSkillType, Data.GetArgs<float>(FenceOfLightningSkill, "hitratio"));
        }
    }

    private void RemoveGrid()
    {
        // Reaches only posts that wait. Wires aren't in this list and run for the time they were
        // given.
        foreach (var node in posts)
            if (node.Exists())
                node.UpdateAutoDestroy(0);
        posts.Clear();
    }
}
