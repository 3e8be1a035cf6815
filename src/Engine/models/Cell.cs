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
}
