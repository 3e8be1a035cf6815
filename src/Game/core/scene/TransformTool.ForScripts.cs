using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Engine.Ui;
using Game.Services;
using Utility;

namespace Game.Core;

public static partial class TransformTool
{
    public static void SetActive(SceneObject? sceneObject, bool active) => SetActiveSelf(sceneObject, active);

    public static void SetActive(Transform? transform, bool active) => SetActiveSelf(transform?.SceneObject, active);

    /// <summary>Switches an object and, each by itself, all below it.</summary>
    public static void SetActiveChildren(Transform? transform, bool active) =>
        ForAll(transform, sceneObject => sceneObject.SetActive(active));

    /// <summary>Sets the layer of those in the tree that have a name.</summary>
    public static void SetLayerChildrenByName(Transform? transform, string name, int layer) =>
        ForAll(transform, sceneObject => sceneObject.Layer = sceneObject.Name == name ? layer : sceneObject.Layer);

    /// <summary>The first object of that name, or at that path, below another: its own children first.</summary>
    public static Transform? DeepSearch(Transform? t, string s)
    {
        if (!t.Exists())
        {
            Debug.LogWarning("transform is null:");
            return null;
        }

        if (t.SceneObject.Find(s) is { } direct)
            return direct.Transform;
        for (var i = 0; i < t.ChildCount; i++)
            if (DeepSearch(t.GetChild(i), s) is { } deep)
                return deep;
        return null;
    }

    /// <summary>Puts a tree where another one is, node by node of the same name.</summary>
    public static void CopyTransforms(Transform src, Transform dst)
    {
        dst.Position = src.Position;
        dst.Rotation = src.Rotation;
        for (var i = 0; i < dst.ChildCount; i++)
            if (src.SceneObject.Find(dst.GetChild(i).SceneObject.Name) is { } same)
                CopyTransforms(same.Transform, dst.GetChild(i));
    }

    /// <summary>Puts an object in the place of another one, which ends.</summary>
    public static void ReplaceSceneObject(SceneObject old, SceneObject replacement)
    {
        if (old.Transform.Parent is { } parent)
            replacement.Transform.SetParent(parent);
        CopyTransforms(old.Transform, replacement.Transform);
        old.Destroy();
    }

    /// <param name="immediate">They stop and leave their parent at once, not at the end of the frame.</param>
    public static void RemoveAllChild(Transform? parent, bool immediate = false)
    {
        for (var i = parent.Exists() ? parent.ChildCount - 1 : -1; i >= 0; i--)
        {
            var child = parent!.GetChild(i);
            child.SceneObject.Destroy();
            if (!immediate)
                continue;
            SetActive(child, false);
            child.SetParent(null);
        }
    }

    /// <summary>As <see cref="RemoveAllChild"/>, but they are gone from sight at once.</summary>
    public static void DestroyChildren(Transform? transform)
    {
        for (var i = transform.Exists() ? transform.ChildCount - 1 : -1; i >= 0; i--)
            DestroyTransform(transform!.GetChild(i));
    }

    public static void DestroyTransform(Transform? transform)
    {
        SetActive(transform, false);
        if (transform.Exists())
            transform.SceneObject.Destroy();
    }

    /// <inheritdoc cref="TryGetComponent{T}(SceneObject?)"/>
    [return: NotNullIfNotNull(nameof(component))]
    public static T? TryGetComponent<T>(this Component? component) where T : Component, new() =>
        component?.SceneObject.GetOrAddComponent<T>();

    /// <inheritdoc cref="TryGetComponent{T}(SceneObject?)"/>
    [return: NotNullIfNotNull(nameof(sceneObject))]
    public static T? AddMissingComponent<T>(this SceneObject? sceneObject) where T : Component, new() =>
        sceneObject?.GetOrAddComponent<T>();

    public static float Multiply(float p1x, float p1y, float p2x, float p2y, float p0x, float p0y) =>
        EngineMathExpand.Multiply(p1x, p1y, p2x, p2y, p0x, p0y);

    public static bool IsInRect(Vector3 point, Vector3 v0, Vector3 v1, Vector3 v2, Vector3 v3) =>
        EngineMathExpand.IsInRect(point, v0, v1, v2, v3);

    public static bool CheckPosInRect(Vector3 checkPos, Vector3 startPos, Quaternion r, float dis, float leftOffset, float forwardOffset) =>
        EngineMathExpand.CheckPosInRect(checkPos, startPos, r, dis, leftOffset, forwardOffset);

    public static bool CycleInRect(Vector3 center, float R, Vector3 v0, Vector3 v1, Vector3 v2, Vector3 v3) =>
        EngineMathExpand.CycleInRect(center, R, v0, v1, v2, v3);

    public static Vector2[] GetCycleTangentPoint(Vector2 point, Vector2 centre, float radius) =>
        EngineMathExpand.GetCycleTangentPoint(point, centre, radius);

    public static bool CycleInSectorAreaXZ(Vector3 center, float targetR,
        Vector3 sectorPos, Vector3 sectorForward, float sectorR, float sectorAngle) =>
        EngineMathExpand.CycleInSectorAreaXZ(center, targetR, sectorPos, sectorForward, sectorR, sectorAngle);

    /// <summary>Whether a circle touches a sector, to the last corner of it.</summary>
    public static bool CycleInSector(Vector3 center, float targetR,
        Vector3 sectorPos, Vector3 sectorForward, float sectorR, float sectorAngle)
    {
        // Beside the angle it can only reach over one of the two edges.
        return EngineMathExpand.IsNear(center, targetR, sectorPos, sectorForward, sectorR, sectorAngle)
            ?? (TouchesEdge(sectorAngle / 2) || TouchesEdge(-sectorAngle / 2));

        bool TouchesEdge(float turn)
        {
            var offset = (center - sectorPos) with { Y = 0 };
            var edge = Angles.Direction(Angles.Heading(sectorForward) + turn);
            return Vector3.DistanceSquared(offset, edge * Math.Clamp(Vector3.Dot(offset, edge), 0, sectorR)) <= targetR * targetR;
        }
    }

    public static bool TwoCycleIsCross(float c1x, float c1y, float r1, float c2x, float c2y, float r2) =>
        Vector2.DistanceSquared(new(c1x, c1y), new(c2x, c2y)) <= (r1 + r2) * (r1 + r2);

    /// <summary>Adds something that a click does, after its sound; what others have added stays.</summary>
    public static void AddListener(this Button? button, Action? action,
        [IdOf("Sound_sound")] SoundButtonType type = SoundButtonType.eButton_Big)
    {
        if (button.Exists())
            button.Click += () =>
            {
                SoundManager.Instance?.PlayUI((int)type);
                action?.Invoke();
            };
    }

    public static Vector2 GetOnSphereRandomPoint2D(float radius)
    {
        var (sin, cos) = MathF.SinCos(GameRandom.Range(0, MathF.Tau));
        return new(cos * radius, sin * radius);
    }

    /// <summary>A point on the disc that stands upright on a direction.</summary>
    public static Vector3 GetRandomVectorInCycle(Vector3 up, float radius)
    {
        var direction = Angles.Direction(GameRandom.Range(0f, 360f));
        // The root spreads the points evenly: there is more room far from the middle.
        var point = direction * MathF.Sqrt(GameRandom.Value) * radius;
        return Vector3.Transform(point, FromTo(Vector3.UnitY, up));
    }

    /// <summary>A vector within an angle to both sides of a direction, with a length between the two.</summary>
    public static Vector3 GetRandomDirectionSectorXZ(Vector3 direction, float angle, float minDistance, float maxDistance) =>
        Turned(direction, GameRandom.Range(-angle / 2, angle / 2)) * GameRandom.Range(minDistance, maxDistance);

    /// <summary>
    /// Vectors of one length that spread over an angle, from its left edge on, each by chance a little further to the right.
    /// </summary>
    public static Vector3[] GetRandomDirectionPoint(Vector3 direction, float angle, float Distance, int count)
    {
        var directions = new Vector3[count];
        var turn = -angle / 2;
        for (var i = 0; i < count; i++)
        {
            directions[i] = Turned(direction, turn) * Distance;
            // A single one has no step to the next.
            if (count > 1)
                turn = GameRandom.Range(turn, (turn + angle / (count / 2)) % (angle / 2));
        }

        return directions;
    }

    /// <summary>A direction that misses another one a little, up, down and to the sides.</summary>
    public static Vector3 GetRandomAngleDirection(Vector3 direction, float randomAngle)
    {
        var miss = Angles.ToRotation(new(GameRandom.Range(-randomAngle, randomAngle), GameRandom.Range(-randomAngle, randomAngle), 0));
        return Vector3.Transform(Vector3.Transform(Vector3.UnitZ, miss), Angles.LookRotation(direction));
    }

    /// <summary>The ends of so many equal parts between two numbers.</summary>
    public static float[] GetPartValue(float min, float max, int count) =>
        [.. Enumerable.Range(1, count).Select(i => min + (max - min) * i / count)];

    /// <summary>Some of these ends by chance, in steps of two to four, round again after the last.</summary>
    public static float[] GetRadomValues(float min, float max, int Count, int radomCount)
    {
        var parts = GetPartValue(min, max, Count);
        var values = new float[radomCount];
        var low = 1;
        for (var i = 0; i < radomCount; i++)
        {
            var drawn = GameRandom.Range(low, (low + 3) % Count);
            values[i] = parts[drawn % Count];
            low = (drawn + 2) % Count;
        }

        return values;
    }

    public static Quaternion GetUpForwardRotation(Vector3 up, Vector3 forward) =>
        FromTo(Vector3.UnitY, up) * FromTo(Vector3.UnitZ, forward);

    public static Quaternion GetForwardUpRotation(Vector3 forward, Vector3 up) =>
        FromTo(Vector3.UnitZ, forward) * FromTo(Vector3.UnitY, up);

    /// <summary>The start, or a point nearer to the end when the start is too far from it.</summary>
    public static Vector3 GetEndPointInDistance(Vector3 start, Vector3 end, float maxDistance)
    {
        var distance = Vector3.Distance(start, end);
        return maxDistance < distance ? end + (start - end) * (maxDistance / distance) : start;
    }

    /// <summary>How far a point lies from a line that begins somewhere, seen from above.</summary>
    public static float GetDisFromPointToLineXZ(Vector3 point, Vector3 linePoint, Vector3 lineDirection)
    {
        var offset = (point - linePoint) with { Y = 0 };
        var along = EngineExpand.ToUnit(lineDirection with { Y = 0 });
        return (offset - along * Math.Max(0, Vector3.Dot(offset, along))).Length();
    }

    /// <summary>Whether two points are as good as the same.</summary>
    public static bool PosCompare(Vector3 a, Vector3 b) => Vector3.DistanceSquared(a, b) < 0.010000001f;

    /// <summary>Points along an arc around a centre, at least that many degrees from each other.</summary>
    public static Vector3[] GetSectorPoint(Vector3 center, Vector3 from, Vector3 to, float minAngle)
    {
        var a = from - center;
        var b = to - center;
        var angle = MathF.Acos(Math.Clamp(Vector3.Dot(Vector3.Normalize(a), Vector3.Normalize(b)), -1, 1)) * Angles.ToDegrees;
        var parts = angle / minAngle;
        if (parts < 2 || !float.IsFinite(parts) || Vector3.Cross(a, b) == Vector3.Zero)
            return [from, to];
        var count = (int)parts;
        return [.. Enumerable.Range(0, count + 1).Select(i =>
            center + Vector3.Normalize(GetRotateVector(a, Vector3.Cross(a, b), angle * i / count))
                * float.Lerp(a.Length(), b.Length(), (float)i / count))];
    }

    /// <summary>Half the width and half the height of what a camera sees at a distance, and the distance.</summary>
    /// <param name="fieldOfView">From the lower to the upper edge of the picture, in degrees.</param>
    public static Vector3 GetInCameraMaxPos(float dis, float fieldOfView)
    {
        var device = Singletons.Get<Device>();
        var half = MathF.Tan(fieldOfView * Angles.ToRadians / 2) * dis;
        return new(half * device.ScreenWidth / device.ScreenHeight, half, dis);
    }

    /// <summary>The direction turned to the right, with length 1; one without a length stays so.</summary>
    private static Vector3 Turned(Vector3 direction, float angle) =>
        EngineExpand.ToUnit(GetRotateVector(direction, Vector3.UnitY, angle));

    /// <summary>The shortest turn from one direction to another; none to one without a length.</summary>
    internal static Quaternion FromTo(Vector3 from, Vector3 to)
    {
        to = EngineExpand.ToUnit(to);
        var turn = new Quaternion(Vector3.Cross(from, to), 1 + Vector3.Dot(from, to));
        return turn.Length() < 1e-4f ? Quaternion.CreateFromAxisAngle(GetAplombVector(from), MathF.PI) : Quaternion.Normalize(turn);
    }
}
