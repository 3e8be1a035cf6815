using System.Numerics;
using Engine.Ui;

namespace Game.Services;

/// <summary>
/// Plays a film on its node, in real time. Each scene fades in over the last one. The node "Words" shows the text of a scene.
/// </summary>
public sealed class FilmPlayer : Component, IUpdate
{
    private const float SceneFadeSeconds = 0.7f, PictureFadeSeconds = 0.4f;
    private const float ScreenWidth = 720;

    /// <summary>How long a swaying picture takes to move up and down once.</summary>
    private const float SwaySeconds = 3.4f;

    private readonly Sprites sprites = Singletons.Get<Sprites>();
    private readonly List<(FilmPicture Picture, Image Shown)> shownPictures = [];
    private Film? film;
    private SceneObject? stage, lastStage;
    private int sceneIndex;
    private float time;

    /// <summary>Called when the last scene is over, and when the film is stopped.</summary>
    public Action? Ended { get; set; }

    public bool IsPlaying => film is not null;

    private FilmScene Scene => film!.Scenes[sceneIndex];

    public void Play(Film film)
    {
        this.film = film;
        sceneIndex = -1;
        Next();
    }

    /// <summary>Goes on to the next scene at once. After the last one the film ends.</summary>
    public void Next()
    {
        if (film is null)
            return;
        sceneIndex++;
        if (sceneIndex >= film.Scenes.Count)
        {
            Stop();
            return;
        }

        lastStage?.Destroy();
        lastStage = stage;
        time = 0;
        shownPictures.Clear();
        stage = FillParent(new("Scene", new RectTransform(), SceneObject));
        stage.AddComponent<CanvasGroup>();
        foreach (var picture in Scene.Pictures)
            shownPictures.Add((picture, Add(picture, stage)));
        if (SceneObject.FindDeep("Words")?.GetComponent<Label>() is { } words)
        {
            words.Text = Scene.TextId is { } id ? Singletons.Get<ViewTexts>().Find(id) : "";
            words.Transform.SetAsLastSibling();
        }

        Update();
    }

    public void Stop()
    {
        if (film is null)
            return;
        film = null;
        Ended?.Invoke();
    }

    public void Update()
    {
        if (film is null)
            return;
        var lastTime = time;
        time += GameTime.RealDelta;
        // The first scene fades in, too, from an empty screen.
        stage!.GetComponent<CanvasGroup>()!.Alpha = Math.Min(1, time / SceneFadeSeconds);
        foreach (var (picture, image) in shownPictures)
            Move(picture, image);
        foreach (var (id, startTime) in Scene.Sounds)
            if (startTime >= lastTime && startTime < time)
                SoundManager.Instance?.PlayUI(id);
        if (time >= Scene.Length)
            Next();
    }

    private static SceneObject FillParent(SceneObject node)
    {
        ((RectTransform)node.Transform).Stretch();
        return node;
    }

    private Image Add(FilmPicture picture, SceneObject parent)
    {
        var image = new SceneObject(picture.SpriteName, new RectTransform(), parent).AddComponent<Image>();
        image.Sprite = sprites.Find(picture.SpriteName);
        if (picture.CoversScreen)
        {
            FillParent(image.SceneObject);
            image.Fit = ImageFit.Cover;
            AddMirrored(image, -ScreenWidth);
            AddMirrored(image, ScreenWidth);
        }
        else if (image.Sprite is { } sprite)
        {
            image.Rect.SizeDelta = picture.Width > 0 ? sprite.Size * (picture.Width / sprite.Size.X) : sprite.Size;
        }

        return image;
    }

    /// <summary>Adds the picture once more beside the screen, mirrored, so that a wide window shows no edge.</summary>
    private static void AddMirrored(Image image, float shift)
    {
        var mirrored = new SceneObject("Beside", new RectTransform(), image.SceneObject).AddComponent<Image>();
        mirrored.Sprite = image.Sprite;
        mirrored.Fit = ImageFit.Cover;
        mirrored.Rect.Stretch();
        mirrored.Rect.AnchoredPosition = new(shift, 0);
        mirrored.Rect.LocalScale = new(-1, 1, 1);
    }

    private void Move(FilmPicture picture, Image shownImage)
    {
        var showStart = picture.ShowTimes.X;
        var showEnd = picture.ShowTimes.Y;
        var progress = Ease.InOutQuad.At(Math.Clamp((time - showStart) / Math.Max(0.01f, picture.ArrivalTime - showStart), 0, 1));
        var position = Vector2.Lerp(picture.StartPosition, picture.EndPosition ?? picture.StartPosition, progress);
        if (picture.SwayHeight != 0)
            position.Y += picture.SwayHeight * MathF.Sin((time / SwaySeconds + position.X / ScreenWidth) * MathF.Tau);
        if (!picture.CoversScreen)
            shownImage.Rect.AnchoredPosition = position;
        shownImage.Transform.LocalScale = new Vector3(float.Lerp(picture.ScaleRange.X, picture.ScaleRange.Y, progress)) with { Z = 1 };
        shownImage.Transform.LocalEulerAngles = new(0, 0, float.Lerp(picture.AngleRange.X, picture.AngleRange.Y, progress));
        // A picture that shows from the beginning fades in with its scene, and one that stays to the end fades out with it.
        var fadeIn = showStart <= 0 ? 1 : (time - showStart) / PictureFadeSeconds;
        var fadeOut = showEnd >= Scene.Length ? 1 : (showEnd - time) / PictureFadeSeconds;
        shownImage.Color = Color.White.WithAlpha(Math.Clamp(Math.Min(fadeIn, fadeOut), 0, 1));
    }
}
