using System.Numerics;
using Game.Save;
using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>Turns a fighter to where it aims, as fast as it can, and hands presses of the attack stick on to its weapon.</summary>
public class AttackControl
{
    private const int ReloadSound = 103002801;

    private AttackCtrl_Bomberman? bomberman;
    private float bodyAngle;
    private StickListener? stick;
    private bool canAttack;

    /// <summary>The stick as a player would hold it to aim where the fighter aims.</summary>
    protected JoyData m_JoyData = new() { name = ConstString.AttackJoy };

    /// <summary>The fighter, of whatever kind.</summary>
    public EntityBase m_EntityHero { get; private set; } = null!;

    /// <summary>The heading to which the fighter turns.</summary>
    public float RotateAngle { get; private set; } = 270;

    public Vector3 Direction { get; private set; } = new(0, 0, -1);

    public bool CanRotate { get; set; } = true;

    /// <summary>Whether the hero is reloading.</summary>
    public bool ReLoadBullet { get; set; }

    public void Init(EntityBase entity) => m_EntityHero = entity;

    public void InitData() => CanRotate = true;

    public void Start()
    {
        RegisterJoyEvent();
        if (GameLogic.Hold.BattleData.Challenge_BombermanEnable())
        {
            bomberman = new();
            bomberman.Init(m_EntityHero);
        }

        OnStart();
    }

    public void DeInit()
    {
        RemoveJoyEvent();
        OnDestroys();
    }

    public void RegisterJoyEvent()
    {
        if (!m_EntityHero.IsSelf)
            return;
        stick ??= new(OnMoveStart, OnMoving, OnMoveEnd);
        stick.Listen();
    }

    public void RemoveJoyEvent() => stick?.Stop();

    /// <summary>Whether the fighter may attack. All fighters of the player share one switch.</summary>
    public bool CanAttack() => m_EntityHero.IsSelf ? LocalSave.Instance.PlayerCanAttack : canAttack;

    public void SetCanAttack(bool canAttack)
    {
        if (m_EntityHero.IsSelf)
            LocalSave.Instance.PlayerCanAttack = canAttack;
        else
            this.canAttack = canAttack;
    }

    public void SetCanRotate(bool value) => CanRotate = value;

    /// <summary>Called when the attack stick is pressed. The fighter stands still for it.</summary>
    public void OnMoveStart(JoyData data, bool isServer)
    {
        if (data.name != ConstString.AttackJoy)
            return;
        m_EntityHero.m_AniCtrl?.SendEvent(AnimationCtrlBase.AttackPrev, force: true, playSound: true);
        if (m_EntityHero.m_Weapon is { } weapon)
        {
            weapon.SetTarget(m_EntityHero.m_HatredTarget);
            weapon.AttackJoyTouchDown();
        }

        RotateHero(data.angle);
        m_EntityHero.m_MoveCtrl?.SetMoving(false);
    }

    public void OnMoving(JoyData data, bool isServer)
    {
    }

    public void OnMoveEnd(JoyData data, bool isServer)
    {
        if (data.name == ConstString.AttackJoy)
            m_EntityHero.m_Weapon?.AttackJoyTouchUp();
    }

    public void OnMoveEnd() => OnMoveEnd(m_JoyData, isServer: false);

    public bool GetAttacking() =>
        m_EntityHero.mAniCtrlBase is { } clips
            && (clips.IsCurrentState(AnimationCtrlBase.AttackPrev) || clips.IsCurrentState(AnimationCtrlBase.AttackEnd));

    /// <summary>Reloads the weapon, unless its magazine is full.</summary>
    public void ReLoadedButtet()
    {
        var data = m_EntityHero.m_EntityData;
        if (ReLoadBullet || (data.MaxBulletNum > 0 && data.CurrentBulletNum == data.MaxBulletNum))
            return;
        SoundManager.Instance?.PlayUI(ReloadSound);
        m_EntityHero.m_AniCtrl?.SendEvent(AnimationCtrlBase.Reload, force: true, playSound: true);
    }

    /// <summary>Lets the fighter turn to a heading, as fast as it can.</summary>
    public void RotateHero(float angle)
    {
        Direction = Utils.GetDirection(angle);
        RotateAngle = angle % 360;
    }

    public void ServerRotateHero(float angle) => RotateHero(angle);

    public void RotateHero(EntityBase? entity) =>
        RotateHero(entity.Exists() && m_EntityHero.Exists() ? Utils.getAngle(entity.position - m_EntityHero.position) : 0);

    /// <summary>Aims at a fighter, unless this one walks.</summary>
    public void RotateUpdate(EntityBase? target)
    {
        if (m_EntityHero.IsMoving() || !target.IsAlive())
            return;
        var toTarget = (target.position - m_EntityHero.position) with { Y = 0 };
        m_JoyData.direction = toTarget / (toTarget == Vector3.Zero ? 1 : toTarget.Length());
        m_JoyData.angle = Utils.getAngle(m_JoyData.direction);
        RotateHero(m_JoyData.angle);
    }

    /// <summary>Turns the fighter to a heading at once.</summary>
    public void SetRotate(float angle)
    {
        RotateAngle = angle;
        Direction = Utils.GetDirection(angle);
        TurnBody(angle);
    }

    /// <summary>Turns the fighter to its target at once, or down the room if it has none. Some never turn by themselves.</summary>
    public void FaceTarget()
    {
        const float DownTheRoom = 180;
        SetRotate(m_EntityHero.m_HatredTarget is { } target ? Utils.getAngle(target.position - m_EntityHero.position) : DownTheRoom);
    }

    /// <summary>Turns the body exactly to its aim, if it looks there almost. Returns whether the fighter can hit now.</summary>
    public bool RotateOver()
    {
        // Without any tolerance, a fighter that stands right where its target is could never end its turn.
        const float MinTolerance = 0.1f;
        var tolerance = 1f;
        if (m_EntityHero.m_HatredTarget is { } target)
        {
            var distance = Vector3.Distance(target.position, m_EntityHero.position);
            tolerance = Math.Max(MinTolerance, MathF.Atan2(distance, target.GetCollidersSize()));
        }

        // The angle of a body that has turned through north goes on below 0 or above 360.
        if (MathF.Abs(MathF.IEEERemainder(bodyAngle - RotateAngle, 360)) >= tolerance)
            return false;
        TurnBody(Utils.getAngle(Direction));
        return true;
    }

    /// <summary>The heading of the body now.</summary>
    public float GetCurrentAngle() => bodyAngle;

    public virtual void OnStart() => InitData();

    public virtual void OnDestroys()
    {
        bomberman?.DeInit();
        bomberman = null;
    }

    public virtual void Reset()
    {
    }

    /// <summary>Called when a move has ended.</summary>
    public virtual void MoveEndCallBack()
    {
    }

    /// <summary>Turns the body a little further; a hero that stands turns twice as fast.</summary>
    public virtual void UpdateProgress()
    {
        if (!CanRotate || !m_EntityHero.IsAlive() || m_EntityHero.m_EntityData.IsDizzy())
            return;
        var maxTurn = Updater.delta * m_EntityHero.m_EntityData.attribute.RotateSpeed.Value;
        if (m_EntityHero is EntityHero { m_MoveCtrl: { } move } && !move.GetMoving())
            maxTurn *= 2;
        TurnBody(MathQel.MoveTowardsAngle(bodyAngle, RotateAngle, maxTurn));
        if (m_EntityHero.Child is { } body)
        {
            m_EntityHero.SetEulerAngles(body.Transform.EulerAngles);
            if (m_EntityHero is EntityHero { Coin_Absorb: { } zone })
                zone.Transform.LocalRotation = body.Transform.LocalRotation;
        }

        bomberman?.Update();
    }

    private void TurnBody(float angle)
    {
        bodyAngle = angle;
        if (m_EntityHero.Child is { } body)
            body.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, angle * Angles.ToRadians);
    }
}
