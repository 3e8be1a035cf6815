using System.Numerics;

namespace Engine;

/// <summary>
/// Where an object is, relative to its parent. x goes right, y up, z ahead (up the screen in battle); heading 0 looks along z,
/// 90 along x. Angles are in degrees and turn about z, then x, then y.
/// </summary>
public class Transform
{
    private readonly List<Transform> children = [];
    private Vector3 localPosition;
    private Quaternion localRotation = Quaternion.Identity;
    private Vector3 localScale = Vector3.One;
    private Matrix4x4 world = Matrix4x4.Identity;

    /// <summary>Whether <see cref="world"/> has to be worked out anew.</summary>
    private bool isStale;

    /// <summary>Whether a child has worked out its place in the world since this transform last moved.</summary>
    private bool isFollowed;

    public SceneObject SceneObject { get; internal set; } = null!;

    public Transform? Parent { get; private set; }

    public int ChildCount => children.Count;

    /// <summary>The place in the parent; a node of a window works it out from its anchors.</summary>
    public virtual Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            localPosition = value;
            OnPlaceChanged();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            if (localRotation == value)
                return;
            localRotation = value;
            OnPlaceChanged();
        }
    }

    public Vector3 LocalEulerAngles
    {
        get => Angles.ToEuler(localRotation);
        set => LocalRotation = Angles.ToRotation(value);
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale == value)
                return;
            localScale = value;
            OnPlaceChanged();
        }
    }

    public Vector3 Position
    {
        get => WorldMatrix.Translation;
        set => LocalPosition = Parent is null ? value : Vector3.Transform(value, InverseMatrix(Parent));
    }

    public Quaternion Rotation
    {
        get => Parent is null ? localRotation : Quaternion.Concatenate(localRotation, Parent.Rotation);
        set => LocalRotation = Parent is null ? value : Quaternion.Concatenate(value, Quaternion.Inverse(Parent.Rotation));
    }

    public Vector3 EulerAngles
    {
        get => Angles.ToEuler(Rotation);
        set => Rotation = Angles.ToRotation(value);
    }

    /// <summary>The scale in the world. It is only an estimate where a turned child hangs below a parent of uneven scale.</summary>
    public Vector3 WorldScale => Parent is null ? localScale : localScale * Parent.WorldScale;

    /// <summary>The direction in which it looks.</summary>
    public Vector3 Forward
    {
        get => Vector3.Transform(Vector3.UnitZ, Rotation);
        set => Rotation = Angles.LookRotation(value);
    }

    /// <summary>The matrix from its own space to the world.</summary>
    public ref readonly Matrix4x4 WorldMatrix
    {
        get
        {
            if (isStale)
            {
                isStale = false;
                Version++;
                world = Parent is null ? LocalMatrix() : LocalMatrix() * Parent.WorldMatrix;
                Parent?.isFollowed = true;
            }

            return ref world;
        }
    }

    /// <summary>Rises each time when <see cref="WorldMatrix"/> is worked out anew.</summary>
    internal int Version { get; private set; }

    /// <summary>The place among its siblings; the last is drawn on top in windows.</summary>
    public int SiblingIndex
    {
        get => Parent?.children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is null)
                return;
            Parent.children.Remove(this);
            Parent.children.Insert(Math.Clamp(value, 0, Parent.children.Count), this);
            Parent.OnChildrenChanged();
        }
    }

    public Transform GetChild(int index) => children[index];

    /// <summary>
    /// Hangs it below another object, or at the top with null. It keeps its place in the world, or else its place in the parent.
    /// </summary>
    public void SetParent(Transform? parent, bool keepWorldPlace = true)
    {
        if (parent == Parent)
            return;
        for (var ancestor = parent; ancestor is not null; ancestor = ancestor.Parent)
            if (ancestor == this)
                throw new InvalidOperationException($"{SceneObject.Path} cannot hang below itself.");

        var position = Position;
        var rotation = Rotation;
        var scale = WorldScale;
        Parent?.children.Remove(this);
        Parent = parent;
        parent?.children.Add(this);
        if (keepWorldPlace)
        {
            Position = position;
            Rotation = rotation;
            LocalScale = parent is null ? scale : scale / parent.WorldScale;
        }

        MarkStale();
        OnParentChanged();
        SceneObject.RefreshActive();
    }

    public void SetAsLastSibling() => SiblingIndex = int.MaxValue;

    public void SetAsFirstSibling() => SiblingIndex = 0;

    /// <summary>Turns a point of its own space into one of the world.</summary>
    public Vector3 TransformPoint(Vector3 point) => Vector3.Transform(point, WorldMatrix);

    /// <summary>Turns a point of the world into one of its own space.</summary>
    public Vector3 InverseTransformPoint(Vector3 point) => Vector3.Transform(point, InverseMatrix(this));

    internal void Detach()
    {
        Parent?.children.Remove(this);
        Parent = null;
    }

    /// <summary>The matrix from its own space to its parent.</summary>
    protected virtual Matrix4x4 LocalMatrix()
    {
        var matrix = Matrix4x4.CreateFromQuaternion(localRotation);
        if (localScale != Vector3.One)
            matrix = Matrix4x4.CreateScale(localScale) * matrix;
        matrix.Translation = LocalPosition;
        return matrix;
    }

    /// <summary>Called after each change of its own place, size, turn or scale.</summary>
    protected virtual void OnMoved()
    {
    }

    protected virtual void OnParentChanged()
    {
    }

    /// <summary>Called when children came, left, changed places, appeared or disappeared.</summary>
    protected internal virtual void OnChildrenChanged()
    {
    }

    protected void OnPlaceChanged()
    {
        MarkStale();
        OnMoved();
    }

    /// <summary>Marks the place in the world as out of date, here and below.</summary>
    protected void MarkStale()
    {
        if (isStale)
            return;
        isStale = true;
        if (!isFollowed)
            return;
        isFollowed = false;
        foreach (var child in children)
            child.MarkStale();
    }

    private static Matrix4x4 InverseMatrix(Transform transform) =>
        Matrix4x4.Invert(transform.WorldMatrix, out var inverse) ? inverse : Matrix4x4.Identity;
}
