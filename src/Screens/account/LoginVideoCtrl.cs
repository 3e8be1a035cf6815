using Game.Core;

namespace Screens.Account;

/// <summary>
/// The film that a new player sees before the home screen, once. A touch goes on to the next scene, the button to its end.
/// </summary>
public sealed partial class LoginVideoCtrl : Component
{
    /// <summary>Set on this device once the opening has been seen.</summary>
    public const string Seen = "first_cg";

    private const string Opening = "opening";

    [View] private ButtonCtrl image = null!, SkipBtn = null!;
    [View] private FilmPlayer mPlayer = null!;

    /// <summary>Called when the film is over.</summary>
    public Action? OnPlayEnd { get; set; }

    public bool IsPlaying => mPlayer.IsPlaying;

    /// <summary>Plays the opening, unless it has been seen. What it calls at its end has nothing to wait for then.</summary>
    public bool TryPlay()
    {
        if (PlayerPrefsEncrypt.HasKey(Seen) || !Singletons.Get<ContentFolder>().TryFind("films", Opening, out var file))
            return false;
        SceneObject.SetActive(true);
        mPlayer.Play(Film.Read(File.ReadLines(file)));
        return true;
    }

    protected override void Awake()
    {
        image.onClick = mPlayer.Next;
        SkipBtn.onClick = mPlayer.Stop;
        mPlayer.LoopPointReached = () =>
        {
            PlayerPrefsEncrypt.SetInt(Seen, 1);
            OnPlayEnd?.Invoke();
        };
    }
}
