/*
 * Rewards the hunt for certain enemies in two separate ways. The first two skills work as a pair
 * through published values: SkillAlone9000532 raises a flag while prey is near, which lets
 * SkillAlone9000533 shoot, and the latter publishes a threshold that replaces the former's own.
 * The third skill plants flags frame by frame, pays the hero for flagged kills and the pet for
 * flags still standing. It keeps sums of what it has given, so that it can take back exactly that
 * much at a new room or at its end.
 */
using System.Numerics;
using Game.Save;
using Qel.Util;

namespace Game.Battle;

// Skills of pets that look for weak or chosen enemies

/// <summary>The fighter is stronger while a badly hurt enemy is near.</summary>
public sealed class SkillAlone9000532 : SkillAloneBase
{
    private const int RageEffect = 3500217;
    private const string FinishingSchoolSkill = "SkillAlone9000533";
    private const string WiderGrinSkill = "SkillAlone9004078";

    private EntityBase? target;
    /// <summary>
    /// Kept from gain to loss, because the extra attack may change in between and the same amount
    /// must be taken back.
    /// </summary>
    private Goods_goods.GoodData? addedAttribute;

    protected override void OnInstall()
    {
        var setStronger = Switch(ChangeStrength);
        EachFrame(_ =>
        {
            // Read each frame, so the other skill counts from the moment it publishes. Zero means
            // it has published nothing. An enemy at 40% health is prey at 0.5, but not at the 0.25
            // used otherwise.
            var threshold = GameLogic.GetEntityDataArgs<float>(FinishingSchoolSkill, "hpPecent");
            if (threshold == 0)
                threshold = GetFloat("hpPecent", 0.25f);
            // The last prey is kept as long as it qualifies, and the whole room is searched only
            // when it doesn't.
            if (!IsPrey(target, threshold))
                target = Find(threshold);
            setStronger(target is not null);
        });
    }

    private EntityBase? Find(float threshold)
    {
        var entities = GameLogic.Release.Entity.GetEntities();
        for (var i = entities.Count - 1; i >= 0; i--)
            if (IsPrey(entities[i], threshold))
                return entities[i];
        return null;
    }

    private bool IsPrey(EntityBase? entity, float threshold)
    {
        if (!entity.IsAlive() || GameLogic.IsSameTeam(entity, m_Entity))
            return false;
        return entity.m_EntityData.GetHPPercent() < threshold && Vector3.Distance(entity.position, m_Entity.position) <= GetRange(15);
    }

    private void ChangeStrength(int sign)
    {
        if (sign > 0)
        {
            addedAttribute = Goods_goods.GetGoodData(GetStr("addAtt", "Attack% + 10"));
            // An extraAttack of 0.05 adds 500 to the value; a negative one adds nothing.
            addedAttribute?.value += Math.Max(0, GameLogic.GetEntityDataArgs<float>(WiderGrinSkill, "extraAttack")) * 10000;
        }

        GameLogic.ModifyAttributes(m_Entity, addedAttribute, sign < 0, force: true);
        // SkillAlone9000533 shoots only while this is above 0, so it must be set back to 0 with
        // the loss.
        SetEntityDataArgs("SiBaDaBloodFire", sign > 0 ? 1 : 0, replace: true);
        if (sign > 0)
            ShowEffect(RageEffect);
        else
            RemoveEffect();
    }
}

/// <summary>While <see cref="SkillAlone9000532"/> makes the fighter stronger, each attack also shoots at the weakest enemy.</summary>
public sealed class SkillAlone9000533() : LuckyEffect(When.Attack)
{
    private const string HuntersGrinSkill = "SkillAlone9000532";
    private const string TongueTiedSkill = "SkillAlone9004080";

    protected override void OnInstall()
    {
        Publish("hpPecent", GetFloat("hpPecent", 0.5f));
        base.OnInstall();
    }

    protected override bool ShouldAnswer(EntityBase? target, in HitStruct hit) =>
        GameLogic.GetEntityDataArgs<int>(HuntersGrinSkill, "SiBaDaBloodFire") > 0;

    protected override void Act(EntityBase? target, in HitStruct hit)
    {
        EntityBase? weakest = null;
        foreach (var entity in GameLogic.Release.Entity.GetEntities())
        {
            if (!entity.IsAlive())
                continue;
            // Compares shares, not points: 200 of 1000 is weaker than 30 of 100. On a tie the
            // later entity wins.
            if (weakest is null || entity.m_EntityData.GetHPPercent() <= weakest.m_EntityData.GetHPPercent())
                weakest = entity;
        }

        if (weakest is null)
            return;
        var hitRatio = GetFloat("hitRatio", 0.5f) + Math.Max(0, GameLogic.GetEntityDataArgs<float>(TongueTiedSkill, "moreDamage"));
        Shoot(GetInt("bulletID", 6331), m_Entity.position, Utils.getAngle(weakest.position - m_Entity.position),
            hitRatio, bullet => bullet.mBulletTransmit!.mHitratio = hitRatio);
    }
}

/// <summary>
/// Plants flags on some enemies of each room. They take more damage, and each of them that dies makes the hero stronger until the next
/// room.
/// </summary>
public sealed class SkillAlone9000553 : SkillAloneBase
{
    private const string LastRoomKey = "SkillAlone9000553_LastRoomID",
        AttackKey = "SkillAlone9000553TotalAtkPct", KillsKey = "SkillAlone9000553AddATKNum";
    private const int Pet = 1040156;
    private const int MaxShownCount = 10000;

    private const string MoreFlagsSkill = "SkillAlone9000554";
    private const string FlagFactorySkill = "SkillAlone9004110";
    private const string AimForTheFlagSkill = "SkillAlone9004109";
    private const string ColourGuardSkill = "SkillAlone9004111";

    /// <summary>
    /// The first list holds flagged enemies until CheckFlagTargets finds them dead. The second is
    /// only working space for TryFlagTarget, reused so that no list is made each frame.
    /// </summary>
    private readonly List<EntityBase> flagTargets = [], nearEnemies = [];
    /// <summary>
    /// Sums of what the hero and the pet have now. Each change of their attack must be added here
    /// too, or the wrong amount is taken back.
    /// </summary>
    private float heroAttackPercent, petAttackPercent;
    /// <summary>
    /// The number of planted flags doesn't fall when an enemy dies, so the limit is for the whole
    /// room and not for flags at one time.
    /// </summary>
    private int killCount, plantedFlagCount;

    private static LocalSave Save => LocalSave.Instance;

    [IdOf("Buff_alone")] private int FlagBuff => GetInt("flagBuffID", 9073);

    /// <summary>
    /// An enemy that has just died still counts until the next CheckFlagTargets.
    /// </summary>
    [ForScripts]
    public int GetFlagNum() => flagTargets.Count;

    protected override void OnInstall()
    {
        Publish("deepDamagePct", GetFloat("deepDamagePct", 50));
        Publish("flagBuffID", FlagBuff);
        AtEnd(() =>
        {
            TakeBackHeroAttack();
            ChangeAttack(Data.GetBaby(Pet), -petAttackPercent);
            petAttackPercent = 0;
            flagTargets.Clear();
        });
        OnNextRoom(room =>
        {
            // The room noted last is not new, so its flags and the hero's gain stay.
            if (Save.Notes[LastRoomKey] == room.RoomID)
                return;
            plantedFlagCount = 0;
            TakeBackHeroAttack();
            Save.Notes[LastRoomKey] = room.RoomID;
        });
        On(fighter => ref fighter.OnKillTarget, OnKillTarget);
        EachFrame(_ =>
        {
            CheckFlagTargets();
            TryFlagTarget();
        });
    }

    private void CheckFlagTargets()
    {
        // Takes the dead off the list, whoever killed them. OnKillTarget looks for its target in
        // the same list, so a kill must be reported before this runs, or the hero gains nothing.
        var goneCount = flagTargets.RemoveAll(static entity => !entity.IsAlive());
        if (goneCount > 0)
            ChangePetAttack(-goneCount);
    }

    private void TryFlagTarget()
    {
        // Fractions are cut off and negative numbers count as none: 1.9 and -1 add one flag to the
        // usual 2.
        var extraFlags = Math.Max(0, (int)GetSkillFloat(MoreFlagsSkill, "flagMaxNum"))
            + Math.Max(0, (int)GetSkillFloat(FlagFactorySkill, "flagMaxNum"));
        if (plantedFlagCount >= GetInt("flagMaxNum", 2) + extraFlags)
            return;
        var flagBuff = FlagBuff;
        nearEnemies.Clear();
        GameLogic.Release.Entity.FindRoundEntities(nearEnemies, m_Entity.position, GetFloat("falgRadius", 5), m_Entity);
        // Backwards, since RemoveAt shifts the entries behind. Flagged enemies drop out, so none
        // gets a second flag. If nobody is left, the next frame tries again.
        for (var i = nearEnemies.Count - 1; i >= 0; i--)
            if (nearEnemies[i].HaveBuff(flagBuff))
                nearEnemies.RemoveAt(i);
        if (DrawOne(nearEnemies) is not { } target)
            return;
        GameLogic.SendBuff(target, m_Entity, flagBuff);
        var critPercent = GetSkillFloat(AimForTheFlagSkill, "byCritPct");
        if (critPercent > 0)
            GameLogic.ModifyAttributes(target, $"ByCritRate% + {ValueHelper.ConvertToString(critPercent)}", undo: false, force: false);
        ChangePetAttack(1);
        plantedFlagCount++;
        flagTargets.Add(target);
    }

    private void OnKillTarget(EntityBase target)
    {
        if (target == GameLogic.Self || !flagTargets.Contains(target))
            return;
        var percent = GetFloat("atkPct", 10) + Math.Max(0, GetSkillFloat(FlagFactorySkill, "atkPct"));
        ChangeAttack(m_Entity, percent);
        heroAttackPercent += percent;
        // Notes hold whole numbers, so the percentage is scaled to keep four decimals: two kills
        // at 10 give 20 and are noted as 200000.
        Save.Notes[AttackKey] = (int)(heroAttackPercent * 10000);
        killCount++;
        Save.Notes[KillsKey] = killCount;
        ShowCount(killCount, MaxShownCount);
    }

    private void TakeBackHeroAttack()
    {
        // The sum is set to zero right after, so a second call, at a new room and then at the end,
        // takes nothing more.
        ChangeAttack(m_Entity, -heroAttackPercent);
        heroAttackPercent = 0;
        killCount = 0;
        Save.Notes.Forget(AttackKey);
        Save.Notes.Forget(KillsKey);
        HideCount();
    }

    /// <summary>Makes the pet stronger by each new flag, and weaker by each that is gone.</summary>
    /// <param name="flagChange">How many flags there are more than before.</param>
    private void ChangePetAttack(int flagChange)
    {
        // Never takes more than was given. Two flags at atkPct 5 give 10; if atkPct has since
        // become 8, losing both asks for -16 but takes only 10. Without the pet the sum stays
        // untouched.
        var percent = Math.Max(-petAttackPercent, flagChange * GetSkillFloat(ColourGuardSkill, "atkPct"));
        if (Data.GetBaby(Pet) is not { } pet)
            return;
        ChangeAttack(pet, percent);
        petAttackPercent += percent;
    }

    private static void ChangeAttack(EntityBase? fighter, float percent)
    {
        // The text carries the size and the undo argument the direction: -20 becomes "Attack% +
        // 20", undone. Zero is skipped, so callers needn't check for it.
        if (percent != 0)
            GameLogic.ModifyAttributes(fighter, $"Attack% + {ValueHelper.ConvertToString(Math.Abs(percent))}", percent < 0, force: true);
    }

    private static float GetSkillFloat(string skill, string key) => GameLogic.GetEntityDataArgs<float>(skill, key);
}
