using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// Turns the attacks of a fighter into bullets. The number of a weapon names its class; most classes are a pattern of
/// angles and pauses (<see cref="FanWeapon"/>, <see cref="BurstWeapon"/>). A monster gets a weapon for each attack, the hero
/// keeps one. Weapons are used again, so a class has to set its fields in <see cref="OnInstall"/>.
/// </summary>
[Family]
public partial class WeaponBase
{
    /// <summary>
    /// Called by the fighter's clips: at the start and end of preparing an attack, at the start and end of what follows, and on
    /// an interruption.
    /// </summary>
    public Action? OnAttackStartStartAction, OnAttackStartEndAction, OnAttackEndStartAction, OnAttackEndEndAction, OnAttackInterruptAction;

    /// <summary>Called when a bullet has ended, for weapons that wait for that.</summary>
    protected Action? OnBulletCache { get; set; }

    /// <summary>Called when the attack is over, so that the AI of a monster can go on.</summary>
    public Action? Event_EntityAttack_AttackEnd;

    private readonly List<Action<float>> frameActions = [];
    private readonly Action<bool> onDizzy;
    private readonly Action onAttackEnd;
    private bool isInstalled, isHeld, isClipOver;
    private int lentSkillID;

    public WeaponBase()
    {
        onDizzy = OnDizzy;
        onAttackEnd = OnAttackEnd;
    }

    /// <summary>The row of the weapon; without one it fires nothing.</summary>
    public Weapon_weapon? m_Data { get; private set; }

    protected EntityBase m_Entity { get; private set; } = null!;

    /// <summary>The bullet that the weapon fires. It is that of the row, unless a class sets another one in <see cref="OnInit"/>.</summary>
    public int BulletID { get; protected set; }

    protected EntityBase? Target { get; private set; }

    /// <summary>Steps of an attack, which run in battle time and end with the weapon.</summary>
    protected ActionBasic action { get; } = new();

    /// <summary>Delayed calls and gradual changes, which end with the weapon.</summary>
    protected SequencePool mSeqPool { get; } = new();

    /// <summary>Effects of the weapon; they end with it.</summary>
    protected ShownEffects ShownEffects => field ??= new(mSeqPool);

    /// <summary>Whether a stun takes the weapon away. It has to be set before the weapon is installed.</summary>
    protected bool bDizzyRemove { get; set; }

    /// <summary>False while the attack goes on after the fighter's clip.</summary>
    public bool bAttackEndActionEnd
    {
        get;
        set
        {
            var hasEnded = value && !field;
            field = value;
            if (hasEnded)
                Event2EntityAttack();
        }
    } = true;

    /// <summary>
    /// The directions of its shots, in degrees from where its fighter looks. Enemies show them beforehand; a weapon that marks the places
    /// where it strikes has none.
    /// </summary>
    public virtual ReadOnlySpan<float> Aims => [0];

    /// <summary>By how much <see cref="Aims"/> are turned as a whole.</summary>
    public virtual float AimTurn => 0;

    /// <summary>Whether several shots fly close behind each other in each of these directions.</summary>
    public virtual bool ShootsRows => false;

    /// <summary>For shots that fly straight ahead side by side: how far to the right of the muzzle each begins, in its units.</summary>
    public virtual ReadOnlySpan<float> RowOffsets => [];

    /// <summary>The shots that come out of the walls of the room in place of its fighter's hand. They are shown there beforehand.</summary>
    public virtual ReadOnlySpan<WallShot> WallShots => [];

    /// <summary>Whether a burst is still under way. Who takes up a weapon for the next attack now would lose the rest of it.</summary>
    public virtual bool HasShotsLeft => false;

    public void Init(EntityBase entity, [IdOf("Weapon_weapon")] int weaponID)
    {
        m_Entity = entity;
        if (m_Data is null)
            FindHandModel(weaponID);
        m_Data = LocalModelManager.Instance.Weapon_weapon.GetBeanById(weaponID);
        if (m_Data is null)
            Debug.LogErrorOnce($"weapon_id,not find :{weaponID}");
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
        if (!isInstalled)
            return;
        isInstalled = false;
        if (HasShotsLeft && m_Entity.Exists())
            m_Entity.m_Body?.Aims.Hide();
        action.DeInit();
        if (isHeld && m_Entity.Exists())
        {
            m_Entity.WeaponStopGet();
            m_Entity.OnDizzy -= onDizzy;
            RestoreClips();
        }

        if (isHeld)
            OnUnInstall();
        ShownEffects.Clear();
        if (lentSkillID != 0)
            m_Entity.RemoveSkill(lentSkillID);
        lentSkillID = 0;
        foreach (var frameAction in frameActions)
            Updater.RemoveUpdate(nameof(WeaponBase), frameAction);
        frameActions.Clear();
        OnAttackStartStartAction = null;
        OnAttackStartEndAction = null;
        OnAttackEndStartAction = null;
        OnAttackEndEndAction = null;
        OnAttackInterruptAction = null;
        OnBulletCache = null;
    }

    /// <summary>Fires, unless the fighter is afraid.</summary>
    public void Attack()
    {
        if (isInstalled && m_Data is not null && !IsFear())
            OnStartAttack();
    }

    public void SetTarget(EntityBase? entity) => Target = entity;

    /// <summary>Called when the attack stick is pressed.</summary>
    public virtual void AttackJoyTouchDown()
    {
    }

    public virtual void AttackJoyTouchUp()
    {
    }

    /// <summary>Reports that the attack is over, unless the fighter's clip still plays.</summary>
    public void Event2EntityAttack()
    {
        if (isClipOver)
            Event_EntityAttack_AttackEnd?.Invoke();
    }

    /// <summary>Whether the fighter is afraid. For weapons the hero never is.</summary>
    public bool IsFear() => m_Entity.Exists() && m_Entity != GameLogic.Self && m_Entity.m_EntityData.GetIsFear();

    /// <summary>Called when the weapon has its row, before the fighter holds it.</summary>
    protected virtual void OnInit()
    {
    }

    /// <summary>
    /// Called when the fighter holds the weapon. Its actions, <see cref="EachFrame"/>
    /// and <see cref="LendSkill"/> are undone with the weapon.
    /// </summary>
    protected virtual void OnInstall()
    {
    }

    protected virtual void OnUnInstall()
    {
    }

    /// <summary>Called when a stun is about to take the weapon away.</summary>
    protected virtual void OnDizzyUnInstall()
    {
    }

    /// <summary>Calls an action in each frame of the battle.</summary>
    protected void EachFrame(Action<float> call)
    {
        frameActions.Add(call);
        Updater.AddUpdate(nameof(WeaponBase), call);
    }

    /// <summary>Gives the fighter a skill for as long as it holds the weapon.</summary>
    protected void LendSkill([IdOf("Skill_skill")] int skillID)
    {
        lentSkillID = skillID;
        m_Entity.AddSkill(skillID);
    }

    protected void PlaySound([IdOf("Sound_sound")] int sound)
    {
        if (sound > 0)
            SoundManager.Instance?.PlayAtPos(sound, m_Entity.position);
    }

    private void Install()
    {
        if (isInstalled || !m_Entity.Exists())
            return;
        isInstalled = true;
        action.Init(ignoreTimeScale: false);
        isHeld = !IsFear();
        if (!isHeld)
            return;
        m_Entity.WeaponHandUpdate();
        SetWeaponClips();
        BendWithFighter();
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

    private void OnDizzy(bool isDizzy)
    {
        OnDizzyUnInstall();
        UnInstall();
    }
}
