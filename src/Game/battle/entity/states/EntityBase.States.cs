namespace Game.Battle;

/// <summary>States with an end of their own: series of hits, electric charges, bullets that wait for the fighter.</summary>
public abstract partial class EntityBase
{
    private const string Explosion = "SkillAlone9000520", Streak = "continue_hit";

    private readonly Dictionary<uint, BulletBase> lateBullets = [];
    private readonly List<uint> lateBulletIDs = [];
    private Sequence? streakEnd;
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
        if (!later.Again(streakEnd))
        {
            streakEnd = After(time, StopContinueHit);
            streakTime = time;
        }

        m_EntityData.SetArgs(Streak, "hitcount", 1, false);
    }

    public void StopContinueHit() => m_EntityData?.SetArgs(Streak, "hitcount", 0, true);

    public void KillSequence()
    {
        streakEnd?.Kill();
        streakEnd = null;
    }

    /// <summary>Lightning charges it: with the hero's skill it will explode.</summary>
    public void AddElectricExplodeBuff()
    {
        if (m_EntityData?.CanElectirExplode() != true)
            return;
        var buff = GameLogic.GetEntityDataArgs<int>(Explosion, "debuffid");
        if (buff != 0 && !HaveBuff(buff))
            GameLogic.SendBuff(this, GameLogic.Self, buff, 1, 0, []);
    }

    public void PlayElectricExplodeWaringEffect()
    {
        var effect = GameLogic.GetEntityDataArgs<int>(Explosion, "waringeffectid");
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

    /// <summary>A hit of the nether weakens the target and strengthens the hero.</summary>
    public void AddNetherArmorBuff()
    {
        if (m_EntityData is null)
            return;
        var debuff = GameLogic.GetEntityDataArgs<int>("SkillAlone1021026", "debuffid");
        if (debuff != 0)
            GameLogic.SendBuff(this, GameLogic.Self, debuff, 1, 0, []);
        var buff = GameLogic.GetEntityDataArgs<int>("SkillAlone1021027", "buffid");
        if (buff != 0)
            GameLogic.SendBuff(GameLogic.Self, GameLogic.Self, buff, 1, 0, []);
    }

    /// <summary>Kills it by its own hand, as another's hand would.</summary>
    public void KillSelf(bool showHpChange)
    {
        if (!this.Exists() || GetIsDead())
            return;
        var damage = -m_EntityData.CurrentHP;
        if (showHpChange)
            GameLogic.CreateHPChanger(null, this, new() { before_hit = damage, real_hit = damage, sourcetype = HitSourceType.eSkill });
        OnReduceHP(this, damage, null, false);
    }

    /// <summary>A bullet that ends later, but not later than the fighter.</summary>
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

    /// <summary>-1 slower than its kind, 1 faster, 0 neither.</summary>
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
