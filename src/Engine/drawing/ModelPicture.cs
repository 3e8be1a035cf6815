
namespace Engine.Drawing;

/// <summary>
/// A model that moves inside a window: it is drawn into <see cref="Texture"/>, which the window shows like any image. Its colours
/// are premultiplied and its first row is the lowest. Whoever made it disposes it. In runs that draw nothing there is no texture.
/// </summary>
public sealed class ModelPicture : IDisposable
{
    /// <summary>Drawn larger and then shrunk, so that edges are smooth.</summary>
    private const int Times = 2;

    private readonly Target? large;
    private readonly Target? small;
    private double start = GameTime.Real;
    private readonly SceneObject? thing;

    /// <summary>Shows a model by itself.</summary>
    public ModelPicture(string model, int width, int height) : this(width, height) => Model = model;

    /// <summary>Shows an object of the scene as it moves, with all that hangs on it; the world shows it no more.</summary>
    public ModelPicture(SceneObject thing, int width, int height) : this(width, height) => this.thing = thing;

    private ModelPicture(int width, int height)
    {
        if (Singletons.Find<Graphics>() is not { } graphics)
            return;
        large = new(graphics, width * Times, height * Times);
        small = new(graphics, width, height, depth: false);
        Singletons.Get<ModelPictures>().All.Add(this);
    }

    /// <summary>The path of the model that shows by itself.</summary>
    public string Model { get; set; } = "";

    /// <summary>A new one plays from its beginning.</summary>
    public string Clip
    {
        get;
        set => (field, start) = (value, GameTime.Real);
    } = "Idle";

    /// <summary>180 looks at the player; an object's own turns are added.</summary>
    public float Heading { get; set; } = 180;

    public float Zoom { get; set; } = 1;

    /// <summary>Off while nobody sees it: then it costs nothing.</summary>
    public bool Visible { get; set; } = true;

    public Texture? Texture => small?.Colour;

    public void Dispose()
    {
        Singletons.Find<ModelPictures>()?.All.Remove(this);
        large?.Dispose();
        small?.Dispose();
    }

    internal void Draw(ModelPainter painter)
    {
        large!.UseCleared(default);
        if (thing.Exists())
            painter.Draw(thing, Heading, large.Width, large.Height, Zoom);
        else if (thing is null)
            painter.Draw(Model, Clip, (float)(GameTime.Real - start), Heading, large.Width, large.Height, Zoom);
        large.CopyTo(small!, 0, 0, small!.Width, small.Height);
    }
}

/// <summary>Draws all models in windows before the windows themselves. The lowest layer of the picture.</summary>
public sealed class ModelPictures : ILayer
{
    private ModelPainter? painter;

    internal List<ModelPicture> All { get; } = [];

    public void Draw(Graphics graphics, float blend)
    {
        foreach (var picture in All)
            if (picture.Visible)
                picture.Draw(painter ??= new(graphics));
    }
}
