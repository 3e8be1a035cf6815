using Engine.Ui;

namespace Engine;

/// <summary>
/// Runs the game in frames of exactly 1/60 s, as many as real time asks for. Nothing in the game sees how often a picture
/// is drawn; a picture shows bodies between their last two places by <see cref="Blend"/>.
/// </summary>
public sealed class GameLoop
{
    /// <summary>The most frames that are run for one picture: after a stall the game goes on without catching up.</summary>
    private const int MaxFrames = 6;

    private readonly GameClock clock = Singletons.Get<GameClock>();
    private readonly Input input = Singletons.Get<Input>();
    private readonly Scene scene = Singletons.Get<Scene>();
    private readonly CollisionWorld collision = Singletons.Get<CollisionWorld>();
    private readonly Tweens tweens = Singletons.Get<Tweens>();
    private readonly Routines routines = Singletons.Get<Routines>();
    private readonly Loads loads = Singletons.Get<Loads>();
    private readonly UiScreen screen = Singletons.Get<UiScreen>();
    private readonly Pointers pointers = Singletons.Get<Pointers>();
    private readonly SettingsStore settings = Singletons.Get<SettingsStore>();

    /// <summary>Frames for which real time has passed, but which have not run yet.</summary>
    private double owedFrames;

    /// <summary>Game seconds for a real second, for driven runs.</summary>
    public double Speed { get; set; } = 1;

    /// <summary>How far the picture lies between the last game frame (0) and the next one (1).</summary>
    public float Blend { get; private set; }

    /// <summary>Called before each game frame, for what drives the game from outside.</summary>
    public event Action? BeforeFrame;

    /// <summary>Called after each game frame: the turn of a server that lives in the same process.</summary>
    public event Action? AfterFrame;

    /// <summary>Runs the frames that belong to some seconds of real time.</summary>
    public void Advance(double seconds)
    {
        owedFrames += seconds * Speed / GameTime.FrameSeconds;
        var frames = (int)Math.Min(owedFrames, MaxFrames * Math.Max(1, Speed));
        // What a stall leaves over is never run.
        owedFrames = frames < (int)owedFrames ? 0 : owedFrames - frames;
        for (var i = 0; i < frames; i++)
            RunFrame();
        Blend = (float)owedFrames;
    }

    /// <summary>Runs one game frame.</summary>
    public void RunFrame()
    {
        BeforeFrame?.Invoke();
        clock.Step();
        input.Step();
        pointers.Update();
        if (clock.Delta > 0)
        {
            scene.FixedUpdate();
            collision.Step();
        }

        scene.Update();
        routines.Update();
        tweens.Update();
        loads.Update();
        scene.LateUpdate();
        scene.RemoveDestroyed();
        screen.UpdateLayout();
        settings.Step();
        AfterFrame?.Invoke();
    }
}
