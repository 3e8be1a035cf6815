using System.Numerics;

namespace Game.Battle;

/// <summary>Marks the ground where a fighter will come down, as far as he hurts there.</summary>
internal sealed class LandingMark
{
    /// <summary>How far around a heavy fighter the ground breaks.</summary>
    public const float QuakeRadius = 1.8f;

    private const int MarkEffect = 10007032;

    private readonly OwnEffect mark = new();

    public void Show(Vector3 position, float radius)
    {
        if (mark.Shown is null)
            mark.ShowInRoom(GameLogic.PlayEffect(MarkEffect, position with { Y = 0 }));
        mark.Shown?.Transform.LocalScale = new(2 * radius);
    }

    public void End() => mark.End();
}
