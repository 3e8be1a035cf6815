using Qel.Util;

namespace Game.Battle;

/// <summary>
/// Something that acts on a fighter for a time: it changes attributes, hurts or heals at the start and then again and again, as its
/// row says. A class named after the row's script, such as <c>BuffAlone1005</c>, changes that through the hooks.
/// </summary>
[Family]
public partial class BuffAloneBase : Reversible
{
    private const int Dizzy = 1;

    private float startTime, endTime;
    private bool isForever, isEnd, dizzyTrue, canDizzy;
    private float[] args = [];

    protected Buff_alone buff_data { get; private set; } = null!;

    /// <summary>The fighter that gave it, as long as that is there.</summary>
    protected EntityBase? m_Target { get; private set; }

    protected HitSourceType SourceType { get; private set; }

    /// <summary>How long it lasts, in milliseconds; 0 for ever.</summary>
    protected float BuffTotalTime { get; set; }

    public int BuffID => buff_data.BuffID;

    public int mSkillLevel { get; private set; } = 1;

    protected int mSkillType { get; private set; }

    /// <summary>How often it was given to a fighter that could hold no more of it.</summary>
    public int mHitCount { get; set; }

    /// <summary>Somebody keeps it, so it does not end with its time.</summary>
    public bool IsKept { get; set; }

    public bool IsInit { get; private set; }

    /// <summary>Whether its first effects are over. What some buffs are told by their senders counts only from then on.</summary>
    protected bool IsStarted { get; private set; }

    /// <summary>Whether nothing is left in it of one use that the next one would find. Set by those that come often.</summary>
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
        dizzyTrue = false;
        canDizzy = false;
        mHitCount = 0;
        reduceAttackValue = 0;
        BuffTotalTime = row.Time;
        if (row.AttrName is "InfirmityBuffTime" or "GodSpearBuffTime" or "SunBombBuffTime")
            BuffTotalTime += LongerBy;
        OnInitData();
        isForever = BuffTotalTime == 0;
        ResetBuffTime(true);
        IsInit = true;
        InitEffects();
        IsStarted = true;
        OnStart();
    }

    /// <summary>Begins its time anew. Who is dizzy does not stay so by being made dizzy again.</summary>
    public void ResetBuffTime(bool force)
    {
        if (buff_data.BuffType == Dizzy && !force)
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

    public bool IsEnd() => !isForever && !IsKept && Updater.AliveTime >= endTime;

    /// <summary>The time for which it was given is over; it goes on while somebody keeps it.</summary>
    public void EndTime() => endTime = Updater.AliveTime;

    public bool GetDizzy() => dizzyTrue;

    public bool GetBuffAttribute(string attribute) => buff_data.Attribute == attribute;

    /// <summary>Takes back all that it did.</summary>
    public void Remove()
    {
        if (!IsInit)
            return;
        Settle();
        TakeBackAttributes();
        if (canDizzy)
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

    /// <summary>What the sender says about it; often how hard it hits.</summary>
    protected float GetArgs(int idx, float otherwise = 0) => idx < args.Length ? args[idx] : otherwise;

    /// <summary>What a skill of the hero has left there for the buffs.</summary>
    protected static float Hero(string skill, string key = "hitratio") => GameLogic.GetEntityDataArgs<float>(skill, key);

    /// <summary>Its legs have no speed for as long as it lasts.</summary>
    protected void TakeSpeed()
    {
        var speed = Data.NormalMoveSpeed;
        Hold(sign => Data.UpdateSpeed(-sign * speed));
    }

    // The hooks, in the order in which they are called
    protected virtual void OnInitData()
    {
    }

    /// <param name="force">At the start, and not because it was given again.</param>
    protected virtual void OnResetBuffTime(bool force)
    {
    }

    protected virtual void OnStart()
    {
    }

    /// <summary>Called when the fighter has it.</summary>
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

    /// <summary>A stun must first succeed; one that does not only has its first effect.</summary>
    private void InitEffects()
    {
        if (buff_data.BuffType == Dizzy)
        {
            dizzyTrue = GameLogic.Random(0, 100) < buff_data.DizzyChance;
            if (dizzyTrue)
                CreateEffect();
            canDizzy = dizzyTrue && Data.GetCanDizzy();
            if (canDizzy)
            {
                Data.UpdateDizzy(1);
                GameLogic.Self?.OnMonsterDizzy?.Invoke(m_Entity, BuffID, true);
            }
        }
        else
        {
            CreateEffect();
        }

        ExecuteFirstEffects();
        if (buff_data.BuffType == Dizzy && !canDizzy)
            return;
        ExecuteAttribute();
        ExecuteAttributes();
        ExecuteEffects();
    }

    /// <summary>The giver may have skills that make buffs of this kind last longer.</summary>
    private float LongerBy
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
