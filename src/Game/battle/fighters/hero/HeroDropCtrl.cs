using System.Numerics;
using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>Lets the hero fall from the sky into the room, then shows the stick and starts the room.</summary>
public sealed class HeroDropCtrl
{
    private const int LandingSound = 5000005;
    private const string SmokeEffect = "Effect/Smoke/Smoke";
    private const string WaveEffect = "Game/Player/wave";

    [IdOf("Curve_curve", Use = "fall")] private const int FallCurve = 100007;
    private const float StartHeight = 32.5f;
    private const float SecondsInSky = 0.15f;
    private const float FallSeconds = 0.32f;
    private const float SecondsToRoomStart = 0.6f;

    /// <summary>The first frames of a new room may take long; the fall begins after them.</summary>
    private const int FramesBeforeFall = 3;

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
        action.Init(ignoreTimeScale: false);
    }

    public void StartDrop() => action.AddActionDelegate(() =>
    {
        isFalling = true;
        time = -SecondsInSky;
        startFrame = GameTime.FrameCount;
        SetHeroHeight(StartHeight);
    });

    private void DeInit()
    {
        Updater.RemoveUpdate(nameof(HeroDropCtrl), onUpdate);
        action.DeInit();
    }

    private void OnUpdate(float delta)
    {
        if (!isFalling || GameLogic.Self is not { } hero || GameTime.FrameCount < startFrame + FramesBeforeFall)
            return;
        time += delta;
        var progress = Math.Clamp(time / FallSeconds, 0, 1);
        if (progress < 1)
        {
            SetHeroHeight(StartHeight * (curve?.Evaluate(progress) ?? 1 - progress));
            return;
        }

        // The curve may end above the ground.
        SetHeroHeight(0);
        Land(hero.Transform.Position);
    }

    private void Land(Vector3 ground)
    {
        isFalling = false;
        GameLogic.EffectGet(SmokeEffect, effect => effect.Transform.Position = ground);
        GameLogic.EffectGet(WaveEffect, effect => effect.Transform.Position = ground);
        SoundManager.Instance?.PlayAtPos(LandingSound, Vector3.Zero);
        GameLogic.Release.Game.SetRunning(); // else the first landing since the start of the game would not shake the picture
        GameNode.CameraShake(CameraShakeType.FirstDrop);
        action.AddActionWaitDelegate(SecondsToRoomStart, () =>
        {
            GameLogic.Release.Game.ShowJoy(true);
            DeInit();
            Save.LocalSave.Instance.Resumption.End();
        });
    }

    private static void SetHeroHeight(float height)
    {
        if (GameLogic.Self is { } hero)
            hero.SetPosition(hero.Transform.Position with { Y = height });
    }
}
