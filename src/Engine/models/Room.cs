namespace Engine.Models;

/// <summary>
/// The ground and the walls of a room, around the place of its object. They are painted once, together with everything in the
/// room that stands still.
/// </summary>
public sealed class Room : Component
{
    /// <summary>The depth of a cell; its width is 1.</summary>
    public const float CellDepth = 1.23f;

    /// <summary>The recipe with its colours and light, such as "Game/Map/meadow"; its walls lie in the folder of that name.</summary>
    public string Style { get; set; } = "";

    /// <summary>Which one in a row of rooms this is: each of them has a floor of its own.</summary>
    public int Number { get; set; }

    public int Columns { get; set; } = 11;

    public int Rows { get; set; } = 15;

    /// <summary>Half the width of the opening in the upper wall.</summary>
    public float HalfGateWidth { get; set; } = 1.6f;

    /// <summary>How many cells the openings in the side walls are wide; 0 for none.</summary>
    public int SideGate { get; set; }

    protected override void OnEnable()
    {
        var library = Singletons.Get<ModelLibrary>();
        if (Style != "")
            library.Room = library.GetStyle(Style);
        else if (library.Room is { } currentStyle)
            Style = currentStyle.Path;
        Singletons.Get<Stage>().Room = this;
    }

    protected override void OnDisable()
    {
        var stage = Singletons.Get<Stage>();
        if (stage.Room == this)
            stage.Room = null;
    }
}
