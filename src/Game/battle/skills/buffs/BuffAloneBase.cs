using Qel.Util;

namespace Game.Battle;

/// <summary>
/// A buff: it changes attributes of a fighter for a while, and hurts or heals at the start and then repeatedly, as its
/// row says. A class with the number of the row's script, such as <c>BuffAlone1005</c>, can change that through the hooks.
/// </summary>
[Family]
public partial class BuffAloneBase : Reversible
{
    private const int DizzyType = 1;

    private float startTime, endTime;
    private bool isEndless, isEnd, isStunDrawn, isStunned;
    private float[] args = [];

    protected Buff_alone buff_data { get; private set; } = null!;

    /// <summary>The fighter that has given the buff; null if there is none.</summary>
    protected EntityBase? m_Target { get; private set; }

    protected HitSourceType SourceType { get; private set; }

    /// <summary>How long the buff lasts, in milliseconds; 0 for ever.</summary>
    protected float BuffTotalTime { get; set; }

    public int BuffID => buff_data.BuffID;

    public int mSkillLevel { get; private set; } = 1;

    protected int mSkillType { get; private set; }

    /// <summary>How often the buff was given again when the fighter could have no more of it.</summary>
    public int mHitCount { get; set; }

    /// <summary>Whether something keeps the buff, so that it does not end with its time.</summary>
    public bool IsKept { get; set; }

    public bool IsInit { get; private set; }

    /// <summary>Whether the first effects are over. Some buffs use the arguments of their senders only from then on.</summary>
    protected bool IsStarted { get; private set; }

    /// <summary>
    /// Whether this object can be used again. True for frequent buffs whose class keeps nothing from one use to the next.
    /// </summary>
    protected virtual bool IsReusable => GetType() == typeof(BuffAloneBase);

    public void Init(EntityBase holder, in BattleStruct.BuffStruct data, Buff_alone row)
    {
        m_Entity = holder;
        buff_data = row;
        m_Target = data.entity.Exists() ? data.entity : null;
        mSkillLevel = data.mSkillLevel;
        mSkillType = data.mSkillType;
        args = data.args ?? [];
        SourceType = data.SourceType;
        isEnd = false;
        IsKept = false;
        GetIsExcuteAllDamage = false;
        IsStarted = false;
        isStunDrawn = false;
        isStunned = false;
        mHitCount = 0;
        reduceAttackValue = 0;
        BuffTotalTime = row.Time;
        if (row.AttrName is "InfirmityBuffTime" or "GodSpearBuffTime" or "SunBombBuffTime")
            BuffTotalTime += ExtraMilliseconds;
        OnInitData();
        isEndless = BuffTotalTime == 0;
        ResetBuffTime(force: true);
        IsInit = true;
        InitEffects();
        IsStarted = true;
        OnStart();
    }

    /// <summary>Begins the buff's time anew. A stun does not last longer by being given again.</summary>
    public void ResetBuffTime(bool force)
    {
        if (buff_data.BuffType == DizzyType && !force)
            return;
        OnResetBuffTime(force);
        startTime = Updater.AliveTime + Math.Max(0, buff_data.Delay_time);
        var isHalved = buff_data.Attribute == "Att_Ice" && m_Entity.Type == EntityType.Boss;
        endTime = startTime + BuffTotalTime / 1000 * (isHalved ? 0.5f : 1);
        foreach (var step in effects)
            step.hurtCount = 0;
    }

    public void OnUpdate(float delta)
    {
        if (Updater.AliveTime < startTime || isEnd)
            return;
        OnBuffUpdate(delta);
        RunSteps();
        isEnd = IsEnd();
    }

    public bool IsEnd() => !isEndless && !IsKept && Updater.AliveTime >= endTime;

    /// <summary>Ends the buff's time. It goes on only while something keeps it.</summary>
    public void EndTime() => endTime = Updater.AliveTime;

    public bool GetDizzy() => isStunDrawn;

    public bool GetBuffAttribute(string attribute) => buff_data.Attribute == attribute;

    /// <summary>Removes the buff and undoes its changes.</summary>
    public void Remove()
    {
        if (!IsInit)
            return;
        UndoAll();
        UndoAttributes();
        if (isStunned)
            Data.UpdateDizzy(-1);
        GameLogic.Self?.OnMonsterDizzy?.Invoke(m_Entity, BuffID, false);
        RemoveEffect();
        RemoveElement();
        EndSteps();
        OnRemove();
        IsInit = false;
        if (IsReusable)
            Singletons.Get<IdleBuffs>().Keep(buff_data.ScriptBuffID, this);
    }

    /// <summary>An argument of the sender; the first is often the part of the attack.</summary>
    protected float GetArgs(int index, float defaultValue = 0) => index < args.Length ? args[index] : defaultValue;

    /// <summary>A number that a skill of the hero shares with buffs.</summary>
    protected static float GetHeroValue(string skill, string key = "hitratio") => GameLogic.GetEntityDataArgs<float>(skill, key);

    /// <summary>Takes the fighter's speed away for as long as the buff lasts.</summary>
    protected void RemoveSpeed() => Hold(Data.HoldSpeed);

    // The hooks, in the order in which they are called
    protected virtual void OnInitData()
    {
    }

    /// <param name="force">True at the start of the buff, false when it is given again.</param>
    protected virtual void OnResetBuffTime(bool force)
    {
    }

    protected virtual void OnStart()
    {
    }

    /// <summary>Called when the buff has been added to the fighter.</summary>
    public virtual void OnBuffCreateComplete()
    {
    }

    protected virtual void OnBuffUpdate(float delta)
    {
    }

    public virtual void OnBodyChange()
    {
    }

    protected virtual void OnRemove()
    {
    }

    /// <summary>Starts all effects of the buff. A stun has to succeed; otherwise only the first effects come.</summary>
    private void InitEffects()
    {
        if (buff_data.BuffType == DizzyType)
        {
            isStunDrawn = GameLogic.Random(0, 100) < buff_data.DizzyChance;
            if (isStunDrawn)
                CreateEffect();
            isStunned = isStunDrawn && Data.GetCanDizzy();
            if (isStunned)
            {
                Data.UpdateDizzy(1);
                GameLogic.Self?.OnMonsterDizzy?.Invoke(m_Entity, BuffID, true);
            }
        }
        else
        {
            CreateEffect();
        }

        RunFirstSteps();
        if (buff_data.BuffType == DizzyType && !isStunned)
            return;
        ExecuteAttribute();
        ApplyAttributes();
        PrepareSteps();
    }

    /// <summary>How many milliseconds longer the buff lasts because of the giver's attributes.</summary>
    private float ExtraMilliseconds
    {
        get
        {
            if (m_Target?.m_EntityData.attribute is not { } giver)
                return 0;
            return buff_data.AttrName switch
            {
                "InfirmityBuffTime" => giver.InfirmityBuffTime.Value,
                "GodSpearBuffTime" => giver.GodSpearBuffTime.Value,
                "SunBombBuffTime" => giver.SunBombBuffTime.Value,
                "FireBuffTime" => giver.FireBuffTime.Value,
                "PoisonBuffTime" => giver.PoisonBuffTime.Value,
                _ => 0,
            };
        }
    }
}
