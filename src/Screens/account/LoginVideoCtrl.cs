using Game.Core;

namespace Screens.Account;

/// <summary>
/// The film that a new player sees once, before the home screen. A touch goes on to the next scene; the button ends the film.
/// </summary>
public sealed partial class LoginVideoCtrl : Component, IApplicationEvents
{
    /// <summary>The key of the setting that is stored on this device once the film has been seen.</summary>
    public const string SeenSetting = "first_cg";

    private const string OpeningFilm = "opening";

    [View] private ButtonCtrl image = null!, SkipBtn = null!;
    [View] private FilmPlayer mPlayer = null!;

    /// <summary>Called when the film is over.</summary>
    public Action? OnPlayEnd { get; set; }

    public bool IsPlaying => mPlayer.IsPlaying;

    /// <summary>
    /// Plays the film. Returns false when it has been seen already or is missing; then <see cref="OnPlayEnd"/> is not called.
    /// </summary>
    public bool TryPlay()
    {
        if (PlayerPrefsEncrypt.HasKey(SeenSetting) || !Singletons.Get<ContentFolder>().TryFind("films", OpeningFilm, out var file))
            return false;
        SceneObject.SetActive(true);
        mPlayer.Play(Film.Read(File.ReadLines(file)));
        return true;
    }

    /// <summary>The film waits for a player who is away.</summary>
    public void OnApplicationFocus(bool focused) => mPlayer.Enabled = focused;

    protected override void Awake()
    {
        image.onClick = mPlayer.Next;
        SkipBtn.onClick = mPlayer.Stop;
        mPlayer.Ended = () =>
        {
            PlayerPrefsEncrypt.SetInt(SeenSetting, 1);
            OnPlayEnd?.Invoke();
        };
    }
}
