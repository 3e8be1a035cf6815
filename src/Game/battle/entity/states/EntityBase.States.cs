namespace Game.Battle;

/// <summary>Series of hits, electric charges, buffs of the hero's skills, and bullets that end with the fighter.</summary>
public abstract partial class EntityBase
{
    private const string ExplosionSkill = "SkillAlone9000520";
    private const string HitStreak = "continue_hit";
    private const string ColdHandsSkill = "SkillAlone1021026";
    private const string HeavyHeartSkill = "SkillAlone1021027";

    private readonly Dictionary<uint, BulletBase> lateBullets = [];
    private readonly List<uint> lateBulletIDs = [];
    private Sequence? pendingStreakEnd;
    private float streakTime;
    private SceneObject? electricExplodeWarningEffect;
    private ElectricArcCtrl? electricArc;

    public void SetElectricArc(ElectricArcCtrl? arc) => electricArc = arc;

    public ElectricArcCtrl? GetElectricArc() => electricArc;

    /// <summary>Counts one more hit of a series, which ends after some seconds without one.</summary>
    public void SetContinueHit(float time)
    {
        if (time != streakTime)
            KillSequence();
        if (!sequences.TryRestart(pendingStreakEnd))
        {
            pendingStreakEnd = After(time, StopContinueHit);
            streakTime = time;
        }

        // Without replacing, this adds one to the count.
        m_EntityData.SetArgs(HitStreak, "hitcount", 1, replace: false);
    }

    public void StopContinueHit() => m_EntityData?.SetArgs(HitStreak, "hitcount", 0, replace: true);

    public void KillSequence()
    {
        pendingStreakEnd?.Kill();
        pendingStreakEnd = null;
    }

    /// <summary>Charges the fighter with lightning, so that it explodes later. That needs a skill of the hero.</summary>
    public void AddElectricExplodeBuff()
    {
        if (m_EntityData?.CanElectirExplode() != true)
            return;
        var buff = GameLogic.GetEntityDataArgs<int>(ExplosionSkill, "debuffid");
        if (buff != 0 && !HaveBuff(buff))
            GameLogic.SendBuff(this, GameLogic.Self, buff);
    }

    public void PlayElectricExplodeWaringEffect()
    {
        var effect = GameLogic.GetEntityDataArgs<int>(ExplosionSkill, "waringeffectid");
        if (effect == 0)
            return;
        PlayEffect(effect, onLoaded: warning =>
        {
            if (!IsInit)
            {
                EffectCache(warning);
                return;
            }

            CacheElectricExplodeWaringEffect();
            electricExplodeWarningEffect = warning;
            m_EntityData.IsInExplodeWaring = true;
        });
    }

    public void CacheElectricExplodeWaringEffect()
    {
        EffectCache(electricExplodeWarningEffect);
        electricExplodeWarningEffect = null;
        if (m_EntityData is not null)
            m_EntityData.IsInExplodeWaring = false;
    }

    public void UpdateElectirExplodeCD() => m_EntityData?.UpdateElectirExplodeCD();

    public void AddNewElectriExpoder(EntityData.ElectriExpoder exploder) => m_EntityData?.AddNewElectriExpoder(exploder);

    public List<EntityData.ElectriExpoder>? GetElectriExpoder() => m_EntityData?.GetElectriExpoder();

    public void RemoveElectriExpoder(EntityData.ElectriExpoder exploder) => m_EntityData?.RemoveElectriExpoder(exploder);

    /// <summary>Gives the buffs of two of the hero's skills: one weakens this fighter, the other strengthens the hero.</summary>
    public void AddNetherArmorBuff()
    {
        if (m_EntityData is null)
            return;
        var debuff = GameLogic.GetEntityDataArgs<int>(ColdHandsSkill, "debuffid");
        if (debuff != 0)
            GameLogic.SendBuff(this, GameLogic.Self, debuff);
        var buff = GameLogic.GetEntityDataArgs<int>(HeavyHeartSkill, "buffid");
        if (buff != 0)
            GameLogic.SendBuff(GameLogic.Self, GameLogic.Self, buff);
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
        if (lateBullets.TryAdd(objID, bullet))
            lateBulletIDs.Add(objID);
    }

    public void RemoveDelayBullet(uint objID)
    {
        if (lateBullets.Remove(objID))
            lateBulletIDs.Remove(objID);
    }

    /// <summary>-1 when the fighter is slower than its kind, 1 when it is faster, else 0.</summary>
    public int GetSpeedType() => m_EntityData.attribute.MoveSpeed.Value.CompareTo(m_Data?.Speed ?? 0);

    private void CleanUpDelayBullet()
    {
        while (lateBulletIDs.Count > 0)
        {
            var id = lateBulletIDs[0];
            lateBulletIDs.RemoveAt(0);
            if (lateBullets.Remove(id, out var bullet))
                bullet.OnForceDeInit();
        }
    }
}
