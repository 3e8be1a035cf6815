using System.Numerics;

namespace Engine.Ui;

/// <summary>Moves its node by the motions of the theme, by name. It goes on while the game is paused.</summary>
public sealed class MotionPlayer : Component, IUpdate
{
    private Motion? playing;
    private float time;
    private (Vector2 Place, Vector3 Scale, Vector3 Turn)? restPose;

    /// <summary>Begins by itself whenever the node is shown.</summary>
    public string Auto { get; set; } = "";

    /// <summary>Called when a motion that does not repeat has ended.</summary>
    public Action<string>? Ended { get; set; }

    /// <summary>The motion that plays; empty when none does.</summary>
    public string PlayingMotion => playing?.Name ?? "";

    private RectTransform Rect => (RectTransform)Transform;

    public void Play(string motion)
    {
        if (Singletons.Get<ViewFiles>().Theme.Motion(motion) is not { } foundMotion)
        {
            Log.ErrorOnce($"The theme has no motion '{motion}' (wanted by {SceneObject.Path}).");
            return;
        }

        Stop();
        playing = foundMotion;
        time = 0;
        restPose = (Rect.AnchoredPosition, Rect.LocalScale, Rect.LocalEulerAngles);
        Show(0);
    }

    /// <summary>Ends at once; the node is back at rest.</summary>
    public void Stop()
    {
        if (restPose is not { } rest)
            return;
        Rect.AnchoredPosition = rest.Place;
        Rect.LocalScale = rest.Scale;
        Rect.LocalEulerAngles = rest.Turn;
        playing = null;
        restPose = null;
    }

    public void Update()
    {
        if (playing is not { } motion)
            return;
        time += GameTime.RealDelta;
        Show(motion.Loops ? time / motion.Seconds % 1 : MathF.Min(1, time / motion.Seconds));
        if (motion.Loops || time < motion.Seconds)
            return;
        // The node stays as the motion has left it, such as faded out. The next motion still begins from where it was at rest.
        playing = null;
        if (restPose == (Rect.AnchoredPosition, Rect.LocalScale, Rect.LocalEulerAngles))
            restPose = null;
        Ended?.Invoke(motion.Name);
    }

    protected override void OnEnable()
    {
        if (Auto.Length > 0)
            Play(Auto);
    }

    protected override void OnDisable() => Stop();

    private void Show(float progress)
    {
        var motion = playing!;
        var atRest = restPose!.Value;
        Rect.AnchoredPosition = atRest.Place + new Vector2(
            motion.ValueAt("x", progress, restValue: 0),
            motion.ValueAt("y", progress, restValue: 0));
        var scale = motion.ValueAt("scale", progress, restValue: 1);
        Rect.LocalScale = atRest.Scale * new Vector3(scale, scale, 1);
        if (motion.Tracks.ContainsKey("turn"))
            Rect.LocalEulerAngles = atRest.Turn - new Vector3(0, 0, motion.ValueAt("turn", progress, restValue: 0));
        if (motion.Tracks.ContainsKey("alpha"))
            SceneObject.GetOrAddComponent<CanvasGroup>().Alpha = motion.ValueAt("alpha", progress, restValue: 1);
    }
}
