using System.Numerics;
using ClientLogic;
using Engine;
using Game.Battle;

namespace Pictures.Tests;

/// <summary>Holds what hurts fighters against what the player sees of it.</summary>
public sealed class HarmTests : PictureTest
{
    /// <summary>What lasts as long stays until its maker takes it away.</summary>
    private const float Seconds = 1.5f;

    private const int FramesBetweenPictures = 3;

    /// <summary>Smoke that is still there after a strike is no strike any more.</summary>
    private const float FaintPart = 0.2f;

    /// <summary>The last two pictures of a strike that fades are faint, and widths are measured in steps of a tenth.</summary>
    private const float TimeTolerance = 0.11f, WidthTolerance = 0.11f;

    [Fact]
    public void Each_area_is_seen_as_long_and_as_large_as_it_hurts()
    {
        Desktop.Catalogues.Register();
        var isReady = false;
        GameTable.Instance.CacheConfig(() => isReady = true);
        while (!isReady)
            Loop.RunFrame();
        SparringGround.Open(seed: 1);
        GameNode.m_Room.SetActive(false);
        // All others hang on something that shows where they are.
        var paths = Singletons.Get<ContentFolder>().Paths("effects")
            .Where(static path => path.StartsWith("Game/Effects/", StringComparison.Ordinal) && !path.Contains("/_"));
        Assert.Equal("", string.Join('\n', paths.Order().SelectMany(Compare)));
    }

    private IEnumerable<string> Compare(string path)
    {
        var effect = Make(path);
        var areas = new List<SkillAloneAttrGoodBase>();
        effect.GetComponentsInChildren(areas, alsoInactive: true);
        var bodies = areas.Select(static area => area.GetCollider()).OfType<SphereCollider>().ToList();
        var hurtsHero = !areas.Exists(static area => area is BulletTriggerCtrl { checkPlayer: false });
        float hurtsUntil = 0, radius = 0, drawnRadius = 0;
        var pictures = new List<(float Time, float Part)>();
        for (var time = 0f; time < Seconds && bodies.Count > 0; time += FramesBetweenPictures * GameTime.Delta)
        {
            foreach (var body in bodies.Where(static body => body.Exists() && body is { Enabled: true, SceneObject.ActiveInHierarchy: true }))
            {
                hurtsUntil = time;
                radius = Math.Max(radius, body.Radius * body.Transform.WorldScale.X);
            }

            for (var frame = 0; frame < FramesBetweenPictures; frame++)
                Loop.RunFrame();
            Draw();
            pictures.Add((time, Part(IsLit)));
            drawnRadius = Math.Max(drawnRadius, FindRadius());
        }

        if (effect.Exists())
            effect.Destroy();
        Loop.RunFrame();
        if (pictures.Count == 0)
            yield break;
        var faint = pictures.Max(static picture => picture.Part) * FaintPart;
        var seenUntil = pictures.FindLast(picture => picture.Part > faint).Time;
        if (hurtsUntil > seenUntil + TimeTolerance)
            yield return $"{path} hurts for {hurtsUntil:F2} s, and is seen for {seenUntil:F2} s";
        // What strikes monsters only may reach a little farther.
        if (hurtsHero && radius > drawnRadius + WidthTolerance)
            yield return $"{path} hurts up to {radius:F1} from its middle, and is drawn up to {drawnRadius:F1}";
    }

    /// <summary>How far to the left or right of the middle something is drawn on the ground.</summary>
    private float FindRadius()
    {
        const int Steps = 40;
        const float StepWidth = 0.1f;
        for (var step = Steps; step > 0; step--)
            if (IsLit(At(step * StepWidth, 0, 0)) || IsLit(At(-step * StepWidth, 0, 0)))
                return step * StepWidth;
        return 0;
    }

    private static bool IsLit(Vector3 colour) => colour.X + colour.Y + colour.Z > 0.35f;
}
