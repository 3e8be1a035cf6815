using System.Collections.Immutable;
using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>
/// A thing in the scene: a name, a place (<see cref="Transform"/>) and components. It stays until the end of the frame in
/// which it is destroyed; whoever keeps one asks <see cref="Existence.Exists(SceneObject?)"/> before using it later.
/// </summary>
public sealed partial class SceneObject
{
    private ImmutableArray<Component> components = [];
    private bool activeSelf = true;

    public SceneObject(string name, SceneObject? parent = null) : this(name, new Transform(), parent)
    {
    }

    public SceneObject(string name, Transform transform, SceneObject? parent = null)
    {
        Name = name;
        Scene = Singletons.Get<Scene>();
        Transform = transform;
        transform.SceneObject = this;
        Scene.Add(this);
        ActiveInHierarchy = true;
        if (parent is not null)
            transform.SetParent(parent.Transform, keepWorldPlace: false);
    }

    public string Name { get; set; }

    /// <summary>A number that no other object has; each gets its own when it is first asked for.</summary>
    [ForScripts]
    public int InstanceID
    {
        get
        {
            if (field == 0)
                field = Scene.NextInstanceID();
            return field;
        }
    }

    public string Tag { get; set; } = "";

    /// <summary>The collision layer, 0 to 31.</summary>
    public int Layer
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            foreach (var component in components)
                if (component is Collider { IsRunning: true } body)
                    Singletons.Get<CollisionWorld>().OnLayerChanged(body);
        }
    }

    /// <summary>Whether the object and all below it are left out of the picture of the world. Their components go on as before.</summary>
    public bool Hidden { get; set; }

    /// <summary>Whether the object or anything above it is hidden.</summary>
    internal bool HiddenInHierarchy => Hidden || Transform.Parent?.SceneObject.HiddenInHierarchy == true;

    public Transform Transform { get; }

    /// <summary>What the object was made from; null for one that was made by code.</summary>
    public ITemplate? Template { get; set; }

    public ImmutableArray<Component> Components => components;

    public bool ActiveSelf => activeSelf;

    /// <summary>Whether the object and everything above it is active.</summary>
    public bool ActiveInHierarchy { get; private set; }

    /// <summary>Whether one of the components listens to contacts.</summary>
    internal bool HearsContacts { get; private set; }

    internal Scene Scene { get; }

    internal bool Alive { get; private set; } = true;

    public void SetActive(bool active)
    {
        if (activeSelf == active)
            return;
        activeSelf = active;
        RefreshActive();
        Transform.Parent?.OnChildrenChanged();
    }

    /// <summary>Makes another object from the same template, such as a further row of a list.</summary>
    public SceneObject Copy(SceneObject? parent = null)
    {
        var copy = Template?.Make(Name, activeSelf);
        if (copy is null)
        {
            Log.ErrorOnce($"{Path} was made by code and cannot be copied.");
            copy = new(Name, parent);
        }

        if (parent is not null)
            copy.Transform.SetParent(parent.Transform, keepWorldPlace: false);
        return copy;
    }

    /// <summary>Removes the object and all below it at the end of this frame, or after some seconds of game time.</summary>
    public void Destroy(float delaySeconds = 0) => Scene.DestroyLater(this, delaySeconds);

    public T AddComponent<T>() where T : Component, new() => AddComponent(new T());

    public T AddComponent<T>(T component) where T : Component
    {
        components = components.Add(component);
        HearsContacts |= component is IContacts;
        component.Attach(this);
        return component;
    }

    /// <summary>Adds the component class of that name; null and one log line when there is none.</summary>
    public Component? AddComponent(string className)
    {
        if (Component.Create(className) is { } component)
            return AddComponent(component);
        Log.ErrorOnce($"There is no component class '{className}' (wanted by {Path}).");
        return null;
    }

    internal void RefreshActive()
    {
        var active = activeSelf && Alive && (Transform.Parent?.SceneObject.ActiveInHierarchy ?? true);
        if (active == ActiveInHierarchy)
            return;
        ActiveInHierarchy = active;
        // Callbacks may add and remove components and children.
        for (var i = 0; i < components.Length; i++)
            components[i].Refresh();
        for (var i = 0; i < Transform.ChildCount; i++)
            Transform.GetChild(i).SceneObject.RefreshActive();
    }

    internal void RemoveComponent(Component component)
    {
        components = components.Remove(component, ReferenceEqualityComparer.Instance);
        HearsContacts = components.Any(static c => c is IContacts);
    }

    internal void End()
    {
        if (!Alive)
            return;
        for (var i = Transform.ChildCount - 1; i >= 0; i--)
            Transform.GetChild(i).SceneObject.End();
        Alive = false;
        RefreshActive();
        for (var i = 0; i < components.Length; i++)
            components[i].End();
        Scene.Remove(this);
        Transform.Detach();
    }
}

/// <summary>Whether something kept from earlier is still there.</summary>
public static class Existence
{
    public static bool Exists([NotNullWhen(true)] this SceneObject? sceneObject) => sceneObject is { Alive: true };

    public static bool Exists([NotNullWhen(true)] this Component? component) => component is { Alive: true };

    public static bool Exists([NotNullWhen(true)] this Transform? transform) => transform is { SceneObject.Alive: true };
}
