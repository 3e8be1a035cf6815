// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using System.Numerics;
using Engine;
using Engine.Models;

namespace Game.Battle;
/// <summary>Draws a beam of an effect between two points, with the lights at its ends if the effect has them.</summary>
internal sealed class BeamLine(SceneObject effect)
{
    public void Draw(Vector3 from, Vector3 to) => throw new System.NotImplementedException();
    public void Hide() => throw new System.NotImplementedException();
    /// <summary>Whether a beam can begin or end at a fighter now.</summary>
    public static bool IsReady(EntityBase? entity) => throw new System.NotImplementedException();
    public static Vector3 MiddleOf(EntityBase entity) => throw new System.NotImplementedException();
}
