using Qel.Util;

namespace Game.Battle;

/// <summary>
/// The hero attacks by itself: whenever it stands, it picks a target, turns to it and shoots. While it walks, it only looks for targets.
/// </summary>
public sealed partial class HeroAttackControl : AttackControl
{
    /// <summary>How many shots a magazine that never empties fires before it rests.</summary>
    private const int BurstShots = 3;

    private const float BurstRestSeconds = 0.28f;
    private const float AttackPauseSeconds = 0;

    private float attackEndTime = -1;
    private float restedSeconds;
    private EntityBase? lastTarget;

    private EntityBase? Target { get => m_EntityHero.m_HatredTarget; set => m_EntityHero.m_HatredTarget = value; }

    private EntityData Data => m_EntityHero.m_EntityData;

    /// <summary>Whether the magazine is so large that it counts as never empty.</summary>
    private bool IsEndless => Data.MaxBulletNum >= EntityData.EndlessMagazine;

    public override void OnStart()
    {
        base.OnStart();
        if (GameLogic.Release.Mode is { } mode)
            mode.OnGotoNextRoom += OnGotoNextRoom;
        m_EntityHero.OnHitAction += OnHit;
        HideMarkers();
    }

    public override void OnDestroys()
    {
        DestroyMarkers();
        base.OnDestroys();
        m_EntityHero.OnHitAction -= OnHit;
        if (GameLogic.Release.Mode is { } mode)
            mode.OnGotoNextRoom -= OnGotoNextRoom;
    }

    public override void UpdateProgress()
    {
        base.UpdateProgress();
        if (CanAttack())
            AutoAttackUpdate();
    }

    /// <summary>Forgets the target, so that the hero chooses anew when it stands still.</summary>
    public override void MoveEndCallBack() => ForgetTarget();

    public void AutoAttackUpdate()
    {
        if (!GameLogic.Hold.BattleData.Challenge_AttackEnable() || m_EntityHero.GetIsDead() || Data.IsDizzy())
            return;
        if (Data.GetIsFear())
        {
            RunAway();
            return;
        }

        if (m_EntityHero.IsMoving())
            LookAround();
        else
            AttackTarget();
        CheckCurrentTarget();
    }

    /// <summary>Keeps the target as long as it can be hit, or an attack on it runs.</summary>
    public void FindTarget()
    {
        if (!CanKeepTarget())
            ReSearchTarget();
    }

    public void ReSearchTarget()
    {
        lastTarget = Target ?? lastTarget;
        Target = GameLogic.Release.Entity.FindTargetInCamera();
    }

    private bool CanKeepTarget()
    {
        if (Target is not { } target || !target.GetIsInCamera() || target.GetIsDead())
            return false;
        return GetAttacking() || (target.GetColliderEnable() && GameLogic.GetCanHit(m_EntityHero, target));
    }

    private void OnGotoNextRoom(RoomGenerateBase.Room room)
    {
        Target = null;
        blocksInRow = 0;
    }

    private void ForgetTarget()
    {
        lastTarget = Target ?? lastTarget;
        Target = null;
    }

    private void RunAway()
    {
        m_EntityHero.m_MoveCtrl?.OnServerMoveStart(m_JoyData);
        m_EntityHero.m_MoveCtrl?.OnServerMoving(m_JoyData);
    }

    private void LookAround()
    {
        lastGrazeTime = float.NegativeInfinity;
        blocksInRow = 0;
        ReSearchTarget();
        SetCurrentTarget();
        if (IsEndless)
            Data.CurrentBulletNumMany = 0;
    }

    private void AttackTarget()
    {
        if (!ReLoadBullet)
            PressStick();
        if (Target is not null && RotateOver())
        {
            OnMoveEnd(m_JoyData, isServer: false);
            attackEndTime = Updater.AliveTime;
        }

        SetCurrentTarget();
        RotateUpdate(Target);
    }

    private void PressStick()
    {
        if (Data is { MaxBulletNum: >= 1, CurrentBulletNum: <= 0 })
        {
            ReLoadedButtet();
        }
        else if (IsEndless && Data.CurrentBulletNumMany > BurstShots)
        {
            restedSeconds += Updater.delta;
            if (restedSeconds > BurstRestSeconds)
            {
                restedSeconds = 0;
                Data.CurrentBulletNumMany = 0;
            }
        }
        else if (!GetAttacking() && Updater.AliveTime - attackEndTime > AttackPauseSeconds)
        {
            FindTarget();
            RotateUpdate(Target);
            if (RotateOver() && Target is { IsTombstone: false })
                OnMoveStart(m_JoyData, isServer: false);
        }
    }
}
