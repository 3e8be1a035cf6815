using Qel.Util;

namespace Game.Battle;

/// <summary>
/// One of two bosses that fight together. Each has a skill of its own; now and then both drop what they do and use a joint skill.
/// The one whose turn comes first begins, and the other joins in. They agree on it by numbers of <see cref="FightState"/>:
/// <list type="bullet">
/// <item><c>IceFirFitSkillID</c>: the joint skill that is due. Only the twin of ice sets it, by the time of the fight.</item>
/// <item><c>IceFitSkillTime</c>, <c>FireFitSkillTime</c>: for how long each is still busy. Each counts down its own.</item>
/// <item><c>CanUseFireFitSkill</c>: 1 when one of them has begun the joint skill, until the other has joined in.</item>
/// </list>
/// </summary>
/// <param name="element">Ice or fire, for the log.</param>
/// <param name="pauseSeconds">Seconds between two uses of its own skill.</param>
/// <param name="skills">
/// Its own skill, then the joint ones. Each has one of the further weapons of the boss's row, the weapon to take if the row names none
/// there, and the seconds for which the boss is busy.
/// </param>
public abstract class Twin(string element, float pauseSeconds, params (int WeaponIndex, int Weapon, float BusySeconds)[] skills)
    : TimedBoss(Skill(0, firstSeconds: 0, repeatSeconds: pauseSeconds))
{
    protected const int None = -1;

    private int usedSkill = None;

    /// <summary>Whether a joint skill begins now.</summary>
    private bool isJointSkillDue;

    /// <summary>For how many seconds it is still busy with its skill.</summary>
    protected abstract float BusySecondsLeft { get; set; }

    protected override void OnInitOnce()
    {
        base.OnInitOnce();
        m_Entity.OnDizzy += OnDizzy;
        GameLogic.Self?.ShowSkillIcon(ClassID);
    }

    protected override void OnAIDeInit()
    {
        m_Entity.OnDizzy -= OnDizzy;
        GameLogic.Self?.HideSkillIcon(ClassID);
        BusySecondsLeft = 0;
    }

    protected override void OnTick()
    {
        var areBothFree = GameLogic.IceFitSkillTime <= 0 && GameLogic.FireFitSkillTime <= 0;
        var hasTwinBegun = GameLogic.CanUseFireFitSkill >= 1;
        isJointSkillDue = GameLogic.IceFirFitSkillID != None && (areBothFree || hasTwinBegun);
        if (!isJointSkillDue)
            return;
        // Whoever begins leaves a 1 for its twin, which takes it back when it joins in.
        GameLogic.CanUseFireFitSkill = hasTwinBegun ? GameLogic.CanUseFireFitSkill - 1 : 1;
        ActionClear();
    }

    protected override void OnUpdate(float delta)
    {
        base.OnUpdate(delta);
        if (BusySecondsLeft > 0)
            BusySecondsLeft -= delta;
    }

    protected override bool Choose()
    {
        usedSkill = None;
        if (!isJointSkillDue)
            return base.Choose();
        OnJointSkill(GameLogic.IceFirFitSkillID);
        return Use(GameLogic.IceFirFitSkillID);
    }

    /// <summary>While a joint skill is due, it begins nothing that would take longer than what the twin of fire still does.</summary>
    protected override bool UseSkill(int id) =>
        (GameLogic.IceFirFitSkillID == None || GetSkillReleaseTime(id) <= GameLogic.FireFitSkillTime) && Use(id);

    /// <summary>Called to use a skill together with its twin.</summary>
    protected virtual void OnJointSkill(int id)
    {
    }

    protected float GetSkillReleaseTime(int id) => id >= 0 && id < skills.Length ? skills[id].BusySeconds : 0;

    protected virtual bool Use(int id)
    {
        var (weaponIndex, defaultWeapon, busySeconds) = skills[id];
        if (id > 0)
            Debug.Log($"{element}之子释放了合体技能{id}  {Updater.AliveTime}");
        Add(Say.Attack(Say.Weapon(weaponIndex, defaultWeapon)));
        BusySecondsLeft = busySeconds;
        usedSkill = id;
        return true;
    }

    /// <summary>A stun ends what it was doing, but not its own skill.</summary>
    private void OnDizzy(bool isDizzy)
    {
        if (isDizzy && usedSkill != 0)
            ActionClear();
    }
}

/// <summary>The twin of ice decides when both use a joint skill.</summary>
public sealed class AI5113() : Twin("冰", pauseSeconds: 3, (0, 6312, 1), (1, 6313, 1), (2, 6314, 5))
{
    private const int FireTwin = 5114;
    private const float JointPauseSeconds = 60;

    /// <summary>When each of the two joint skills is due, in seconds of the fight.</summary>
    private readonly float[] dueTimes = [30, 60];

    private EntityBase? twin;

    protected override float BusySecondsLeft
    {
        get => GameLogic.IceFitSkillTime;
        set => GameLogic.IceFitSkillTime = value;
    }

    protected override void OnAIDeInit()
    {
        base.OnAIDeInit();
        // The twin of fire must not wait for a joint skill any more.
        GameLogic.IceFirFitSkillID = None;
        GameLogic.CanUseFireFitSkill = 0;
    }

    protected override void OnTick()
    {
        twin ??= GameLogic.Release.Entity.m_EntityList.Find(static entity =>
            entity.IsAlive() && entity.GetCurCharID() == FireTwin);
        var isTwinAlive = twin.IsAlive();
        // The joint skills have the numbers 1 and 2, in the order of their times; 0 when none is due.
        var dueSkill = isTwinAlive ? Array.FindIndex(dueTimes, time => CountTime >= time) + 1 : 0;
        if (dueSkill == 0)
            GameLogic.IceFirFitSkillID = None;
        else if (GameLogic.IceFirFitSkillID == None)
            GameLogic.IceFirFitSkillID = dueSkill;
        base.OnTick();
    }

    protected override void OnJointSkill(int id) => dueTimes[id - 1] += JointPauseSeconds;

    protected override bool Use(int id)
    {
        base.Use(id);
        if (id == 0)
            Add(Say.Wait(1000));
        return true;
    }
}

/// <summary>The twin of fire uses a joint skill when the twin of ice decides on it.</summary>
public sealed class AI5114() : Twin("火", pauseSeconds: 9, (0, 6315, 7), (2, 6317, 5), (1, 6316, 1))
{
    protected override bool CanChoose => !m_Entity.m_EntityData.IsDizzy();

    protected override float BusySecondsLeft
    {
        get => GameLogic.FireFitSkillTime;
        set => GameLogic.FireFitSkillTime = value;
    }
}
