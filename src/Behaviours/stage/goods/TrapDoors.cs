using Qel.Util;

namespace Game.Battle;

/// <summary>A trapdoor with a whirl of light in it: the hero falls in, and comes out of another of its kind.</summary>
public abstract class TrapDoor : GoodsBase
{
    private const int WhirlEffect = 3200001;
    private const float FallSeconds = 0.4f, RiseSeconds = 0.5f, ShowDelaySeconds = 0.1f;

    private readonly SequencePool action = new();
    private readonly JoyHold stick = new();

    private DoorState state;

    public enum DoorState
    {
        eNormal = 0,

        /// <summary>The hero has come out of it, and still stands on it.</summary>
        eThrough = 1,
    }

    protected override bool IsHarmless => true;

    public void SetState(DoorState state) => this.state = state;

    protected override void ChildTriggerEnter(SceneObject other)
    {
        if (state == DoorState.eNormal && IsHero(other))
            GotoDoor();
    }

    protected override void ChildTriggetExit(SceneObject other)
    {
        if (IsHero(other))
            SetState(DoorState.eNormal);
    }

    protected override void OnDeInit()
    {
        base.OnDeInit();
        SetState(DoorState.eNormal);
        if (!stick.IsHeld)
            return;
        // The room ends while he is below.
        action.Clear();
        Show();
    }

    private void GotoDoor()
    {
        var other = GetOtherDoor();
        GameLogic.PlayEffect(WhirlEffect, Transform.Position);
        Hide(true);
        stick.Hold();
        other.SetState(DoorState.eThrough);
        action.Get().Wait(FallSeconds).Call(() =>
        {
            Hero?.SetPosition(other.Transform.Position);
            CameraControlM.Instance.ResetCameraPosition();
        }).Wait(RiseSeconds).Call(() => GameLogic.PlayEffect(WhirlEffect, other.Transform.Position)).Wait(ShowDelaySeconds).Call(Show);
    }

    /// <summary>The first other trapdoor of its kind in the room; itself when there is none.</summary>
    private TrapDoor GetOtherDoor()
    {
        foreach (var good in GameLogic.Release.MapCreatorCtrl.mGoodsList)
            if (good.Exists() && good.GetComponent<TrapDoor>() is { } door && door != this && door.GetType() == GetType())
                return door;
        return this;
    }

    private void Show()
    {
        Hide(false);
        stick.Free();
    }

    /// <summary>While he is below, not even poison hurts him: a hero who falls there would lie where nobody sees him.</summary>
    private static void Hide(bool isBelow)
    {
        Hero?.ShowEntity(!isBelow);
        Hero?.m_EntityData.Modify_Invincible(isBelow);
    }
}

public sealed class Goods1151 : TrapDoor;

public sealed class Goods1152 : TrapDoor;
