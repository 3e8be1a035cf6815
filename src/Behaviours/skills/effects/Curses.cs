/*
 * Curses, leaves, roots and stumps work together here mostly through named values in the entities'
 * data. Buff 6000 is the curse: other skills look up its values under "BuffAlone6000" to learn
 * whether an enemy is cursed and how strongly. Upgrades are read in the same way, under the name
 * of the skill they belong to, at the moment when they are needed. Enemies who die send out
 * leaves, and further skills recognise the hits of those leaves by the weapon number in LeafShots.
 * Areas of the nether share a base class that adds the loss of armour.
 */
using System.Numerics;
using Qel.Util;

namespace Game.Battle;

// The skills of Mulch: bullets curse enemies, and enemies who die harm others.

/// <summary>Bullets curse the enemies that they hit.</summary>
public sealed class SkillAlone1001100() : LuckyBuff(When.PlainBulletHit, buff: 6000, chance: 80, pause: 0)
{
    protected override float[] BuffArgs => [GetHiratio(0.1f)];

    protected override int BuffType => mSkillType;
}

/// <summary>An area of the nether: fighters that it hits lose some armour to the hero.</summary>
public abstract class NetherArea(When when, [IdOf("Fx_fx")] int effectId,
    [IdOf("Buff_alone")] int buff = 0, float pause = 0.3f, float size = 0, float seconds = 0)
    : LuckyArea(when, effectId, buff, size, pause: pause, seconds: seconds)
{
    /// <summary>
    /// The stump skill writes "isWork" under this name and WakeFactor reads it, so both must use
    /// the same key.
    /// </summary>
    protected const string AutumnFurySkill = "SkillAlone1021028";

    /// <summary>The factor by which all curses are stronger for some seconds after a stump has grown; 1 at other times.</summary>
    protected float WakeFactor =>
        Data.GetArgs<int>(AutumnFurySkill, "isWork") == 1 ? Data.GetArgs<float>(AutumnFurySkill, "morehit").Or(1) : 1;

    /// <summary>
    /// A subclass that overrides this has to call it, or its area no longer takes armour.
    /// </summary>
    protected override void Prepare(BulletTriggerCtrl area) => area.SetAttackAction(static struck => struck.AddNetherArmorBuff());
}

/// <summary>An enemy who hits the fighter is cursed, together with all around it.</summary>
public sealed class SkillAlone1001101() : NetherArea(When.Hitted, effectId: 1000953, buff: 6000, pause: 1, size: 1, seconds: 1)
{
    private const int MulchMarkSkill = 1001100;

    protected override long Damage => GameLogic.GetHeroAttackBase(Strength);

    protected override bool ShouldAnswer(EntityBase? target, in HitStruct hit) => target.IsAlive();

    protected override void Act(EntityBase? target, in HitStruct hit)
    {
        // Strength has to be set before the base call, because Damage is worked out from it. With
        // a ratio of 1 and a WakeFactor of 1.5 it becomes 1.5.
        Strength = GetHiratio(1) * WakeFactor;
        base.Act(target, hit);
    }

    protected override void Prepare(BulletTriggerCtrl area)
    {
        base.Prepare(area);
        area.SetHitOnce(true);
        area.SetRemoveBuff(false);
        area.SetBuffArgs(CurseRatio());
    }

    /// <summary>The strength that all curses share.</summary>
    private float CurseRatio()
    {
        // A value of 0 counts as nothing stored. The ratio then comes from the first level of the
        // skill that curses by bullets, with 0.08 as its fallback, and is 0 if that skill has no
        // row.
        var shared = Data.GetArgs<float>("BuffAlone6000", "hitratio");
        if (shared != 0)
            return shared;
        return LocalModelManager.Instance.Skill_skill.GetBeanById(MulchMarkSkill)?.GetInputParamFloat(level: 1, "hitratio", 0.08f) ?? 0;
    }
}

/// <summary>Leaves rise from enemies who die, and fall on others.</summary>
public sealed class SkillAlone1001102 : SkillAloneBase
{
    private const string LeafFallSkill = "SkillAlone1001105";
    private const int LeafEffect = 1000963;
    private const float Range = 100, ArcHeight = 5;

    protected override void OnInstall() => On(fighter => ref fighter.OnMonsterDeadAction, CreateBullet);

    private void CreateBullet(EntityBase dead)
    {
        // The other skill's count takes the place of this skill's own, whereas its ratio on the
        // next line multiplies: 0.1 with a factor of 2 gives 0.2.
        var count = Data.GetArgs<int>(LeafFallSkill, "count").Or(GetCount(1));
        var hitRatio = GetHiratio(0.1f) * Data.GetArgs<float>(LeafFallSkill, "hitratio").Or(1);
        GameLogic.Release.MapCreatorCtrl.RandomCallSide(dead, GetInt("range", 50), out var x, out var z);
        PlayEffect(GetInt("effectid", LeafEffect), dead.position);
        // The team is seen from the dead enemy, so this finds its companions and not the fighter.
        var otherEnemies = GameLogic.Release.Entity.GetRoundSelfEntities(dead, Range, sameTeam: true);
        // Declared outside the loop so that the last choice outlives it. With 3 leaves and 2
        // enemies, each enemy gets one and the third leaf falls on the one chosen second. With no
        // enemies the target stays null and all leaves go to the random point.
        EntityBase? target = null;
        for (var i = 0; i < count; i++)
        {
            if (otherEnemies.Count > 0)
            {
                target = otherEnemies[GetRatioInt(0, otherEnemies.Count)];
                otherEnemies.Remove(target);
            }

            Drop(dead.position, target, target?.position ?? new Vector3(x, 0, z), hitRatio);
        }
    }

    private void Drop(Vector3 start, EntityBase? target, Vector3 end, float hitRatio)
    {
        // Without a target the leaf gets a random heading, though its end point is still the one
        // that was passed in.
        var heading = target is null ? GetRatioInt(0, 360) : Utils.getAngle(end - start);
        GameLogic.Release.Bullet.CreateBullet(m_Entity, GetInt("bulletid", LeafShots.Weapon), start, heading, bullet =>
        {
            bullet.SetParabolaMaxHeight(ArcHeight);
            bullet.SetEndPos(end, size: 1);
            bullet.SetTarget(target);
            bullet.mBulletTransmit?.SetSkill(mSkillLevel, mSkillType, hitRatio, GameLogic.GetHeroAttackBase(hitRatio));
        });
    }
}

/// <summary>
/// When the fighter hits a cursed enemy, a root may grow beside that one and burn it with a beam. There is a limit to how many beams
/// burn at a time.
/// </summary>
public sealed class SkillAlone1001103 : SkillAloneBase
{
    private const string CrookedLighthouseSkill = "SkillAlone1021023";
    private const string ManyRootsSkill = "SkillAlone1021024";
    private const string TwistedBeamSkill = "SkillAlone1001108";
    private const string LongWayHomeSkill = "SkillAlone1021025";
    private const int BeamWeapon = 1001103, BurnBuff = 6003;

    /// <summary>
    /// beamCount is the number of beams that burn now. It goes up when a bullet is created and down
    /// in that bullet's OnBulletCache; if the two fall out of step, the limit in OnHitTarget is
    /// wrong from then on.
    /// </summary>
    private int beamCount, defaultMaxBeams;

    public int bulletMaxNum
    {
        // A number stored by the other skill wins over the default. Setting the property changes
        // the default alone, so the new value does not show while such a number is stored.
        get => Data.GetArgs<int>(ManyRootsSkill, "num").Or(defaultMaxBeams);
        set => defaultMaxBeams = value;
    }

    protected override void OnInstall()
    {
        beamCount = 0;
        defaultMaxBeams = GetInt("maxnum", 1);
        On(fighter => ref fighter.OnHitTarget, OnHitTarget);
    }

    private void OnHitTarget(EntityBase target, long value, HitStruct hit)
    {
        if (!target.IsAlive() || !IsWeaponAttack(hit))
            return;
        // The curse is looked up in the data of the enemy, not in that of the fighter.
        var isCursed = target.m_EntityData.GetArgs<float>("BuffAlone6000", "hitratio") > 0;
        if (!isCursed)
            return;
        // The comparison is strict, so a ratio of 0 never succeeds; with 80 a draw of 79 does and
        // a draw of 80 does not.
        var isLucky = GetFloat("ratio", 80) > GetRatioInt(0, 100);
        if (!isLucky || beamCount >= bulletMaxNum)
            return;
        for (var i = 0; i < GetCount(1); i++)
            CreateBullet(target);
    }

    /// <summary>Lets a root grow beside the target. Three other skills can change its beam.</summary>
    private void CreateBullet(EntityBase target)
    {
        GameLogic.Release.MapCreatorCtrl.RandomCallSide(target, GetInt("radiusmin", 3), GetInt("radiusmax", 5), out var x, out var z);
        var position = new Vector3(x, GetFloat("height", 1.5f), z);
        var angle = Utils.getAngle(target.position - position);
        var weapon = Data.GetArgs<int>(TwistedBeamSkill, "bulletid");
        if (weapon == 0)
            weapon = GetInt("bulletid", BeamWeapon);
        // A negative bonus counts as none. A bonus of 0.5 raises a ratio of 1 to 1.5 and also
        // makes the beam follow its target; without a bonus it does not follow.
        var bonusRatio = Math.Max(0, Data.GetArgs<float>(CrookedLighthouseSkill, "hitRatio"));
        var followsTarget = bonusRatio > 0;
        var hitRatio = GetHiratio(1) * (1 + bonusRatio);
        var turnSpeed = Data.GetArgs<float>(CrookedLighthouseSkill, "speed").Or(GetFloat("rotspeed", 0.3f));
        var seconds = Data.GetArgs<float>(LongWayHomeSkill, "holdtime").Or(GetFloat("time", 3));
        GameLogic.Release.Bullet.CreateBullet(m_Entity, weapon, position, angle, bullet =>
        {
            beamCount++;
            bullet.OnBulletCache = () =>
            {
                beamCount--;
                // The place came from RandomCallSide and is given back once the beam is over.
                GameLogic.Release.MapCreatorCtrl.CallPositionRecover(position);
            };
            bullet.SetTarget(target);
            bullet.SetArgs(hitRatio, seconds, turnSpeed, GetBuffID(BurnBuff), angle, mSkillLevel, mSkillType, followsTarget);
            if (bullet.mBulletTransmit is not { } shot)
                return;
            shot.mHitratio = hitRatio;
            shot.SetAttack(GameLogic.GetHeroBeforehit(hitRatio, checkWeapon: true));
        });
    }
}

/// <summary>A stump grows where a cursed enemy dies, and whispers. With an upgrade it makes all curses stronger for a while.</summary>
public sealed class SkillAlone1001104() : NetherArea(When.Kill, effectId: 1000954, buff: 6004, pause: 0, seconds: 5)
{
    private const int AutumnFurySkillID = 1021028;

    private int stumpCount;
    /// <summary>
    /// Null means that no waking is under way; EndWaking relies on this.
    /// </summary>
    private Sequence? wakeEnd;

    protected override bool ShouldAnswer(EntityBase? target, in HitStruct hit) =>
        target is not null && target.m_EntityData.GetArgs<bool>("BuffAlone6000", "isCurse") && stumpCount < GetCount(3);

    protected override Vector3? PositionFor(EntityBase? target)
    {
        var offset = GetFloat("offset");
        // The two draws are independent, so with an offset of 2 the stump stands anywhere in a
        // square that reaches 2 to each side, at the height of the target. A null target makes the
        // whole sum null.
        return target?.position + new Vector3(GetRatioFloat(-offset, offset), 0, GetRatioFloat(-offset, offset));
    }

    protected override void OnInstall()
    {
        stumpCount = 0;
        // If the skill ends during the waking, "isWork" must go back to 0, or WakeFactor would
        // keep its raised value.
        AtEnd(EndWaking);
        base.OnInstall();
    }

    protected override void Prepare(BulletTriggerCtrl area)
    {
        base.Prepare(area);
        stumpCount++;
        // OnInstall sets the count to 0 while older stumps may still stand. The lower bound keeps
        // their end from pushing it below zero, which would let too many new ones grow.
        area.SetOnDestroyAction(_ => stumpCount = Math.Max(0, stumpCount - 1));
        var wakeSeconds = Data.GetArgs<float>(AutumnFurySkill, "time");
        // Without the upgrade no time is stored, and the stump grows without waking the curses.
        if (wakeSeconds <= 0)
            return;
        // Each stump begins the time anew: with 5 seconds, stumps at 0 and 3 keep the curses awake
        // until 8. The old timer would end it at 5.
        wakeEnd?.Kill();
        Data.SetArgs(AutumnFurySkill, "isWork", 1, replace: true);
        wakeEnd = After(wakeSeconds, EndWaking);
        GameLogic.Self?.ShowSkillIcon(AutumnFurySkillID, wakeSeconds);
    }

    private void EndWaking()
    {
        if (wakeEnd is null)
            return;
        wakeEnd.Kill();
        wakeEnd = null;
        Data.SetArgs(AutumnFurySkill, "isWork", 0, replace: true);
    }
}

/// <summary>An enemy that a leaf has hit hurts itself when it walks.</summary>
public sealed class SkillAlone1001106() : LuckyBuff(When.SkillBulletHit, buff: 6001, pause: 0)
{
    /// <summary>
    /// The effect number travels as a float, which holds whole numbers exactly up to 16,777,216, so
    /// 1000958 arrives unchanged.
    /// </summary>
    protected override float[] BuffArgs => [GetHiratio(1), GetFloat("dis", 3), GetInt("effectid", 1000958)];

    protected override int BuffType => mSkillType;

    protected override bool ShouldAnswer(EntityBase? target, in HitStruct hit) =>
        LeafShots.IsLeafHit(hit, GetInt("checkid", LeafShots.Weapon));
}

/// <summary>Leaves make the ground cold where they hit somebody.</summary>
public sealed class SkillAlone1001107() : NetherArea(When.SkillBulletHit, effectId: 1000955, buff: 6002, pause: 12)
{
    protected override bool ShouldAnswer(EntityBase? target, in HitStruct hit) =>
        target.IsAlive() && LeafShots.IsLeafHit(hit, GetInt("checkid", LeafShots.Weapon));

    /// <summary>
    /// The cold lies on the ground, whatever height the target has.
    /// </summary>
    protected override Vector3? PositionFor(EntityBase? target) => target is null ? null : target.position with { Y = 0 };

    protected override void Act(EntityBase? target, in HitStruct hit)
    {
        // Set before the base call, so that the area is made with the strength of this moment,
        // including the bonus of a stump.
        Strength = GetHiratio(1) * WakeFactor;
        base.Act(target, hit);
    }
}

/// <summary>Leaves burst where they hit.</summary>
public sealed class SkillAlone1001110() : LuckyEffect(When.SkillBulletHit, pause: 0.5f)
{
    private const int BurstEffect = 1000962, SoulWeapon = 1001110;

    /// <summary>Sends one wave of a ring of souls from somebody.</summary>
    /// <param name="waveIndex">The number of the wave in the ring.</param>
    [ForScripts]
    public void CreateBullet(EntityBase entity, int waveIndex)
    {
        var count = GetCount(1);
        // The heading depends on the wave: with a count of 4, waves 0 to 3 go to 0, 90, 180 and
        // 270 degrees. Counts below 2 skip the division, which also keeps out a count of 0.
        var heading = count < 2 ? 0 : 360f / count * waveIndex;
        GameLogic.Release.Bullet.CreateBullet(m_Entity, GetInt("bulletid", SoulWeapon), entity.position with { Y = 0 }, heading, bullet =>
        {
            bullet.mBulletTransmit?.SetSkill(mSkillLevel, mSkillType, Strength, GameLogic.GetHeroBeforehit(Strength, checkWeapon: true));
        });
    }

    /// <summary>
    /// Act reads the position of the target without a check of its own, and relies on this one.
    /// </summary>
    protected override bool ShouldAnswer(EntityBase? target, in HitStruct hit) =>
        target.Exists() && LeafShots.IsLeafHit(hit, GetInt("checkid", LeafShots.Weapon));

    protected override void Act(EntityBase? target, in HitStruct hit)
    {
        var area = GameLogic.PlaceArea<SkillAloneAttrGoodBase>(GetInt("effectid", BurstEffect), target!.position,
            m_Entity, mSkillLevel, GetInt("skilltype", SkillGiver.Mulch), Strength);
        if (area is null)
            return;
        area.SetEntityBeforehit(-GameLogic.GetHeroAttackBase(Strength), force: true);
        area.SetAttackAction(static struck => struck.AddNetherArmorBuff());
    }
}

/// <summary>A wisp above the fighter that shoots by itself for some seconds.</summary>
public sealed class SkillAlone1001111() : LuckyEffect(When.Attack, chance: 80, pause: 15)
{
    private const int WispEffect = 1000956, SparkWeapon = 1001111;
    private const float Range = 100;

    /// <summary>
    /// Holds the planned shots of the wisp and its removal, so that both can be dropped together.
    /// </summary>
    private readonly SequencePool sequences = new();

    protected override void OnInstall()
    {
        AtEnd(sequences.Clear);
        base.OnInstall();
        On(fighter => ref fighter.OnHitBullet, (target, _, hit) =>
        {
            // The bullet may be gone by the time its hit is reported, so its number is read only
            // while it exists.
            if (!target.IsAlive() || hit.bulletdata?.bullet is not { } bullet || !bullet.Exists())
                return;
            if (bullet.GetBulletID() == GetInt("bulletid", SparkWeapon))
                target.AddNetherArmorBuff();
        });
    }

    protected override void Act(EntityBase? target, in HitStruct hit)
    {
        // A removal still planned for the last wisp would otherwise take away the new one too
        // early.
        sequences.Clear();
        m_Entity.PlayEffect(GetInt("effectid", WispEffect), useMap: false, onLoaded: wisp =>
        {
            effect = wisp;
            if (wisp is not null)
                wisp.Transform.LocalPosition = new(0, GetFloat("height", 5), 0);
        });
        var seconds = GetFloat("time", 10);
        // The loop below moves on by this pause, and with 0 it would never end.
        var shotPause = Math.Max(0.1f, GetFloat("interval", 1));
        // With 10 seconds and a pause of 1 this plans nine shots, at 1 to 9 seconds. The one at 10
        // is left out, since the wisp goes then.
        for (var delay = shotPause; delay < seconds; delay += shotPause)
            sequences.After(delay, CreateBullet);
        sequences.After(seconds, RemoveEffect);
    }

    private void CreateBullet()
    {
        // The target is chosen when the shot is due, not when the wisp appears, so enemies who
        // come later can be hit too. The shot is dropped if the fighter has died or nobody is
        // near.
        var nearEnemies = GameLogic.Release.Entity.GetRoundSelfEntities(m_Entity, Range, sameTeam: false);
        if (m_Entity.GetIsDead() || nearEnemies.Count == 0)
            return;
        var target = nearEnemies[GetRatioInt(0, nearEnemies.Count)];
        // The same "height" as for the wisp, so that the spark seems to leave it.
        var from = m_Entity.position + new Vector3(0, GetFloat("height", 5), 0);
        var heading = Utils.getAngle(target.position - from);
        GameLogic.Release.Bullet.CreateBullet(m_Entity, GetInt("bulletid", SparkWeapon), from, heading, bullet =>
        {
            bullet.SetTarget(target);
            bullet.mBulletTransmit?.SetSkill(mSkillLevel, GetInt("skilltype", SkillGiver.Mulch),
                Strength, GameLogic.GetHeroAttackBase(Strength));
        });
    }
}

/// <summary>The leaves that rise from enemies who die.</summary>
internal static class LeafShots
{
    /// <summary>
    /// This is the fallback both for "bulletid", with which leaves are made, and for "checkid", by
    /// which they are recognised. If a row changes one, the other has to follow, or the skills that
    /// wait for leaves stop answering.
    /// </summary>
    public const int Weapon = 1001102;

    /// <summary>Whether a leaf has made this hit.</summary>
    public static bool IsLeafHit(in HitStruct hit, int weapon) => hit.bulletdata?.weapon?.WeaponID == weapon;
}
