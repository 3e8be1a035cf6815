using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// Turns each attack of a fighter into bullets. The table names its class by the weapon's number; most classes are a pattern of
/// angles and pauses (<see cref="FanWeapon"/>, <see cref="BurstWeapon"/>). A monster takes up a weapon for each attack, the hero
/// keeps one. Weapons are used again: <see cref="OnInstall"/> sets what a class keeps.
/// </summary>
[Family]
public partial class WeaponBase
{
    /// <summary>What the fighter's clips tell the weapon: it draws, it has fired, it fires, it is done, it was interrupted.</summary>
    public Action? OnAttackStartStartAction, OnAttackStartEndAction, OnAttackEndStartAction, OnAttackEndEndAction, OnAttackInterruptAction;

    /// <summary>For the bullets of weapons that wait for them.</summary>
    protected Action? OnBulletCache { get; set; }

    /// <summary>The attack is over, and the monster may think of something else.</summary>
    public Action? Event_EntityAttack_AttackEnd;

    private readonly List<Action<float>> frames = [];
    private readonly Action<bool> onDizzy;
    private readonly Action onAttackEnd;
    private bool isInit, isHeld, isClipOver;
    private int lentSkill;

    public WeaponBase()
    {
        onDizzy = OnDizzy;
        onAttackEnd = OnAttackEnd;
    }

    /// <summary>Its row; without one it fires nothing.</summary>
    public Weapon_weapon? m_Data { get; private set; }

    protected EntityBase m_Entity { get; private set; } = null!;

    /// <summary>What it fires: the row says it, unless a class sets another one in <see cref="OnInit"/>.</summary>
    protected int BulletID { get; set; }

    protected EntityBase? Target { get; private set; }

    /// <summary>Steps in battle time; they end with the weapon.</summary>
    protected ActionBasic action { get; } = new();

    /// <summary>Changes in time; they end with the weapon.</summary>
    protected SequencePool mSeqPool { get; } = new();

    /// <summary>Its marks and glows; they end with the weapon.</summary>
    protected ShownEffects Shown => field ??= new(mSeqPool);

    /// <summary>A stun takes the weapon away; set until it is in the hand.</summary>
    protected bool bDizzyRemove { get; set; }

    /// <summary>Off while the weapon is still busy after the fighter's clip is over.</summary>
    public bool bAttackEndActionEnd
    {
        get;
        set
        {
            var done = value && !field;
            field = value;
            if (done)
                Event2EntityAttack();
        }
    } = true;

    public void Init(EntityBase entity, [IdOf("Weapon_weapon")] int weaponid)
    {
        m_Entity = entity;
        if (m_Data is null)
            FindHandModel(weaponid);
        m_Data = LocalModelManager.Instance.Weapon_weapon.GetBeanById(weaponid);
        if (m_Data is null)
            Debug.LogErrorOnce($"weapon_id,not find :{weaponid}");
        BulletID = m_Data?.BulletID ?? 0;
        CreateBulletNum = 0;
        Target = null;
        Event_EntityAttack_AttackEnd = null;
        isClipOver = false;
        bAttackEndActionEnd = true;
        OnInit();
        Install();
    }

    public void UnInstall()
    {
        mSeqPool.Clear();
        if (!isInit)
            return;
        isInit = false;
        action.DeInit();
        if (isHeld && m_Entity.Exists())
        {
            m_Entity.WeaponStopGet();
            m_Entity.OnDizzy -= onDizzy;
            TakeBackClips();
        }

        if (isHeld)
            OnUnInstall();
        Shown.Clear();
        if (lentSkill != 0)
            m_Entity.RemoveSkill(lentSkill);
        lentSkill = 0;
        foreach (var frame in frames)
            Updater.RemoveUpdate(nameof(WeaponBase), frame);
        frames.Clear();
        OnAttackStartStartAction = null;
        OnAttackStartEndAction = null;
        OnAttackEndStartAction = null;
        OnAttackEndEndAction = null;
        OnAttackInterruptAction = null;
        OnBulletCache = null;
    }

    /// <summary>Fires, unless its fighter is afraid.</summary>
    public void Attack()
    {
        if (isInit && m_Data is not null && !IsFear())
            OnStartAttack();
    }

    public void SetTarget(EntityBase? entity) => Target = entity;

    /// <summary>The attack stick is pressed.</summary>
    public virtual void AttackJoyTouchDown()
    {
    }

    public virtual void AttackJoyTouchUp()
    {
    }

    public void Event2EntityAttack()
    {
        if (isClipOver)
            Event_EntityAttack_AttackEnd?.Invoke();
    }

    /// <summary>The hero is never afraid.</summary>
    public bool IsFear() => m_Entity.Exists() && m_Entity != GameLogic.Self && m_Entity.m_EntityData.GetIsFear();

    /// <summary>Called when it has its row, and not yet its place in the fighter's hand.</summary>
    protected virtual void OnInit()
    {
    }

    /// <summary>
    /// The fighter holds it. What is set here in the hooks, by <see cref="EachFrame"/> and <see cref="LendSkill"/>, ends with the weapon.
    /// </summary>
    protected virtual void OnInstall()
    {
    }

    protected virtual void OnUnInstall()
    {
    }

    /// <summary>A stun is about to take it away.</summary>
    protected virtual void OnDizzyUnInstall()
    {
    }

    /// <summary>Calls in each frame of battle.</summary>
    protected void EachFrame(Action<float> call)
    {
        frames.Add(call);
        Updater.AddUpdate(nameof(WeaponBase), call);
    }

    /// <summary>Gives the fighter a skill for as long as it holds the weapon.</summary>
    protected void LendSkill([IdOf("Skill_skill")] int skill)
    {
        lentSkill = skill;
        m_Entity.AddSkill(skill);
    }

    protected void PlaySound([IdOf("Sound_sound")] int sound)
    {
        if (sound > 0)
            SoundManager.Instance?.PlayAtPos(sound, m_Entity.position);
    }

    private void Install()
    {
        if (isInit || !m_Entity.Exists())
            return;
        isInit = true;
        action.Init(false);
        isHeld = !IsFear();
        if (!isHeld)
            return;
        m_Entity.WeaponHandUpdate();
        GiveClips();
        OnAttackEndEndAction += onAttackEnd;
        OnInstall();
        if (bDizzyRemove)
            m_Entity.OnDizzy += onDizzy;
    }

    private void OnAttackEnd()
    {
        isClipOver = true;
        if (bAttackEndActionEnd)
            Event2EntityAttack();
    }

    private void OnDizzy(bool value)
    {
        OnDizzyUnInstall();
        UnInstall();
    }
}
