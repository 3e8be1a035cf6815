namespace Engine.Models;

/// <summary>The small pictures that effects are made of.</summary>
public enum Cell
{
    Solid,
    Soft,
    Shadow,
    Glow,
    Ring,
    Spark,
    Streak,
    Puff,
    Trail,
    Burst,
    Petal,
    Leaf,
    Flame,
    Disc,
    Beam,
    Ripple,
    Mote,
    Slash,
    Foot,
    Heart,
    Crack,
    Blaze,
    Ray,
    Bolt,
    Flake,
    Drop,
    Bubble,
    Plus,
    Star,
    Paper,
    Tile,
    Skull,
    Note,
    Chevron,
    Claw,
    Danger,
    Sector,
    Spiral,

    /// <summary>A lump with a dark rim, as bodies have one.</summary>
    Chunk,

    /// <summary>Four pictures of one flame, in two rows.</summary>
    Fire,

    /// <summary>
    /// Around what lies on the ground: a dark line and a pale one around that, so that one of them stands out from any floor. They are
    /// hardly wider around a large ring than around a small one.
    /// </summary>
    Edge,

    /// <summary>The same two lines around a cell of the room.</summary>
    Frame,

    /// <summary>A red line between the same two, to be drawn as a ribbon.</summary>
    WarningLine,
}
