namespace Engine.Drawing;

/// <summary>
/// A model that moves inside a window: it is drawn into <see cref="Texture"/>, which the window shows like any image. Its colours
/// are premultiplied and its first row is the lowest. Whoever made it disposes it. In runs that draw nothing there is no texture.
/// </summary>
public sealed class ModelPicture : IDisposable
{
    private readonly Target? picture;
    private readonly SceneObject? sceneObject;
    private double start = GameTime.RealNow;

    /// <summary>Shows a model by itself.</summary>
    public ModelPicture(string model, int width, int height) : this(width, height) => Model = model;

    /// <summary>Shows an object of the scene as it moves, with all objects below it. The world does not show it any more.</summary>
    public ModelPicture(SceneObject sceneObject, int width, int height) : this(width, height) => this.sceneObject = sceneObject;

    private ModelPicture(int width, int height)
    {
        if (Singletons.Find<Graphics>() is not { } graphics)
            return;
        picture = new(graphics, width, height, hasDepth: false);
        Singletons.Get<ModelPictures>().All.Add(this);
    }

    /// <summary>The path of the model to show, unless it is an object of the scene.</summary>
    public string Model { get; set; } = "";

    /// <summary>The clip that the model plays. Setting one plays it from its beginning.</summary>
    public string Clip
    {
        get;
        set
        {
            field = value;
            start = GameTime.RealNow;
        }
    } = "Idle";

    /// <summary>By how many degrees the model is turned, beside the turn of a scene object itself: 180 looks at the player.</summary>
    public float Heading { get; set; } = 180;

    public float Zoom { get; set; } = 1;

    /// <summary>Every how many frames it is drawn anew. Where there are many small pictures, they take turns.</summary>
    public int Interval { get; init; } = 1;

    /// <summary>How fast the clip plays: 1 is normal.</summary>
    public float Pace { get; set; } = 1;

    /// <summary>
    /// Switched off while nobody sees the picture, so that it costs nothing. An object that isn't active isn't drawn either.
    /// </summary>
    public bool IsVisible
    {
        get => field && (!sceneObject.Exists() || sceneObject!.ActiveInHierarchy);
        set;
    } = true;

    public Texture? Texture => picture?.Colour;

    /// <summary>Whether it has been drawn before. A new one never waits for its turn.</summary>
    internal bool IsDrawn { get; private set; }

    public void Dispose()
    {
        Singletons.Find<ModelPictures>()?.All.Remove(this);
        picture?.Dispose();
    }

    internal void Draw(ModelPainter painter, SharedCanvas canvas)
    {
        IsDrawn = true;
        var (width, height) = canvas.Use(picture!);
        if (sceneObject.Exists())
            painter.Draw(sceneObject, Heading, width, height, Zoom);
        else if (sceneObject is null)
            painter.Draw(Model, Clip, (float)(GameTime.RealNow - start) * Pace, Heading, width, height, Zoom);
        canvas.ShrinkInto(picture!);
    }
}

/// <summary>Draws all models in windows before the windows themselves. The lowest layer of the picture.</summary>
public sealed class ModelPictures : ILayer, IDisposable
{
    private ModelPainter? painter;
    private SharedCanvas? canvas;
    private int frame;

    /// <summary>Whether each stays as it was first drawn: they take most of the time, and not everybody looks at how models move.</summary>
    public bool AreStill { get; set; }

    internal List<ModelPicture> All { get; } = [];

    public void Draw(Graphics graphics, float blend)
    {
        frame++;
        for (var i = 0; i < All.Count; i++)
        {
            var picture = All[i];
            var isItsTurn = !picture.IsDrawn || (!AreStill && (frame + i) % picture.Interval == 0);
            if (!picture.IsVisible || !isItsTurn)
                continue;
            painter ??= new(graphics);
            canvas ??= new(graphics);
            picture.Draw(painter, canvas);
        }
    }

    public void Dispose() => canvas?.Dispose();
}
