using System.Numerics;
using Engine.Drawing;
using Engine.Models;

namespace Engine.Ui;

/// <summary>
/// Sparks, rings and stars in a window, from the same recipes as in battle. They are drawn in order with the other nodes.
/// </summary>
public sealed class UiEffect : Graphic, IUpdate
{
    private readonly List<Spray> sprays = [];

    /// <summary>The age at which the last particle is gone.</summary>
    private float endTime;
    private int seed;

    /// <summary>The path of the recipe; setting it begins the effect.</summary>
    public string Recipe
    {
        get;
        set
        {
            field = value;
            sprays.Clear();
            endTime = 0;
            if (Singletons.Get<ModelLibrary>().Find(value) is { } model)
                Collect(model.Recipe.Root);
            else
                Log.ErrorOnce($"There is no effect '{value}'.");
            Play();
        }
    } = "";

    /// <summary>Seconds since the effect began.</summary>
    public float Age { get; private set; }

    /// <summary>Units of the screen for one metre of the recipe.</summary>
    public float Scale { get; set; } = 70;

    /// <summary>Whether the object goes when all particles are gone.</summary>
    public bool EndsItself { get; init; }

    /// <summary>Whether all particles are gone.</summary>
    public bool IsOver => Age >= endTime;

    /// <summary>Whether the effect goes on until it is removed.</summary>
    public bool IsEndless => float.IsPositiveInfinity(endTime);

    /// <summary>Plays the effect from its beginning.</summary>
    public void Play()
    {
        Age = 0;
        seed = GameRandom.Range(0, 1000);
        MarkChanged();
    }

    public void Update()
    {
        if (IsOver)
        {
            if (EndsItself)
                SceneObject.Destroy();
            return;
        }

        Age += GameTime.RealDelta;
        MarkChanged();
    }

    protected internal override void Draw(Brush brush)
    {
        brush.UseTexture(brush.Cells);
        foreach (var spray in sprays)
            for (var i = 0; i < spray.Count; i++)
                if (SprayPainter.TryFind(spray, Age, seed, i, out var particle))
                    Draw(brush, spray, particle);
    }

    private void Draw(Brush brush, Spray spray, in Particle particle)
    {
        var direction = particle.Direction;
        var position = (direction * particle.Distance + new Vector2(0, particle.Height)) * Scale;
        var size = new Vector2(spray.Stretch, 1) * particle.Size * Scale;
        var angle = spray is { PointsAhead: true, IsUpright: false } ? MathF.Atan2(direction.Y, direction.X) : particle.Turn;
        brush.AddParticle(spray.Cell, position, size, angle, particle.Ink);
    }

    private void Collect(Node node)
    {
        foreach (var spray in node.Sprays)
        {
            sprays.Add(spray);
            endTime = MathF.Max(endTime, spray.RepeatSeconds > 0 ? float.PositiveInfinity : spray.Start + spray.LifeSeconds);
        }

        foreach (var child in node.Children)
            Collect(child);
    }
}
