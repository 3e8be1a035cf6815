using Qel.Util;

namespace Game.Battle;

/// <summary>A trapdoor with a whirl of light in it: the hero falls in, and comes out of another of its kind.</summary>
public abstract class TrapDoor : GoodsBase
{
    private const int Whirl = 3200001;
    private const float Falling = 0.4f, Rising = 0.5f, Showing = 0.1f;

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

    protected override void ChildTriggerEnter(SceneObject o)
    {
        if (state == DoorState.eNormal && IsHero(o))
            GotoDoor();
    }

    protected override void ChildTriggetExit(SceneObject o)
    {
        if (IsHero(o))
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
        GameLogic.PlayEffect(Whirl, Transform.Position);
        Hero!.ShowEntity(false);
        stick.Hold();
        other.SetState(DoorState.eThrough);
        action.Get().Wait(Falling).Call(() =>
        {
            Hero?.SetPosition(other.Transform.Position);
            CameraControlM.Instance.ResetCameraPosition();
        }).Wait(Rising).Call(() => GameLogic.PlayEffect(Whirl, other.Transform.Position)).Wait(Showing).Call(Show);
    }

    /// <summary>The first other one of the room; itself when it is alone.</summary>
    private TrapDoor GetOtherDoor()
    {
        foreach (var good in GameLogic.Release.MapCreatorCtrl.mGoodsList)
            if (good.Exists() && good.GetComponent<TrapDoor>() is { } door && door != this && door.GetType() == GetType())
                return door;
        return this;
    }

    private void Show()
    {
        Hero?.ShowEntity(true);
        stick.Free();
    }
}

public sealed class Goods1151 : TrapDoor;

public sealed class Goods1152 : TrapDoor;
