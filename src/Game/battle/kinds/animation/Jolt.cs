// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using System.Numerics;
using Engine;

namespace Game.Battle;
/// <summary>A short swing of a node about its rest, which dies away: flatter and wider, or to the side.</summary>
internal sealed class Jolt
{
    internal readonly record struct Form(float Squash = 0, float Shift = 0, float Seconds = 0, int Swings = 0);
    /// <summary>Takes over a node at rest; the one before goes back to its own.</summary>
    public void Bind(Transform? node, Form form) => throw new System.NotImplementedException();
    /// <summary>Begins, or begins again.</summary>
    public void Start() => throw new System.NotImplementedException();
    public void Step(float delta) => throw new System.NotImplementedException();
}
