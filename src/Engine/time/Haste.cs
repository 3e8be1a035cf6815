using Engine.Ui;

namespace Engine;

/// <summary>Lets a press anywhere hurry a show, for whoever has seen it before. Sequences and wheels of the same show share one.</summary>
public sealed class Haste
{
    /// <summary>A press before that belonged to what has begun the show, such as the second tap of a hasty finger.</summary>
    private const float FirstLookSeconds = 0.3f;

    private const int HurriedPace = 8;

    /// <summary>So long whoever hurries a show may tap on when it is over.</summary>
    private const float LastTapsSeconds = 1;

    private readonly Input input = Singletons.Get<Input>();
    private readonly double startTime = GameTime.RealNow;
    private bool isHurried;

    /// <summary>Whether a finger that only lets go hurries the show too: that of a player who has steered his hero into it.</summary>
    public bool CountsReleases { get; init; }

    /// <summary>Looks whether the player presses now. Returns how many frames of the show pass in this one.</summary>
    public int TakePace()
    {
        var isImpatient = input.HasPress || (CountsReleases && input.HasRelease);
        isHurried |= isImpatient && GameTime.RealNow > startTime + FirstLookSeconds;
        return isHurried ? HurriedPace : 1;
    }

    /// <summary>Called when buttons return with which the player pays for the next show: taps that were to hurry this one must not press them.</summary>
    public void KeepTapsFrom(SceneObject buttons)
    {
        if (isHurried)
            CanvasGroup.IgnorePresses(buttons, LastTapsSeconds);
    }
}
