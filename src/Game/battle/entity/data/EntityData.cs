using Game.Save;

namespace Game.Battle;

/// <summary>What a fighter holds in battle: hit points and bullets, attributes, and what skills switch on and off.</summary>
public sealed partial class EntityData
{
    private const int UsualMaxLevel = 11;
    private const int DefenceMaxLevel = 20;

    /// <summary>A magazine of so many bullets never empties.</summary>
    internal const int EndlessMagazine = 100;

    /// <summary>Attributes hold percentages in ten-thousandths.</summary>
    private const int HundredPercent = EntityAttributeBase.HundredPercent;

    private const string RebornLabel = "EntityData_Update.RebornUpdate";

    private StaticAddData? standingBonus;

    /// <summary>The hero's health and full health when the battle was interrupted; 0 in a new battle.</summary>
    private long savedHP, savedMaxHP;

    private int speedHolds;

    /// <summary>The speed that the holds have taken away.</summary>
    private float heldSpeed;

    public int CharID { get; private set; }

    public EntityBase m_Entity { get; private set; } = null!;

    public EntityAttributeBase attribute { get; private set; } = null!;

    public long CurrentHP { get; set; }

    public long MaxHP { get; set; }

    public long CurrentBulletNum { get; set; }

    /// <summary>Counts the shots of a magazine that never empties.</summary>
    public long CurrentBulletNumMany { get; set; }

    public long MaxBulletNum { get; set; }

    /// <summary>The speed that the fighter began with.</summary>
    public float NormalMoveSpeed { get; private set; }

    /// <summary>The fighter's health bar, while it can be seen.</summary>
    private HpSlider? VisibleHealthBar => m_Entity.m_HPSlider is { } bar && bar.Exists() && bar.SceneObject.ActiveInHierarchy ? bar : null;

    /// <summary>Gives the fighter its attributes, full of health and bullets.</summary>
    public void Init(EntityBase entity, int charID)
    {
        m_Entity = entity;
        CharID = charID;
        InvincibleCount = 0;
        CurrentBulletNumMany = 0;
        InitAttribute();
        CurrentHP = MaxHP = attribute.HPValue.Value;
        CurrentBulletNum = MaxBulletNum = attribute.BulletValue.Value;
        MaxLevel = GameLogic.Hold.BattleData.GetMode() == GameMode.eMatchDefenceTime ? DefenceMaxLevel : UsualMaxLevel;
        NormalMoveSpeed = attribute.MoveSpeed.Value;
        entity.OnCrit += OnCritEvent;
        entity.OnMonsterDeadAction += OnMonsterDead;
        entity.Event_OnAttack += OnAttackCreate;
        entity.OnMoveEvent += OnMoveEvent;
        // A new fighter stands still.
        OnMoveEvent(moving: false);
    }

    public void InitAttribute()
    {
        if (m_Entity == GameLogic.Self)
            InitHeroAttribute();
        else
            attribute = new(m_Entity.m_Data!.CharID);
        attribute.OnHPUpdate = OnHPUpdate;
        attribute.OnBulletNumUpdate = OnBulletNumUpdate;
        attribute.OnExceptionUpdate = OnExceptionUpdate;
    }

    public void InitAfter()
    {
        attribute.Shield_ValueAction += UpdateShieldValueChange;
        Shield_CurrentHitValue = attribute.Shield.Value;
        UpdateShieldValue();
        InitAbsorbDamage();
        InitSuitAbsorbDamage();
    }

    public void DeInit()
    {
        m_Entity.OnCrit -= OnCritEvent;
        m_Entity.OnMonsterDeadAction -= OnMonsterDead;
        m_Entity.Event_OnAttack -= OnAttackCreate;
        m_Entity.OnMoveEvent -= OnMoveEvent;
        DeInitAbsorbDamage();
        DeInitSuitAbsorbDamage();
        EndRebornUpdate();
        IsExplode = false;
        IsInExplodeWaring = false;
        m_Entity.CacheElectricExplodeWaringEffect();
    }

    /// <summary>
    /// Gives the hero the health that he had when the battle was interrupted. Called after his skills have been given back, because some
    /// of them have raised it once more.
    /// </summary>
    public void RestoreHP()
    {
        if (savedMaxHP >= 1)
            ExcuteAttributes("HPMaxAbs", savedMaxHP - MaxHP);
        if (savedHP >= 1 && savedHP < CurrentHP)
            m_Entity.ChangeHPMust(entity: null, savedHP - CurrentHP);
    }

    public float GetHPPercent() => MaxHP == 0 ? 1 : (float)CurrentHP / MaxHP;

    /// <summary>The speed in world units a second. Attributes hold it in hundredths; one below 0 counts as a hundred of them.</summary>
    public float GetSpeed()
    {
        var speed = m_Entity.GetInSurfing() ? attribute.SurfMoveSpeed.Value : attribute.MoveSpeed.Value;
        return (speed < 0 ? 100 : speed) / 100f;
    }

    public void UpdateSpeed(float speed) => attribute?.UpdateSpeed(speed);

    /// <summary>Takes the fighter's speed away. It comes back when the last of such holds has ended.</summary>
    /// <param name="change">1 to begin a hold, -1 to end it.</param>
    public void HoldSpeed(int change)
    {
        var wasHeld = speedHolds > 0;
        speedHolds += change;
        var isHeld = speedHolds > 0;
        if (isHeld == wasHeld)
            return;
        var speedChange = isHeld ? -attribute.MoveSpeed.ValueCount : heldSpeed;
        heldSpeed -= speedChange;
        UpdateSpeed(speedChange);
    }

    /// <summary>Called when the fighter's new body is faster or slower. While the fighter is held, that does not show.</summary>
    public void ChangeBodySpeed(float change)
    {
        if (speedHolds > 0)
            heldSpeed += change;
        else
            UpdateSpeed(change);
    }

    public bool IsMooveSpeedSlowDown() => NormalMoveSpeed > attribute.MoveSpeed.Value;

    public void BulletNumFill() => ChangeBulletNum(m_Entity, MaxBulletNum);

    /// <summary>
    /// Changes the number of bullets in the magazine; returns by how much. A magazine of a hundred or more never empties.
    /// </summary>
    public long ChangeBulletNum(EntityBase? entity, long change)
    {
        if (MaxBulletNum >= EndlessMagazine)
        {
            CurrentBulletNumMany++;
            return change;
        }

        CurrentBulletNum += change;
        if (CurrentBulletNum > MaxBulletNum)
            CurrentBulletNum = MaxBulletNum;
        else if (CurrentBulletNum < 0)
        {
            change -= CurrentBulletNum;
            CurrentBulletNum = 0;
        }

        if (CurrentBulletNum == 0)
            m_Entity.OnBulletNone?.Invoke();
        if (VisibleHealthBar is { } bar)
            bar.UpdateBulletNum();
        m_Entity.OnChangeBulletNumAction?.Invoke(CurrentBulletNum, MaxBulletNum, change);
        return change;
    }

    /// <summary>Gives the hero what the player brings, and what an interrupted battle left.</summary>
    private void InitHeroAttribute()
    {
        attribute = new() { IsSelf = true };
        GameLogic.SelfAttribute.attribute.IsSelf = true;
        var run = LocalSave.Instance.BattleIn;
        var baseHP = run?.maxhpInit ?? 0;
        savedHP = run?.hp ?? 0;
        savedMaxHP = m_Entity.IsOnLineEntity ? 0 : run?.maxhp ?? 0;
        GameLogic.SelfAttribute.AttributeTo(attribute, baseHP);
        // What equipment adds to healing counts for all of a heal, and not for its flat part alone.
        var playerAttributes = GameLogic.SelfAttribute.attribute;
        attribute.HPAdd.InitValueCount(playerAttributes.HPAdd.Value);
        attribute.HPAddPercent.InitValuePercent(playerAttributes.HPAddPercent.ValueLong);
        if (baseHP >= 1)
            attribute.HPValue.UpdateValuePercent((savedMaxHP - baseHP) * HundredPercent / baseHP);
        GameLogic.SelfAttribute.Attribute2LevelUp(this);
    }

    /// <summary>
    /// Makes several changes that count as one: the fighter gains or loses only as much health as its most health differs in the end.
    /// </summary>
    public void ChangeAtOnce(Action changes)
    {
        var oldMax = MaxHP;
        attribute.OnHPUpdate = null;
        try
        {
            changes();
        }
        finally
        {
            attribute.OnHPUpdate = OnHPUpdate;
        }

        if (attribute.HPValue.Value != oldMax)
            OnHPUpdate(oldMax, keepsHP: false);
    }

    private void OnHPUpdate(long oldMax, bool keepsHP)
    {
        MaxHP = Math.Max(1, attribute.HPValue.Value);
        // A fallen fighter loses his skills. Those that had lowered his full health must not revive him by that.
        var isFallen = CurrentHP < 1 && oldMax > 0;
        if (MaxHP > oldMax && !keepsHP && !isFallen)
            CurrentHP += MaxHP - oldMax;
        else if (CurrentHP > MaxHP)
            CurrentHP = MaxHP;
        if (oldMax != MaxHP)
            m_Entity.OnMaxHpUpdate?.Invoke(oldMax, MaxHP);
        if (m_Entity == GameLogic.Self && LocalSave.Instance.BattleIn is { } run)
        {
            run.maxhpInit = attribute.HPValue.ValueCount;
            run.maxhp = MaxHP;
            run.UpdateHP(CurrentHP);
            run.Refresh();
        }

        if (m_Entity.IsTreasure && GameLogic.Release.Mode?.RoomGenerate?.IsEnterTreasure == true)
            LocalSave.Instance.BattleIn?.AddTreasureMonsterMaxhp(MaxHP);
    }

    private void OnBulletNumUpdate(long oldMax)
    {
        MaxBulletNum = Math.Max(1, attribute.BulletValue.Value);
        if (MaxBulletNum > oldMax)
            CurrentBulletNum += MaxBulletNum - oldMax;
        else if (CurrentBulletNum > MaxBulletNum)
            CurrentBulletNum = MaxBulletNum;
        m_Entity.OnMaxBulletUpdate?.Invoke(oldMax, MaxBulletNum);
        m_Entity.OnChangeBulletNumAction?.Invoke(CurrentBulletNum, MaxBulletNum, 0);
    }

    private void OnExceptionUpdate() => m_Entity.UpdateException();

    /// <summary>Some skills reduce the damage that a fighter takes while it stands still.</summary>
    private void OnMoveEvent(bool moving)
    {
        var value = attribute.StaticReducePercent.ValuePercent;
        standingBonus ??= new("DamageResist%", value);
        standingBonus.Update(m_Entity, moving, value);
    }

    /// <summary>What a skill has kept in the hero's shared values.</summary>
    private static T? HeroArgs<T>(string className, string key) => GameLogic.GetEntityDataArgs<T>(className, key);
}
