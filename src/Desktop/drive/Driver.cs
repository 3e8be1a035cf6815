using Engine;

namespace Desktop.Drive;

/// <summary>
/// Plays the game by a text of steps, one a line. Steps act once a game frame, through the same events as a hand, so a run
/// goes the same way on every machine.
/// </summary>
public sealed class Driver : IDisposable
{
    /// <summary>How long a step is tried again, in seconds of the game: what is not there yet may still come.</summary>
    private const double PatienceSeconds = 5;

    private readonly StepText text;
    private readonly GameLoop loop = Singletons.Get<GameLoop>();
    private IEnumerator<float>? runningStep;
    private StepLine? line;
    private double stepStartTime;
    private double nextActTime;
    private bool hasActed;
    private Bot? bot;

    /// <param name="saveScreenshot">Saves the picture as it would be now; the driver itself can draw nothing.</param>
    public Driver(StepText text, Action<string> saveScreenshot)
    {
        this.text = text;
        SavePicture = saveScreenshot;
        loop.BeforeFrame += Advance;
        loop.AfterFrame += Statistics.End;
    }

    public Action<string> SavePicture { get; }

    /// <summary>Finds the nodes that steps name.</summary>
    public Nodes Nodes { get; } = new();

    /// <summary>What the game has told its windows.</summary>
    public NotificationLog Notifications { get; } = new();

    /// <summary>Touches the screen and presses keys.</summary>
    public Hands Hands { get; init; } = new();

    public Statistics Statistics { get; } = new();

    /// <summary>Whether the text is over or a step has failed.</summary>
    public bool IsDone { get; private set; }

    /// <summary>The line that failed and why; null when all went well.</summary>
    public string? Fault { get; private set; }

    public void Quit() => IsDone = true;

    /// <summary>The bot that plays a battle. When it is asked to play on, it still knows what it was about.</summary>
    public Bot GetBot(float glanceSeconds)
    {
        if (bot?.PlaysOn(glanceSeconds) != true)
            bot = new(Hands, glanceSeconds);
        return bot;
    }

    public void Dispose()
    {
        loop.BeforeFrame -= Advance;
        loop.AfterFrame -= Statistics.End;
        runningStep?.Dispose();
        Notifications.Dispose();
    }

    private void Advance()
    {
        Act();
        Statistics.Begin();
    }

    private void Act()
    {
        // Steps that need no time follow each other in the same frame.
        while (!IsDone && GameTime.RealNow >= nextActTime && (runningStep is not null || StartNextStep()))
        {
            try
            {
                if (runningStep!.MoveNext())
                {
                    hasActed = true;
                    // Half a frame less, so that a rounding error does not make the step wait for a whole frame more.
                    var waitSeconds = Math.Max(runningStep.Current, GameTime.FrameSeconds) - GameTime.FrameSeconds / 2;
                    nextActTime = GameTime.RealNow + waitSeconds;
                }
                else
                {
                    runningStep = null;
                }
            }
            // Once a step has acted, a second try would act twice.
            catch (StepException e) when (e.CanRetry && !hasActed && GameTime.RealNow < stepStartTime + PatienceSeconds)
            {
                runningStep = RunLine();
                return;
            }
            catch (Exception e) when (e is StepException or FatalException)
            {
                Fail(e.Message);
            }
        }
    }

    private bool StartNextStep()
    {
        line = text.TakeLine();
        IsDone = text.IsOver;
        if (line is null)
            return false;
        Notifications.BeginStep();
        runningStep = RunLine();
        stepStartTime = GameTime.RealNow;
        hasActed = false;
        return true;
    }

    private IEnumerator<float> RunLine() => Step.Run(this, line!.Value).GetEnumerator();

    private void Fail(string reason)
    {
        Fault = $"{line}: {reason} On top is {Nodes.Top}.";
        IsDone = true;
    }
}
