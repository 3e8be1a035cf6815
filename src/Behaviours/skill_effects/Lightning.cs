/*
 * Drives the lightning skills, each hooked to an event of the fighter or to a timer when it is
 * installed. ThunderStrikes does the common work: it plays an effect, finds the ThunderHit inside
 * it, hands over the fighter's numbers and charges whoever is struck. After a round of strikes the
 * skills announce a number through OnSkillAction of GameLogic.Self, and SkillAlone1000201 listens
 * on its own fighter for another such number to start or stop its clock. That skill also keeps the
 * most state: the count of bolts in the current storm decides when a post is set and when wires
 * join the posts.
 */
using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Calls bolts of lightning. Whoever they strike is charged for the next one.</summary>
/// <param name="more">The class under whose name others leave "moreHit", which makes them stronger.</param>
public abstract class ThunderStrikes(string more = "") : SkillAloneBase
{
    private const int Struck = 1009597;

    /// <summary>How hard a bolt hits with that part of the hero's attack.</summary>
    protected long GetFixedDamage(float ratio)
    {
        var damage = GameLogic.GetHeroAttackBase(ratio);
        var moreHit = GameLogic.GetEntityDataArgs<float>(more, "moreHit");
        // An upgrade of 0.25 turns 100 damage into 125, and the cast drops the fraction. Without
        // the upgrade moreHit is 0 and the damage stays whole as it came.
        return moreHit == 0 ? damage : (long)(damage * (1 + moreHit));
    }

    /// <param name="damage">Below 0 to hit as its maker does.</param>
    protected bool Strike([IdOf("Fx_fx")] int effectid, Vector3 position, long damage, params object[] args)
    {
        var bolt = effectid == 0 ? null : GameLogic.PlayEffect(effectid, position);
        // The ThunderHit may sit on a child that is still switched off, so the search includes
        // those. An effect without one is still seen, but it hits nobody and the caller gets
        // false.
        if (bolt?.GetComponentInChildren<ThunderHit>(alsoInactive: true) is not { } hits)
            return false;
        hits.Init(m_Entity, mSkillLevel, mSkillType, args);
        // Damage goes in as a loss of health, so 120 becomes -120. With -1 nothing is set, while 0
        // does set a hit of 0.
        if (damage >= 0)
            hits.SetBeforeHit(-damage);
        hits.SetOnAttack(static struck => struck.AddElectricExplodeBuff());
        return true;
    }

    /// <summary>Tells others of a strike: they count them.</summary>
    protected static void Tell() => GameLogic.Self?.OnSkillAction?.Invoke(Struck);
}

/// <summary>The fighter's bullets carry thunder.</summary>
public sealed class SkillAlone1000200 : SkillAloneBase
{
    protected override void OnInstall()
    {
        Hold(Data.Modify_ThunderFire);
        Hold(() => Data.AddElement(EElementType.eThunder), () => Data.RemoveElement(EElementType.eThunder));
    }
}

/// <summary>Lightning answers whoever hits the fighter.</summary>
public sealed class SkillAlone1000202() : ThunderStrikes("SkillAlone1009596")
{
    protected override void OnInstall() => On(fighter => ref fighter.OnHitted, (by, _, _) =>
    {
        // CanHit is asked last, so a blow from nobody or from the dead does not reach it.
        if (!by.Exists() || by.GetIsDead() || !CanHit())
            return;
        // The charge is put on the attacker before the bolt falls; SkillAlone1000207 takes one off
        // again when OnThunderFire comes.
        if (Data.GetThunderFire())
            by.m_EntityData.Modify_ThunderFire(1);
        var ratio = GetHiratio();
        // The ratio is used twice, for the fixed damage and as an argument for the ThunderHit. The
        // mark needs a bolt that can hit, but the strike is told in either case.
        if (Strike(GetInt("effectid"), by.position, GetFixedDamage(ratio), ratio))
            Mark(by);
        Tell();
    });

    private static void Mark(EntityBase attacker)
    {
        // An id of 0 means that nobody has left a debuff. One who already has it does not get it
        // again.
        var debuff = GameLogic.GetEntityDataArgs<int>("SkillAlone1009626", "debuffid");
        if (debuff != 0 && !attacker.HaveBuff(debuff))
            GameLogic.SendBuff(attacker, GameLogic.Self, debuff, 1, 0);
    }
}

/// <summary>Thunder jumps to more enemies.</summary>
public sealed class SkillAlone1000203 : SkillAloneBase
{
    protected override void OnInstall()
    {
        Hold(Data.Modify_ThunderFire);
        // The count is set outright and not added to, and at the end it becomes 0 whatever it was
        // before.
        Hold(() => Data.mThunderCount = GetCount(), () => Data.mThunderCount = 0);
    }
}

/// <summary>Now and then lightning strikes some who are near.</summary>
public sealed class SkillAlone1000205() : ThunderStrikes("SkillAlone1009598")
{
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
        // The upper bound is not drawn, as the same call picks a list index elsewhere. A count of
        // 3 therefore gives 1 to 3, and a moreNum of 2 makes it 3 to 5. The inner Max keeps the
        // range from being empty.
        var count = GetRatioInt(1, Math.Max(1, GetCount()) + 1)
            + Math.Max(0, GameLogic.GetEntityDataArgs<int>("SkillAlone1009598", "moreNum"));
        var ratio = GetHiratio();
        // ToArray fixes the targets before the first bolt falls, so a strike that changes who is
        // near cannot disturb the loop. Fewer enemies than drawn simply means fewer bolts.
        foreach (var enemy in GameLogic.Release.Entity.GetRoundSelfEntities(m_Entity, GetRange(), false).Take(count).ToArray())
            Strike(GetInt("effectid"), enemy.position, GetFixedDamage(ratio), ratio);
        Tell();
    }
}

/// <summary>Balls of fire break out of those whom thunder has marked.</summary>
public sealed class SkillAlone1000207 : ThunderStrikes
{
    private const int Burst = 5000004;

    protected override void OnInstall()
    {
        Hold(Data.Modify_ThunderFire);
        On(fighter => ref fighter.OnThunderFire, OnThunderFire);
    }

    private void OnThunderFire(EntityBase target)
    {
        if (!target.Exists())
            return;
        // The charge is spent before luck is asked, so it is gone even when no ball appears.
        target.m_EntityData.Modify_ThunderFire(-1);
        // With a ratio of 0.3 only draws below 0.3 go on; with 0 none does.
        if (GetRatioFloat(0, 1) >= GetFloat("ratio"))
            return;
        for (var i = 0; i < GetCount(); i++)
            Throw(target);
        Tell();
    }

    private void Throw(EntityBase from)
    {
        // The ball starts one unit above the marked target and is placed in that target's name,
        // not the fighter's. That is why the team check and both filters are set by hand below.
        var ball = GameLogic.PlaceArea<ThunderFireHit>(GetInt("effectid"), from.position + Vector3.UnitY,
            from, mSkillLevel, mSkillType, GetHiratio(1), GetFloat("speed", 0.05f));
        if (ball is null)
            return;
        ball.SetCheckTeam(false);
        ball.SetFilterSelf(true);
        ball.SetFilterPlayer(true);
        // The position is read when the ball ends, so the burst shows where it came to and not
        // where it began.
        ball.OnOver = () => GameLogic.PlayEffect(GetInt("deadeffectid", Burst), ball.Transform.Position);
        ball.SetOnAttack(static struck => struck.AddElectricExplodeBuff());
    }
}

/// <summary>Every so often a buff for the fighter, and a debuff with it.</summary>
public sealed class SkillAlone1000208 : SkillAloneTime
{
    protected override void OnAttack()
    {
        GameLogic.SendBuff(m_Entity, GetBuffID(), mSkillLevel, 0);
        GameLogic.SendBuff(m_Entity, GetInt("debuffid"), mSkillLevel, GetInt("skilltype", 4));
    }
}

/// <summary>Lightning comes out of dense fog.</summary>
public sealed class SkillAlone1000210() : OwnNumbers(("hitratio", 1f))
{
    protected override void OnInstall()
    {
        // The base goes first, so its number is in place by the time Learn runs.
        base.OnInstall();
        Learn();
    }
}

/// <summary>A storm over whom the fighter hits. With upgrades it also strikes by itself, and leaves posts that wires join.</summary>
public sealed class SkillAlone1000201 : ThunderStrikes
{
    private const string Larger = "SkillAlone1005300", Fence = "SkillAlone9004010", Alone = "SkillAlone1009613";
    private const int TimedStrikes = 1009613;
    private const float Pause = 0.3f;

    private readonly SequencePool seq = new();
    /// <summary>
    /// Posts that stand and are not yet wired, in the order they were set; each takes itself out
    /// when it goes.
    /// </summary>
    private readonly List<GridNodeCtrl> posts = [];
    private long? clockIndex;
    /// <summary>
    /// Bolts fallen in the current storm, counted over all its steps.
    /// </summary>
    private int struck;

    protected override void OnInstall()
    {
        Hold(Data.Modify_Thunder);
        Hold(Data.Modify_ThunderFire);
        AtEnd(RemoveGrid);
        AtEnd(seq.Clear);
        AtEnd(() => TimeClock.Unregister(ref clockIndex));
        On(fighter => ref fighter.OnThunder, OnThunder);
        On(fighter => ref fighter.OnSkillAction, id =>
        {
            if (id == TimedStrikes)
                CheckState();
        });
        OnNextRoom(_ => RemoveGrid());
        // The upgrade may have been there before this skill, in which case no signal would come
        // for it.
        CheckState();
    }

    private float Upgraded(string key, float otherwise) => Data.GetArgs<float>(Larger, key).Or(otherwise);

    private float Size => Data.GetBigThunder().Or(GetFloat("size"));

    private int GetRanCount()
    {
        // A GetDoubleThunder of 0.25 lets a quarter of the draws through to the larger number.
        // With a count of 1 that is 2 steps, unless GetThreeThunder gives a number above 0, which
        // then replaces it.
        if (GetRatioFloat(0, 1) >= Data.GetDoubleThunder())
            return GetCount(1);
        return Data.GetThreeThunder().Or(GetCount(1) + 1);
    }

    private void OnThunder(EntityBase target)
    {
        if (!target.Exists() || !CanHit())
            return;
        var steps = GetRanCount();
        var each = Math.Max(1, Data.GetArgs<int>(Larger, "count"));
        // A new storm cuts off what is left of the last one. Count and waiting steps must be
        // cleared together, or old bolts would count towards the new total. For 2 steps of 3
        // bolts, all is 6: three fall at 0 and three at 0.3, the first sets a post and the sixth
        // joins the wires.
        struck = 0;
        seq.Clear();
        for (var i = 0; i < steps; i++)
            seq.After(Pause * i, () => Strike(target, each, steps * each));
        Tell();
    }

    private void Strike(EntityBase target, int times, int all)
    {
        // The target may be gone before a later step. Its bolts are then left out, the total is
        // not reached, and the posts wait for another storm.
        if (!target.Exists())
            return;
        var ratio = GetHiratio() * Upgraded("hitratio", 1);
        for (var i = 0; i < times; i++)
        {
            var position = Near(target);
            if (struck == 0)
                CreateGridNode(position with { Y = 1 });
            struck++;
            if (struck == all)
                CreatePowerGrid();
            // This goes to the Strike of the base, where -1 leaves the damage to the ThunderHit.
            // For the size the upgrade comes first, then GetBigThunder, then the skill's own
            // number.
            Strike(GetInt("effectid"), position, -1, ratio, Upgraded("size", Size));
        }
    }

    private Vector3 Near(EntityBase target)
    {
        // The range is cut to a whole number, so 2.7 searches within 2.
        GameLogic.Release.MapCreatorCtrl.RandomItem(target.position, (int)Upgraded("range", GetInt("range")), out float x, out float z);
        return new(x, 0, z);
    }

    /// <summary>Whether it strikes by itself. A clock that runs keeps its first rhythm.</summary>
    private void CheckState()
    {
        var time = GameLogic.GetEntityDataArgs<float>(Alone, "attackTime");
        // The index is passed by reference because only an empty one lets the other branch
        // register a clock again.
        if (time <= 0)
            TimeClock.Unregister(ref clockIndex);
        else
            clockIndex ??= TimeClock.Register(ClassName, time, AttackOnce);
    }

    private void AttackOnce()
    {
        var near = GameLogic.Release.Entity.GetRoundEntities(m_Entity, GameLogic.GetEntityDataArgs<float>(Alone, "attackRange"), false);
        if (near.Count == 0)
            return;
        // One enemy is drawn, from index 0 to Count - 1, and the bolt falls somewhere near it.
        // Ratio and size are the skill's own here, but Near still uses the upgraded range.
        Strike(GetInt("effectid"), Near(near[GetRatioInt(0, near.Count)]), -1, GetHiratio(), Size);
        Tell();
    }

    private void CreateGridNode(Vector3 position)
    {
        // Without the fence upgrade the count is 0, so this also stops the very first post.
        if (posts.Count >= Data.GetArgs<int>(Fence, "count"))
            return;
        var post = GameLogic.PlayEffect(Data.GetArgs<int>(Fence, "nodeid"), position);
        if (post?.GetComponentInChildren<GridNodeCtrl>(alsoInactive: true) is not { } node)
            return;
        posts.Add(node);
        node.UpdatePos(position, Data.GetArgs<float>(Fence, "time"), gone => posts.Remove(gone));
    }

    /// <summary>Joins the posts by wires, two by two, the oldest first.</summary>
    private void CreatePowerGrid()
    {
        var wire = Data.GetArgs<int>(Fence, "effectid");
        if (wire == 0)
            return;
        while (posts is [var from, var to, ..])
        {
            // The pair is taken out before it is checked, so no post is wired twice and the loop
            // comes to an end. Of five posts, two wires are made and the last post stays for
            // later.
            posts.RemoveRange(0, 2);
            if (!from.Exists() || !to.Exists())
                return;
            if (GameLogic.PlayEffect(wire, from.pos)?.GetComponentInChildren<GridRendererCtrl>(alsoInactive: true) is not { } line)
                return;
            line.UpdatePos(from, to, Data.GetArgs<float>(Fence, "time"), Data.GetArgs<float>(Fence, "dis"));
            line.Init(m_Entity, mSkillLevel, mSkillType, Data.GetArgs<float>(Fence, "hitratio"));
        }
    }

    private void RemoveGrid()
    {
        foreach (var node in posts)
            if (node.Exists())
                node.UpdateAutoDestroy(0);
        posts.Clear();
    }
}
