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
}
