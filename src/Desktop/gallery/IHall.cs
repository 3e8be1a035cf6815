using Engine;

namespace Desktop.Gallery;

/// <summary>One kind of content that the gallery shows.</summary>
public interface IHall
{
    string Name { get; }

    IEnumerable<string> Paths { get; }

    /// <summary>Puts a piece before the visitor; what it hangs on <paramref name="stand"/> goes with it.</summary>
    void Show(string path, SceneObject stand);
}
