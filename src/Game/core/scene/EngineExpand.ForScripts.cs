using System.Numerics;
using System.Text;
using Game.Battle;
using Game.Core;

namespace Utility;

public static partial class EngineExpand
{
    public static float Convert(float distance, DistanceUnit from, DistanceUnit to) => distance * PixelsIn(from) / PixelsIn(to);

    public static Vector3 RotateRound(Vector3 position, Vector3 center, Vector3 axis, float angle) =>
        center + TransformTool.GetRotateVector(position - center, axis, angle);

    /// <summary>Turns the other way round than <see cref="RotateRound"/>.</summary>
    public static Vector3 RotateVectorByAxe(float degree, Vector3 axis, Vector3 v)
    {
        var angle = degree * Angles.ToRadians;
        var unit = ToUnit(axis);
        return unit == Vector3.Zero ? v * MathF.Cos(angle) : Vector3.Transform(v, Quaternion.CreateFromAxisAngle(unit, -angle));
    }

    /// <summary>
    /// Where the line through two points meets the line through two others;
    /// zero, with a word in the log, when they don't meet in one point.
    /// </summary>
    public static Vector3 GetCrossLinePoint(Vector3 p1, Vector3 p2, Vector3 p3, Vector3 p4)
    {
        var to2 = p2 - p1;
        var to3 = p3 - p1;
        var to4 = p4 - p1;
        if (Vector3.Cross(to2, to3) == Vector3.Zero && Vector3.Cross(to2, to4) == Vector3.Zero)
            return Nowhere("two line is one");
        if (Vector3.Dot(to2, Vector3.Cross(to3, to4)) != 0)
            return Nowhere("two line is not in one plane");
        var otherLine = to4 - to3;
        var across = Vector3.Cross(to2, otherLine);
        if (across == Vector3.Zero)
            return Nowhere("two line has not cross point ");
        return p1 + to2 * (Vector3.Dot(Vector3.Cross(to3, otherLine), across) / across.LengthSquared());
    }

    /// <summary>The direction over the ground that a push of the stick means to who looks through a camera.</summary>
    public static Vector3 GetInputWorldDirction(Transform camera, Vector3 direction)
    {
        var push = ToUnit(direction);
        return push.Y * camera.Forward + push.X * Vector3.Transform(Vector3.UnitX, camera.Rotation);
    }

    /// <summary>The first object of that name below another; with the flag each child's own tree comes before the next child.</summary>
    public static Transform? FindChild(Transform? root, string name, bool deepSearch)
    {
        if (!root.Exists())
            return null;
        for (var i = 0; i < root.ChildCount; i++)
        {
            var child = root.GetChild(i);
            if (child.SceneObject.Name == name)
                return child;
            if (deepSearch && FindChild(child, name, deepSearch: true) is { } deep)
                return deep;
        }

        return null;
    }

    /// <summary>Tilts an object so that it stands upright on a slope. Frozen, it looks where it looked.</summary>
    public static Quaternion GetNormalRotation(Vector3 normal, Transform t, bool frozenY)
    {
        var up = Vector3.Transform(Vector3.UnitY, t.Rotation);
        var axis = ToUnit(Vector3.Cross(up, normal));
        var angle = MathF.Acos(Math.Clamp(Vector3.Dot(ToUnit(up), ToUnit(normal)), -1, 1));
        var tilted = Quaternion.Normalize(axis == Vector3.Zero ? t.Rotation : Quaternion.CreateFromAxisAngle(axis, angle) * t.Rotation);
        return frozenY ? Angles.ToRotation(Angles.ToEuler(tilted) with { Y = t.EulerAngles.Y }) : tilted;
    }

    /// <summary>The turn that brings an object's own up and forward to two directions.</summary>
    public static Quaternion GetUpForwardRotation(Vector3 up, Vector3 forward, Transform t) =>
        TransformTool.FromTo(Vector3.Transform(Vector3.UnitY, t.Rotation), up) * TransformTool.FromTo(t.Forward, forward);

    public static Quaternion GetUpForwardRotation(Vector3 up, Vector3 forward) => TransformTool.GetUpForwardRotation(up, forward);

    public static Vector3 GetAplombVector(Vector3 v) => TransformTool.GetAplombVector(v);

    public static Vector3 GetRotateVector(Vector3 direction, Vector3 axis, float angle) =>
        TransformTool.GetRotateVector(direction, axis, angle);

    public static Vector3[] GetSectorPoint(Vector3 center, Vector3 from, Vector3 to, float minAngle) =>
        TransformTool.GetSectorPoint(center, from, to, minAngle);

    public static Vector3 GetEndPointInDistance(Vector3 start, Vector3 end, float maxDistance) =>
        TransformTool.GetEndPointInDistance(start, end, maxDistance);

    public static float GetDisFromPointToLineXZ(Vector3 point, Vector3 linePoint, Vector3 lineDirection) =>
        TransformTool.GetDisFromPointToLineXZ(point, linePoint, lineDirection);

    public static Vector3 GetInCameraMaxPos(float dis, float fieldOfView) => TransformTool.GetInCameraMaxPos(dis, fieldOfView);

    public static Vector2 GetOnSphereRandomPoint2D(float radius) => TransformTool.GetOnSphereRandomPoint2D(radius);

    public static Vector3 GetRandomVectorInCycle(Vector3 up, float radius) => TransformTool.GetRandomVectorInCycle(up, radius);

    public static Vector3 GetRandomDirectionSectorXZ(Vector3 direction, float angle, float minDistance, float maxDistance) =>
        TransformTool.GetRandomDirectionSectorXZ(direction, angle, minDistance, maxDistance);

    public static Vector3[] GetRandomDirectionPoint(Vector3 direction, float angle, float Distance, int count) =>
        TransformTool.GetRandomDirectionPoint(direction, angle, Distance, count);

    public static Vector3 GetRandomAngleDirection(Vector3 direction, float randomAngle) =>
        TransformTool.GetRandomAngleDirection(direction, randomAngle);

    /// <summary>Scatters points over a disc, denser in its middle.</summary>
    public static void RandomCycleAreaPoints(List<Vector3>? list, Vector3 center, float radius, int randomAmount, float spreadScale)
    {
        if (list is null)
            return;
        list.Clear();
        for (var i = 0; i < randomAmount; i++)
        {
            var distance = GameRandom.Value * radius;
            var turn = GameRandom.Range(0, MathF.Tau);
            list.Add(center + new Vector3(distance * MathF.Cos(turn), 0, distance * MathF.Sin(turn)));
        }
    }

    /// <summary>Swaps any two for which the comparison gives that value, the earlier one first: 1 sorts upwards.</summary>
    public static void SortListCustom<T>(List<T> list, Comparison<T> comparison, int exchangeValue)
    {
        for (var i = 0; i < list.Count - 1; i++)
            for (var j = i + 1; j < list.Count; j++)
                if (comparison(list[i], list[j]) == exchangeValue)
                    (list[i], list[j]) = (list[j], list[i]);
    }

    public static List<T> SortListCustomNew<T>(List<T> list, Comparison<T> comparison, int exchangeValue)
    {
        List<T> sorted = [.. list];
        SortListCustom(sorted, comparison, exchangeValue);
        return sorted;
    }

    /// <summary>Gives a component to an object and all below it, where it is missing.</summary>
    public static void AddChildComponent<T>(SceneObject sceneObject) where T : Component, new() =>
        ForAll(sceneObject.Transform, static child => child.GetOrAddComponent<T>());

    public static void RemoveChildComponent<T>(SceneObject sceneObject) where T : Component =>
        ForAll(sceneObject.Transform, static child => child.GetComponent<T>()?.Destroy());

    /// <summary>Puts all below an object on a layer, but not the object itself.</summary>
    public static void ChangeLayerRecursively(Transform? transform, string name)
    {
        var layer = LayerManager.NameToLayer(name);
        if (layer < 0 || !transform.Exists())
            return;
        for (var i = 0; i < transform.ChildCount; i++)
            ForAll(transform.GetChild(i), sceneObject => sceneObject.Layer = layer);
    }

    /// <summary>The ground is flat: there is no height to find.</summary>
    public static bool GetMapY(ref Vector3 position) => false;

    public static bool CheckBytes(byte[] bytes, int count, int[] expected) => FileEncoder.CheckBytes(bytes, count, expected);

    /// <summary>As <see cref="FileEncoder"/> finds it, but a text of one letter or none is looked at as well.</summary>
    public static Encoding GetEncoding(byte[] bytes, Encoding defaultEncoding)
    {
        var unmarkedEncoding = IsUTF8WithoutBom(bytes) ? new UTF8Encoding(encoderShouldEmitUTF8Identifier: false) : defaultEncoding;
        return FileEncoder.GetEncoding(bytes, unmarkedEncoding, out _);
    }

    public static bool IsUTF8WithoutBom(byte[] bytes) => FileEncoder.IsUTF8Byte(bytes);

    private static Vector3 Nowhere(string why)
    {
        Debug.Log(why);
        return Vector3.Zero;
    }

    private static void ForAll(Transform transform, Action<SceneObject> call)
    {
        call(transform.SceneObject);
        for (var i = 0; i < transform.ChildCount; i++)
            ForAll(transform.GetChild(i), call);
    }
}
