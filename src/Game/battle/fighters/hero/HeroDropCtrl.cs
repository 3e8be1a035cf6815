using System.Numerics;
using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>The hero falls from the sky into the room. Then the stick comes, and the room begins.</summary>
public sealed class HeroDropCtrl
{
    private const int Sound = 5000005;

    [IdOf("Curve_curve", Use = "fall")] private const int FallCurve = 100007;
    private const float DropTime = 0.32f, Hang = 0.15f, StartHeight = 32.5f, UntilStart = 0.6f;

    /// <summary>The frames that the new room needs before anybody watches it.</summary>
    private const int FirstFrames = 3;
    private const string Smoke = "Effect/Smoke/Smoke", Wave = "Game/Player/wave";

    private readonly ActionBasic action = new();
    private readonly Action<float> onUpdate;
    private Curve? curve;
    private float time;
    private long startFrame;
    private bool isFalling;

    public HeroDropCtrl() => onUpdate = OnUpdate;

    public void Init()
    {
        curve = LocalModelManager.Instance.Curve_curve.GetCurve(FallCurve);
        Updater.AddUpdate(nameof(HeroDropCtrl), onUpdate);
        action.Init(false);
    }

    public void StartDrop() => action.AddActionDelegate(() =>
    {
        isFalling = true;
        time = -Hang;
        startFrame = GameTime.FrameCount;
        Place(StartHeight);
    });

    private void DeInit()
    {
        Updater.RemoveUpdate(nameof(HeroDropCtrl), onUpdate);
        action.DeInit();
    }

    private void OnUpdate(float delta)
    {
        if (!isFalling || GameLogic.Self is not { } hero || GameTime.FrameCount < startFrame + FirstFrames)
            return;
        time += delta;
        var part = Math.Clamp(time / DropTime, 0, 1);
        if (part < 1)
        {
            Place(StartHeight * (curve?.Evaluate(part) ?? 1 - part));
            return;
        }

        // He ends on the ground, wherever the curve ends.
        Place(0);
        Land(hero.Transform.Position);
    }

    private void Land(Vector3 ground)
    {
        isFalling = false;
        GameLogic.EffectGet(Smoke, o => o.Transform.Position = ground);
        GameLogic.EffectGet(Wave, o => o.Transform.Position = ground);
        SoundManager.Instance?.PlayAtPos(Sound, Vector3.Zero);
        GameNode.CameraShake(CameraShakeType.FirstDrop);
        action.AddActionWaitDelegate(UntilStart, () =>
        {
            GameLogic.Release.Game.ShowJoy(true);
            GameLogic.Release.Game.SetRunning();
            DeInit();
            Save.LocalSave.Instance.Resumption.End();
        });
    }

    private static void Place(float height)
    {
        if (GameLogic.Self is { } hero)
            hero.SetPosition(hero.Transform.Position with { Y = height });
    }
}
