using System.Numerics;
using Engine.Models;

namespace Game.Battle;

/// <summary>Draws a beam of an effect between two points, with the lights at its ends if the effect has them.</summary>
internal sealed class BeamLine(SceneObject effect)
{
    private const float Joint = 0.8f;

    private readonly Polyline line = effect.GetComponentInChildren<Polyline>(alsoInactive: true) ?? effect.AddComponent<Polyline>();
    private readonly Transform? start = effect.FindDeep("start")?.Transform;
    private readonly Transform? end = effect.FindDeep("end")?.Transform;

    public void Draw(Vector3 from, Vector3 to)
    {
        // Lightning needs joints at which it can break.
        var joints = line.Jitter > 0 ? Math.Clamp((int)(Vector3.Distance(from, to) / Joint), 1, 30) : 1;
        line.Count = joints + 1;
        for (var i = 0; i <= joints; i++)
            line.Set(i, Vector3.Lerp(from, to, (float)i / joints));
        effect.Transform.Position = from;
        effect.Transform.Forward = to - from;
        if (start is not null)
            start.Position = from;
        if (end is not null)
            end.Position = to;
    }

    public void Hide() => line.Count = 0;

    /// <summary>Whether a beam can begin or end at a fighter now.</summary>
    public static bool IsReady(EntityBase? entity) => entity.Exists() && !entity.GetIsDead() && entity.m_Body is not null;

    public static Vector3 MiddleOf(EntityBase entity) => entity.m_Body!.DeadNode.Position;
}
