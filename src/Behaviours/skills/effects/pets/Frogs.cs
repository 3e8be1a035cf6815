/*
 * Turns enemies into frogs and back, and strengthens a pet meanwhile. OnHitTarget decides for each
 * hit: a frog may be released by EndFrog, another enemy may be changed by TryTurnIntoFrog. The
 * change of body calls ChangeBodyComplete, which saves how the enemy flies and grounds it. The way
 * back, by time or by EndFrog, calls ResetBodyComplete, which reads those saved flags, so the two
 * must stay a pair. The pet's skill shares no state with this and searches the room for a living
 * frog each frame.
 */
using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// A critical hit of a bullet may turn its target into a frog for some seconds. A frog does not fly, and before it dies it is itself
/// again.
/// </summary>
public sealed class SkillAlone9000519 : SkillAloneBase
{
    private const string StoneKey = "flyStone", WaterKey = "flyWater", WallKey = "flyWall";
    private const string FrogFluSkill = "SkillAlone9004052";

    private float lastBossTime;

    [IdOf("Fx_fx")] private int ChangeEffect => GetInt("EffectID", 1000984);

    private int Frog => GetInt("CharID", EntityData.FrogPreyId);

    [IdOf("Buff_alone")] private int MarkBuff => GetInt("debuffid", 9031);

    protected override void OnInstall()
    {
        // Starts the pause at once: installed at 100 with hittimeboss 10, the skill can't change a
        // boss until after 110.
        lastBossTime = Updater.AliveTime;
        On(fighter => ref fighter.OnHitTarget, OnHitTarget);
        On(fighter => ref fighter.OnEntityWillDead, BurstAsItself);
    }

    /// <summary>Who bursts into others when he dies does so as a frog, too, whoever has killed him.</summary>
    private static void BurstAsItself(EntityBase dying)
    {
        if (!dying.IsChargeBody() || dying.m_OrgData is not { Divide: > 0 })
            return;
        // Puts back only the data and the AI of the enemy's own class, in time for its death. The
        // mark and the flying flags are left as they are.
        dying.OnChangeData(dying.ClassID);
        dying.ChangeAIAction(dying.ClassID);
    }

    private void OnHitTarget(EntityBase target, long damage, HitStruct hit)
    {
        // Damage is negative here, so healing is left out, while a hit of zero still goes on.
        if (damage >= 1)
            return;
        // A last hit always releases a frog, so that it dies as itself, and never makes a new one.
        var isLast = m_Entity.GetIsDead() || Math.Abs(damage) >= target.m_EntityData.CurrentHP;
        if (target.IsChargeBody())
        {
            if (isLast || GetRatioIntResult(GetInt("breakratio")))
                EndFrog(target);
        }
        else if (!isLast && hit.type == HitType.Crit && IsBulletAttack(hit.bulletdata))
        {
            TryTurnIntoFrog(target);
        }
    }

    private void EndFrog(EntityBase target)
    {
        // The timed return is cancelled first, or it could restore the body a second time.
        target.ClearAutoResetBody();
        target.RestoreEntityBody(target.ClassID, ResetBodyComplete);
    }

    private void TryTurnIntoFrog(EntityBase target)
    {
        if (CountFrogs() >= GetInt("changemaxnum", 1) || !GetRatioIntResult(GetInt("ratio", 50)))
            return;
        // Asked only after the limit and the draw, because asking a boss's turn also spends it. A
        // failed draw therefore costs no pause, but an immune boss does.
        var isReady = target.IsBoos ? TryTakeBossTurn() : CanHit();
        if (!isReady)
            return;
        if (target.GetImmuneTransformation())
            target.ShowTipsByHpChnager(LanguageManager.Instance.GetLanguageByTID("免疫变形"));
        else
            target.EntityChangeBody(Frog, ChangeBodyComplete, GetFloat("hodTime", 5), ResetBodyComplete);
    }

    private int CountFrogs()
    {
        // Counts living frogs whoever has changed them, so the limit holds for the whole room.
        var count = 0;
        foreach (var entity in GameLogic.Release.Entity.GetEntities())
            if (!entity.GetIsDead() && entity.GetCurCharID() == Frog)
                count++;
        return count;
    }

    /// <summary>Begins the pause until the next boss can turn into a frog; false while the last such pause lasts.</summary>
    private bool TryTakeBossTurn()
    {
        if (Updater.AliveTime - lastBossTime <= GetFloat("hittimeboss", 10))
            return false;
        lastBossTime = Updater.AliveTime;
        return true;
    }

    private void ChangeBodyComplete(EntityBase target)
    {
        GameLogic.SendBuff(target, m_Entity, MarkBuff);
        PlayEffect(ChangeEffect, target.position);
        // The flags must be saved before SetFly clears them. The other way round false would be
        // saved, and the enemy would not fly again after its return.
        SaveFlag(target, StoneKey, target.GetFlying());
        SaveFlag(target, WaterKey, target.GetFlyWater());
        SaveFlag(target, WallKey, target.GetFlyWall());
        SetFly(target, stone: false, water: false, wall: false);
    }

    private void ResetBodyComplete(EntityBase target)
    {
        GameLogic.SendRemoveBuff(target, m_Entity, MarkBuff);
        PlayEffect(ChangeEffect, target.position);
        SetFly(target, GetSavedFlag(target, StoneKey), GetSavedFlag(target, WaterKey), GetSavedFlag(target, WallKey));
        var buff = GameLogic.GetEntityDataArgs<int>(FrogFluSkill, "buffID");
        if (buff > 0)
            GameLogic.SendBuff(target, GameLogic.Self, buff);
    }

    private static void SetFly(EntityBase target, bool stone, bool water, bool wall)
    {
        target.SetFlyStone(stone);
        target.SetFlyWater(water);
        target.SetFlyWall(wall);
    }

    private void SaveFlag(EntityBase target, string key, bool value) =>
        GameLogic.SetEntityDataArgs(target, ClassName, key, value, replace: true);

    private bool GetSavedFlag(EntityBase target, string key) => GameLogic.GetEntityDataArgs<bool>(target, ClassName, key);
}

/// <summary>A pet is stronger while there is a frog in the room.</summary>
public sealed class SkillAlone9004051() : SharedNumbers(("morePecent", 30f))
{
    private const int Pet = 1040128;

    protected override void OnInstall()
    {
        base.OnInstall();
        // Built once, so that the text taken back is the same as the text given. A negative sign
        // takes it back.
        var attribute = $"Attack% + {ValueHelper.ConvertToString(GetFloat("morePecent", 30))}";
        var setStronger = Switch(sign => GameLogic.ModifyAttributes(Data.GetBaby(Pet), attribute, sign < 0, force: true));
        EachFrame(_ => setStronger(IsFrogThere()));
    }

    private static bool IsFrogThere()
    {
        foreach (var entity in GameLogic.Release.Entity.GetEntities())
            if (!entity.GetIsDead() && entity.GetCurCharID() == EntityData.FrogPreyId)
                return true;
        return false;
    }
}
