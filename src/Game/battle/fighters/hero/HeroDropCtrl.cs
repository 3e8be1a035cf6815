using System.Numerics;
using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>The hero falls from the sky into the room. Then the stick comes, and the room begins.</summary>
public sealed class HeroDropCtrl
{
    private const int Sound = 5000005;

    [IdOf("Curve_curve", Use = "fall")] private const int FallCurve = 100007;
    private const float mDropTime = 0.32f, Hang = 0.15f, starty = 32.5f, UntilStart = 0.6f;
    private const string Smoke = "Effect/Smoke/Smoke", Wave = "Game/Player/wave";

    private readonly ActionBasic action = new();
    private readonly Action<float> onUpdate;
    private Curve? curve;
    private float dropStartTime;
    private long frameCount;
    private bool dropStart;

    public HeroDropCtrl() => onUpdate = OnUpdate;

    public void Init()
    {
        curve = LocalModelManager.Instance.Curve_curve.GetCurve(FallCurve);
        Updater.AddUpdate(nameof(HeroDropCtrl), onUpdate);
        action.Init(false);
    }

    public void StartDrop() => action.AddActionDelegate(() =>
    {
        dropStart = true;
        dropStartTime = -Hang;
        frameCount = GameTime.FrameCount;
        Place(starty);
    });

    private void DeInit()
    {
        Updater.RemoveUpdate(nameof(HeroDropCtrl), onUpdate);
        action.DeInit();
    }

    private void OnUpdate(float delta)
    {
        if (!dropStart || GameLogic.Self is not { } hero || GameTime.FrameCount < frameCount + 3)
            return;
        dropStartTime += delta;
        var part = Math.Clamp(dropStartTime / mDropTime, 0, 1);
        // The way ends on the ground, wherever the curve ends.
        Place(part < 1 ? starty * (curve?.Evaluate(part) ?? 1 - part) : 0);
        if (part == 1)
            Land(hero.Transform.Position);
    }

    private void Land(Vector3 ground)
    {
        dropStart = false;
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
