using System.Numerics;

namespace Game.Battle;

/// <summary>A shot that comes out of a wall of the room.</summary>
/// <param name="Start">Where, on the ground.</param>
/// <param name="Heading">Its direction in the room, in degrees.</param>
public readonly record struct WallShot(Vector3 Start, float Heading);
