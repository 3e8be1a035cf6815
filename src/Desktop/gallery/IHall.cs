using Engine;

namespace Desktop.Gallery;

/// <summary>One kind of content that the gallery shows.</summary>
public interface IHall
{
    string Name { get; }

    IEnumerable<string> Paths { get; }

    /// <summary>
    /// How many game frames after a piece was put up each of its pictures is taken. By then its layout is done and its clips are under way.
    /// </summary>
    IReadOnlyList<int> PictureFrames => [25];

    /// <summary>Shows a piece. What is made below <paramref name="stand"/> disappears with the piece.</summary>
    void Show(string path, SceneObject stand);

    /// <summary>Called when the visitor goes on to the next piece.</summary>
    void Leave()
    {
    }
}
