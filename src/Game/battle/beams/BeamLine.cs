using System.Numerics;
using Engine.Models;

namespace Game.Battle;

/// <summary>Draws a beam of an effect between two points, with the lights at its ends if the effect has them.</summary>
public sealed class BeamLine
{
    /// <summary>How far apart the joints of a lightning are.</summary>
    private const float JointDistance = 0.8f;
    private const int MaxJoints = 30;

    private const float LeastWidthWithLights = 0.5f;

    private readonly SceneObject effect;
    private readonly List<Polyline> lines = [];
    private readonly (float Start, float End)[] widths;
    private readonly Transform? start;
    private readonly Transform? end;

    /// <summary>Whether the lights at the ends show together with the beam.</summary>
    private bool hasLights = true;

    public BeamLine(SceneObject effect)
    {
        this.effect = effect;
        effect.GetComponentsInChildren(lines, alsoInactive: true);
        if (lines.Count == 0)
            lines.Add(effect.AddComponent<Polyline>());
        start = effect.FindDeep("start")?.Transform;
        end = effect.FindDeep("end")?.Transform;
        widths = [.. lines.Select(line => (line.StartWidth, line.EndWidth))];
        Hide(); // until it has two places
    }

    /// <summary>A factor on the width that the effect gives the beam. A thin beam has no lights at its ends.</summary>
    public float Width
    {
        set
        {
            for (var i = 0; i < lines.Count; i++)
            {
                lines[i].StartWidth = widths[i].Start * value;
                lines[i].EndWidth = widths[i].End * value;
            }

            hasLights = value >= LeastWidthWithLights;
        }
    }

    public void Draw(Vector3 from, Vector3 to)
    {
        foreach (var line in lines)
        {
            // Lightning needs joints at which it can break.
            var joints = line.Jitter > 0 ? CountJoints(Vector3.Distance(from, to)) : 1;
            line.Count = joints + 1;
            for (var i = 0; i <= joints; i++)
                line.Set(i, Vector3.Lerp(from, to, (float)i / joints));
        }

        effect.Transform.Position = from;
        effect.Transform.Forward = to - from;
        if (start is not null)
            start.Position = from;
        if (end is not null)
            end.Position = to;
        ShowLights(hasLights);
    }

    /// <summary>Lets the beam come out of another place, and bend from there into its way.</summary>
    public void BeginAt(Vector3 source)
    {
        foreach (var line in lines)
            line.Set(0, source);
        if (start is not null)
            start.Position = source;
    }

    /// <summary>Shows only the light where the beam will begin.</summary>
    public void DrawStart(Vector3 from)
    {
        HideLines();
        start?.Position = from;
        start?.SceneObject.SetActive(true);
        end?.SceneObject.SetActive(false);
    }

    public void Hide()
    {
        HideLines();
        ShowLights(false);
    }

    /// <summary>Whether a beam can begin or end at a fighter now.</summary>
    public static bool IsReady(EntityBase? entity) => entity.IsAlive() && entity.m_Body is not null;

    public static Vector3 MiddleOf(EntityBase entity) => entity.m_Body!.DeadNode.Position;

    private static int CountJoints(float length) => Math.Clamp((int)(length / JointDistance), 1, MaxJoints);

    private void HideLines()
    {
        foreach (var line in lines)
            line.Count = 0;
    }

    private void ShowLights(bool show)
    {
        start?.SceneObject.SetActive(show);
        end?.SceneObject.SetActive(show);
    }
}
