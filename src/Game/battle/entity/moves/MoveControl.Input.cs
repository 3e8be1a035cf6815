using Game.Save;
using Game.Services;

namespace Game.Battle;

/// <summary>How the stick and the AI set the velocity.</summary>
public partial class MoveControl
{
    private enum Command
    {
        Start = 1,
        Moving = 2,
        End = 3,
    }

    private bool isMoving;
    private StickListener? stick;

    /// <summary>The player's own walker: its steps are heard, and they start the room.</summary>
    private bool IsWalker => m_Entity.IsSelf && !m_Entity.IsBaby && m_Entity.Type != EntityType.PartBody;

    public void RegisterJoyEvent()
    {
        if (m_Entity.Type == EntityType.Hero)
            (stick ??= new(OnMoveStart, OnMoving, OnMoveEnd)).Listen();
    }

    public void RemoveJoyEvent() => stick?.Stop();

    public void OnMoveStart(JoyData data, bool isServer)
    {
        if (!SendInstead(data, Command.Start))
            MoveStart(data.action);
    }

    public void OnMoving(JoyData data, bool isServer)
    {
        if (!SendInstead(data, Command.Moving))
            Move(data, isServer);
    }

    public void OnMoveEnd(JoyData data, bool isServer)
    {
        if (!SendInstead(data, Command.End))
            End();
    }

    /// <summary>Ends whatever the stick said last, and puts its knob back.</summary>
    public void OnMoveEnd()
    {
        OnMoveEnd(joyData, false);
        RestJoyPosition?.Invoke();
    }

    // The hero's commands come back
    public void OnServerMoveStart(JoyData data) => MoveStart(FearChangeJoyData(data).action);

    public void OnServerMoving(JoyData data) => Move(data, isServer: true);

    public void OnServerMoveEnd(JoyData data) => End();

    public void AIMoveStart(JoyData data)
    {
        if (!isMoving)
            OnMoveStart(data, false);
    }

    public void AIMoving(JoyData data)
    {
        if (isMoving)
            OnMoving(data, false);
    }

    public void AIMoveEnd(JoyData data)
    {
        if (isMoving)
            OnMoveEnd(data, false);
    }

    public void AIMoveEnd() =>
        AIMoveEnd(new() { name = ConstString.MoveJoy, direction = m_Entity.eulerAngles, action = AnimationCtrlBase.Run });

    /// <summary>An attack interrupts the way, and gives it back while the stick is held.</summary>
    public void SetMoving(bool moving)
    {
        if (!isStickHeld || isMoving == moving)
            return;
        if (moving)
            MoveStart(AnimationCtrlBase.Run);
        else
            MoveEnd();
    }

    /// <summary>The velocity that the stick and the speed give now.</summary>
    public virtual void OnMoveSpeedUpdate()
    {
        if (!isStickHeld || m_Entity.State != EntityState.Normal)
            return;
        if (m_Entity.IsSelf || !IsZero(joyData._moveDirection))
        {
            FollowStick();
            return;
        }

        // Monsters go where they look, and turn on the way.
        var angle = m_Entity.m_AttackCtrl?.GetCurrentAngle() ?? joyData.angle;
        moveDirection = Engine.Angles.Direction(angle) * Speed * joyData.direction.Length();
    }

    public virtual void MoveStartVirtual()
    {
    }

    public virtual void MovingVirtual(JoyData data)
    {
    }

    public virtual void MoveEndVirtual()
    {
    }

    protected void FollowStick() => moveDirection = joyData.MoveDirection * Speed;

    /// <summary>
    /// Sends what the hero's stick says as a battle command. True when nothing is left to do here: that was done, or the stick is
    /// not that for moving.
    /// </summary>
    private bool SendInstead(in JoyData data, Command command)
    {
        if (m_Entity.GetIsDead() || data.name != ConstString.MoveJoy)
            return true;
        if (m_Entity != GameLogic.Self)
            return false;
        LocalSave.Instance.base_lg.AI_AIMove(m_Entity.ObjID, (int)command, data);
        return true;
    }

    private void MoveStart(string? action)
    {
        isMoving = true;
        isStickHeld = true;
        var surfing = m_Entity.GetInSurfing();
        m_Entity.OnMoveEvent?.Invoke(true);
        var clip = surfing ? AnimationCtrlBase.Idle : action ?? AnimationCtrlBase.Run;
        m_Entity.m_AniCtrl?.SendEvent(clip, force: false, playSound: true);
        if (IsWalker)
        {
            GameLogic.Release.Game?.SetRunning();
            if (!surfing)
                SoundManager.Instance?.PlayWalk();
        }

        m_Entity.m_AniCtrl?.SetBool(AnimationCtrlBase.TouchMoveJoy, true);
        MoveStartVirtual();
    }

    private void Move(in JoyData data, bool isServer)
    {
        var attacking = m_Entity.m_AttackCtrl?.GetAttacking() == true;
        if (!isMoving && !attacking)
            OnMoveStart(data, isServer);
        if (attacking)
            MoveEnd();
        if (!isMoving)
            return;
        joyData = FearChangeJoyData(data);
        m_Entity.m_AttackCtrl?.RotateHero(joyData.angle);
        OnMoveSpeedUpdate();
        MovingVirtual(joyData);
    }

    /// <summary>Called when the stick is let go.</summary>
    private void End()
    {
        isStickHeld = false;
        m_Entity.OnMoveEvent?.Invoke(false);
        MoveEnd();
        if (IsWalker)
            SoundManager.Instance?.StopWalk();
        m_Entity.m_AniCtrl?.SetBool(AnimationCtrlBase.TouchMoveJoy, false);
        moveDirection = nowhere;
        MoveEndVirtual();
    }

    /// <summary>Stops the fighter; the stick may still be held.</summary>
    private void MoveEnd()
    {
        if (!isMoving)
            return;
        isMoving = false;
        m_Entity.m_AniCtrl?.SendEvent(AnimationCtrlBase.Idle, force: false, playSound: true);
        m_Entity.m_AttackCtrl?.MoveEndCallBack();
        moveDirection = nowhere;
    }

    /// <summary>A fighter that is afraid runs, and not where the stick points.</summary>
    private JoyData FearChangeJoyData(JoyData data)
    {
        if (!m_Entity.m_EntityData.GetIsFear())
            return data;
        data.UpdateDirectionByAngle(data.angle + m_Entity.m_EntityData.GetArgs<float>("BuffAlone1071", "angle"));
        data.length = 6;
        data.action = AnimationCtrlBase.Run;
        return data;
    }
}
