using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A body that a cast has met.</summary>
public readonly record struct CastHit(Collider Collider, float Distance, Vector3 Point, Vector3 Normal);

/// <summary>
/// All bodies: casts that return every hit, nearest first, and contacts when bodies begin and cease to touch.
/// Bodies are where they were at the last fixed step.
/// </summary>
public sealed class CollisionWorld
{
    private readonly List<Collider> bodies = [];
    private readonly CollisionGrid grid;
    private readonly List<Collider> nearBodies = [];
    private readonly HashSet<(Collider, Collider)> ignoredPairs = [];

    /// <summary>The bodies that touch each other, with the step in which that was last seen. The lower id comes first.</summary>
    private readonly Dictionary<(Collider First, Collider Second), int> contacts = [];
    private readonly List<(Collider First, Collider Second, bool Enter)> events = [];
    private int lastId;
    private int step;

    public CollisionWorld() => grid = new(bodies);

    [ForScripts]
    public int Count => bodies.Count;

    /// <summary>Keeps two bodies from having contacts, for as long as both exist.</summary>
    public void Ignore(Collider a, Collider b, bool ignore = true)
    {
        if (ignore)
            ignoredPairs.Add(OrderedPair(a, b));
        else
            ignoredPairs.Remove(OrderedPair(a, b));
    }

    public int RayCast(Vector3 from, Vector3 direction, float length, uint layers, List<CastHit> hits) =>
        Cast(Shape.Sphere(0), from, Quaternion.Identity, direction, length, layers, hits);

    public int SphereCast(float radius, Vector3 from, Vector3 direction, float length, uint layers, List<CastHit> hits) =>
        Cast(Shape.Sphere(radius), from, Quaternion.Identity, direction, length, layers, hits);

    public int CapsuleCast(float radius, float height, Vector3 from, Vector3 direction, float length, uint layers, List<CastHit> hits) =>
        Cast(Shape.Capsule(radius, height), from, Quaternion.Identity, direction, length, layers, hits);

    public int BoxCast(Vector3 size, Vector3 from, Quaternion rotation, Vector3 direction, float length, uint layers, List<CastHit> hits) =>
        Cast(Shape.Box(size), from, rotation, direction, length, layers, hits);

    /// <summary>
    /// Moves a shape along a unit direction and fills the list with all bodies on its way, nearest first. A length of 0 finds
    /// what the shape overlaps where it is. Answers how many there are.
    /// </summary>
    public int Cast(in Shape shape, Vector3 from, Quaternion rotation, Vector3 direction, float length, uint layers, List<CastHit> hits)
    {
        hits.Clear();
        var pose = new Pose(from, rotation);
        var extent = pose.ExtentOf(shape);
        var to = from + direction * length;
        grid.Find(Vector3.Min(from, to) - extent, Vector3.Max(from, to) + extent, layers, nearBodies);
        // A sweep needs a direction even where it has no length.
        var along = direction == Vector3.Zero ? Vector3.UnitZ : direction;
        foreach (var body in nearBodies)
            if (ShapeTests.Sweep(shape, pose, along, length, body.CastShape, body.Pose, out var distance, out var point, out var normal))
                hits.Add(new(body, distance, point, normal));
        hits.Sort(static (a, b) => a.Distance != b.Distance ? a.Distance.CompareTo(b.Distance) : a.Collider.Id.CompareTo(b.Collider.Id));
        return hits.Count;
    }

    internal void Add(Collider body)
    {
        if (body.Id == 0)
        {
            lastId++;
            body.Id = lastId;
        }

        bodies.Add(body);
        // A new body counts as changed in the coming step, so that it meets what already stands there.
        body.FollowObject(step + 1);
        grid.UpdateCells(body);
    }

    internal void Remove(Collider body)
    {
        bodies.Remove(body);
        grid.Remove(body);
        // A body that is only hidden comes back, and then still passes through the same ones.
        if (ignoredPairs.Count > 0 && !body.Exists())
            ForgetIgnored(body);
    }

    /// <summary>Called for a body whose layer has changed: the grid keeps a copy of it.</summary>
    internal void OnLayerChanged(Collider body)
    {
        grid.Remove(body);
        grid.UpdateCells(body);
    }

    /// <summary>Takes over where all bodies are now, then tells who began and who ceased to touch, in the order of their ids.</summary>
    internal void Step()
    {
        step++;
        foreach (var body in bodies)
            if (body.FollowObject(step))
                grid.UpdateCells(body);

        // Few components listen to contacts, so contacts are only looked for around the bodies of those.
        foreach (var body in bodies)
            if (body.SceneObject.HearsContacts)
                FindContacts(body);
        FindPartings();

        events.Sort(static (a, b) => a.First.Id != b.First.Id ? a.First.Id.CompareTo(b.First.Id) : a.Second.Id.CompareTo(b.Second.Id));
        for (var i = 0; i < events.Count; i++)
        {
            var (first, second, hasBegun) = events[i];
            NotifyContact(first, second, hasBegun);
            NotifyContact(second, first, hasBegun);
        }

        events.Clear();
    }

    private void ForgetIgnored(Collider body) => ignoredPairs.RemoveWhere(pair => pair.Item1 == body || pair.Item2 == body);

    private void FindContacts(Collider body)
    {
        grid.Find(body.Min, body.Max, uint.MaxValue, nearBodies);
        foreach (var other in nearBodies)
        {
            if (other == body || (body.ChangedStep != step && other.ChangedStep != step))
                continue;
            // If both bodies listen, only the one with the lower id looks for their contact.
            if (other.Id < body.Id && other.SceneObject.HearsContacts)
                continue;
            if (!ShapeTests.Overlap(body.Shape, body.Pose, other.Shape, other.Pose))
                continue;
            var pair = OrderedPair(body, other);
            if (ignoredPairs.Count > 0 && ignoredPairs.Contains(pair))
                continue;
            ref var lastSeenStep = ref CollectionsMarshal.GetValueRefOrAddDefault(contacts, pair, out var wasTouching);
            lastSeenStep = step;
            if (!wasTouching)
                events.Add((pair.First, pair.Second, true));
        }
    }

    private void FindPartings()
    {
        foreach (var (pair, seenStep) in contacts)
        {
            if (seenStep == step)
                continue;
            var (first, second) = pair;
            var haveMoved = first.ChangedStep == step || second.ChangedStep == step;
            if (haveMoved || !first.IsRunning || !second.IsRunning)
                events.Add((first, second, false));
        }

        foreach (var (first, second, hasBegun) in events)
            if (!hasBegun)
                contacts.Remove((first, second));
    }

    private static void NotifyContact(Collider ownBody, Collider other, bool hasBegun)
    {
        if (!ownBody.Exists())
            return;
        var sceneObject = ownBody.SceneObject;
        for (var i = 0; i < sceneObject.Components.Length; i++)
        {
            if (sceneObject.Components[i] is not IContacts listener || !sceneObject.Components[i].IsRunning)
                continue;
            try
            {
                if (hasBegun)
                    listener.OnContactEnter(ownBody, other);
                else
                    listener.OnContactExit(ownBody, other);
            }
            catch (Exception e)
            {
                Guard.Report(listener, e);
            }
        }
    }

    private static (Collider First, Collider Second) OrderedPair(Collider a, Collider b) => a.Id < b.Id ? (a, b) : (b, a);
}
