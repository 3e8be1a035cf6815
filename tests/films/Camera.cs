using Desktop;
using Engine;
using Engine.Drawing;
using Engine.Ui;

namespace Films;

/// <summary>
/// Looks at the game as a player does, in small pictures. It has to be there before the game starts, and is put away after its servers: the
/// game ends with it.
/// </summary>
public sealed class Camera : IDisposable
{
    private const int Width = 180, Height = 320;

    private readonly Host host;

    /// <summary>Models stand still from now on, and what swings or grows when it comes only fades: so each cell shows one thing after the other.</summary>
    public Camera()
    {
        Catalogues.Register();
        host = new(new() { Headless = true, Size = (Width, Height) });
        Singletons.Get<ModelPictures>().AreStill = true;
        foreach (var motion in Singletons.Get<ViewFiles>().Theme.Motions)
            foreach (var movement in (ReadOnlySpan<string>)["x", "y", "scale", "turn"])
                motion.Tracks.Remove(movement);
    }

    /// <summary>What is seen now.</summary>
    public Shot Take() => new(Screenshot.Read(host.Draw(), Width, Height), Width, Height);

    public void Dispose() => host.Dispose();
}
