using System.Numerics;
using Game.Battle;

namespace Common;

/// <summary>A part of the screen in which a touch may begin, given in parts of its width and height.</summary>
public abstract class ScreenArea
{
    /// <param name="position">In units from the lower left corner.</param>
    public bool Contains(Vector2 position) => ContainsPart(position / new Vector2(GameLogic.Width, GameLogic.Height));

    protected abstract bool ContainsPart(Vector2 part);
}

public sealed class ScreenCycleArea(Vector2 center, float radius) : ScreenArea
{
    protected override bool ContainsPart(Vector2 part) => Vector2.DistanceSquared(part, center) <= radius * radius;
}

public sealed class ScreenRectArea(float left, float bottom, float width, float height) : ScreenArea
{
    protected override bool ContainsPart(Vector2 part) =>
        part.X >= left && part.X <= left + width
            && part.Y >= bottom && part.Y <= bottom + height;
}
