namespace Game.Battle;

/// <summary>Series of hits, buffs of the hero's skills, and bullets that end with the fighter.</summary>
public abstract partial class EntityBase
{
    private const string HitStreakKey = "continue_hit";
    private const string ColdHandsSkill = "SkillAlone1021026";
    private const string HeavyHeartSkill = "SkillAlone1021027";

    private readonly Dictionary<uint, BulletBase> delayedBullets = [];
    private readonly List<uint> delayedBulletIDs = [];
    private Sequence? pendingStreakEnd;
    private float streakTime;

    /// <summary>Counts one more hit of a series, which ends after some seconds without one.</summary>
    public void SetContinueHit(float seconds)
    {
        if (seconds != streakTime)
            KillSequence();
        if (!sequences.TryRestart(pendingStreakEnd))
        {
            pendingStreakEnd = After(seconds, StopContinueHit);
            streakTime = seconds;
        }

        // Without replacing, this adds one to the count.
        m_EntityData.SetArgs(HitStreakKey, "hitcount", 1, replace: false);
    }

    public void StopContinueHit() => m_EntityData?.SetArgs(HitStreakKey, "hitcount", 0, replace: true);

    public void KillSequence()
    {
        pendingStreakEnd?.Kill();
        pendingStreakEnd = null;
    }

    /// <summary>Gives the buffs of two of the hero's skills: one weakens this fighter, the other strengthens the hero.</summary>
    public void AddNetherArmorBuff()
    {
        if (m_EntityData is null)
            return;
        var debuffID = GameLogic.GetEntityDataArgs<int>(ColdHandsSkill, "debuffid");
        if (debuffID != 0)
            GameLogic.SendBuff(this, GameLogic.Self, debuffID);
        var buffID = GameLogic.GetEntityDataArgs<int>(HeavyHeartSkill, "buffid");
        if (buffID != 0)
            GameLogic.SendBuff(GameLogic.Self, GameLogic.Self, buffID);
    }

    /// <summary>Kills the fighter as if it had hit itself.</summary>
    public void KillSelf(bool showHpChange)
    {
        if (!this.IsAlive())
            return;
        var damage = -m_EntityData.CurrentHP;
        if (showHpChange)
            GameLogic.CreateHPChanger(from: null,
                this, new() { before_hit = damage, real_hit = damage, sourcetype = HitSourceType.eSkill });
        OnReduceHP(this, damage);
    }

    /// <summary>Remembers a bullet that ends after a delay. If the fighter ends earlier, the bullet ends with it.</summary>
    public void AddDelayBullet(uint objID, BulletBase bullet)
    {
        if (delayedBullets.TryAdd(objID, bullet))
            delayedBulletIDs.Add(objID);
    }

    public void RemoveDelayBullet(uint objID)
    {
        if (delayedBullets.Remove(objID))
            delayedBulletIDs.Remove(objID);
    }

    /// <summary>-1 when the fighter is slower than its kind, 1 when it is faster, else 0.</summary>
    public int GetSpeedType() => m_EntityData.attribute.MoveSpeed.Value.CompareTo(m_Data?.Speed ?? 0);

    private void CleanUpDelayBullet()
    {
        while (delayedBulletIDs.Count > 0)
        {
            var id = delayedBulletIDs[0];
            delayedBulletIDs.RemoveAt(0);
            if (delayedBullets.Remove(id, out var bullet))
                bullet.OnForceDeInit();
        }
    }
}
