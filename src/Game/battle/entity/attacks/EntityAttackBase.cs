using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// One attack of a monster, made by name: "EntityAttack" and the number of the weapon that it takes up. It holds the attack stick
/// as a player would.
/// </summary>
[Family]
public abstract partial class EntityAttackBase
{
    private const string Label = nameof(EntityAttackBase);

    /// <summary>The stick of a pet is held at no heading below this one, in degrees.</summary>
    private const float MinPetAngle = 22;

    private readonly Action<float> tick;
    private readonly Action onAttackActionEnd;

    private bool isTicking;
    private bool listensToWeapon;
    private bool isEnd = true;

    protected JoyData m_AttackData = new() { name = ConstString.AttackJoy };

    protected JoyData m_MoveData = new() { name = ConstString.MoveJoy };

    protected EntityAttackBase()
    {
        tick = Tick;
        onAttackActionEnd = OnAttackActionEnd;
    }

    [IdOf("Weapon_weapon")] public int AttackID { get; private set; }

    protected EntityBase m_Entity { get; private set; } = null!;

    /// <summary>Whether the attack aims at the target, and not where the fighter looks.</summary>
    protected bool bRotate { get; private set; } = true;

    /// <summary>Called at the end, to undo what the attack has begun.</summary>
    protected Action? OnUnInstall { get; set; }

    public void Init(EntityBase entity, [IdOf("Weapon_weapon")] int attackID)
    {
        m_Entity = entity;
        AttackID = attackID;
        OnEnable();
        OnInit();
        if (!m_Entity.Exists() || listensToWeapon)
            return;
        listensToWeapon = true;
        if (m_Entity.m_Weapon is { } weapon)
            weapon.Event_EntityAttack_AttackEnd += onAttackActionEnd;
    }

    public void SetRotate(bool value) => bRotate = value;

    public void SetIsEnd(bool value) => isEnd = value;

    /// <summary>Whether the attack has ended: the script of the monster waits for that.</summary>
    public bool GetIsEnd() => isEnd;

    /// <summary>Ends the attack, however far it is.</summary>
    public void UnInstall()
    {
        UnregistAttackEnd();
        OnDisable();
        OnUnInstall?.Invoke();
    }

    /// <summary>Points the stick at the target.</summary>
    public void UpdateAttackAngle()
    {
        if (!m_Entity.Exists() || m_Entity.m_HatredTarget is not { } target)
            return;
        var toTarget = (target.position - m_Entity.position) with { Y = 0 };
        m_AttackData.direction = toTarget.Length() > 0.00001f ? Vector3.Normalize(toTarget) : Vector3.Zero;
        m_AttackData.angle = Utils.getAngle(m_AttackData.direction);
        if (m_Entity.IsBaby)
            m_AttackData.angle = Math.Max(MinPetAngle, m_AttackData.angle);
    }

    public void OnAttackActionEnd() => UnregistAttackEnd();

    public void AttackNotGo() => UnregistAttackEnd();

    public void UnregistAttackEnd()
    {
        if (listensToWeapon && m_Entity.Exists() && m_Entity.m_Weapon is { } weapon)
            weapon.Event_EntityAttack_AttackEnd -= onAttackActionEnd;
        listensToWeapon = false;
    }

    public void OnEnable()
    {
        if (!isTicking)
            Updater.AddUpdate(Label, tick);
        isTicking = true;
    }

    public virtual void OnDisable()
    {
        if (isTicking)
            Updater.RemoveUpdate(Label, tick);
        isTicking = false;
    }

    /// <summary>Takes up the weapon and begins the attack.</summary>
    protected abstract void OnInit();

    protected virtual void UpdateProcess(float delta)
    {
    }

    /// <summary>Presses the attack stick, and gives the weapon its target.</summary>
    protected void Press()
    {
        m_Entity.m_AttackCtrl?.OnMoveStart(m_AttackData, isServer: false);
        m_Entity.m_Weapon?.SetTarget(m_Entity.m_HatredTarget);
    }

    protected void Release() => m_Entity.m_AttackCtrl?.OnMoveEnd(m_AttackData, isServer: false);

    /// <summary>Gives the attack its turn, or ends it when its fighter is gone.</summary>
    private void Tick(float delta)
    {
        if (m_Entity.Exists() && m_Entity.IsInit)
            UpdateProcess(delta);
        else
            UnInstall();
    }
}
