namespace Engine;

public sealed partial class SceneObject
{
    /// <summary>Names from the root down to this object, for messages.</summary>
    public string Path => Transform.Parent is { } parent ? parent.SceneObject.Path + "/" + Name : Name;

    /// <summary>The object at a path of names below this one ("child/rotate"), active or not; null when a name is missing.</summary>
    public SceneObject? Find(ReadOnlySpan<char> path)
    {
        var node = this;
        foreach (var part in path.Split('/'))
        {
            node = node.Child(path[part]);
            if (node is null)
                return null;
        }

        return node;
    }

    /// <summary>Finds an object by its name anywhere below this one: first among its children, then in the branch of each child.</summary>
    public SceneObject? FindDeep(ReadOnlySpan<char> name)
    {
        if (Child(name) is { } child)
            return child;
        for (var i = 0; i < Transform.ChildCount; i++)
            if (Transform.GetChild(i).SceneObject.FindDeep(name) is { } found)
                return found;
        return null;
    }

    public T? GetComponent<T>() where T : class
    {
        foreach (var component in components)
            if (component is T wanted && component.Alive)
                return wanted;
        return null;
    }

    public T GetOrAddComponent<T>() where T : Component, new() => GetComponent<T>() ?? AddComponent<T>();

    /// <summary>The first component of a kind on this object or below it.</summary>
    public T? GetComponentInChildren<T>(bool alsoInactive = false) where T : class
    {
        if (!alsoInactive && !ActiveInHierarchy)
            return null;
        if (GetComponent<T>() is { } component)
            return component;
        for (var i = 0; i < Transform.ChildCount; i++)
            if (Transform.GetChild(i).SceneObject.GetComponentInChildren<T>(alsoInactive) is { } found)
                return found;
        return null;
    }

    /// <summary>The first component of a kind on this object or above it.</summary>
    public T? GetComponentInParent<T>() where T : class
    {
        for (var node = this; node is not null; node = node.Transform.Parent?.SceneObject)
            if (node.GetComponent<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>Adds all components of a kind on this object and below it to a list.</summary>
    public void GetComponentsInChildren<T>(List<T> found, bool alsoInactive = false) where T : class
    {
        if (!alsoInactive && !ActiveInHierarchy)
            return;
        foreach (var component in components)
            if (component is T wanted && component.Alive)
                found.Add(wanted);
        for (var i = 0; i < Transform.ChildCount; i++)
            Transform.GetChild(i).SceneObject.GetComponentsInChildren(found, alsoInactive);
    }

    private SceneObject? Child(ReadOnlySpan<char> name)
    {
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            var child = Transform.GetChild(i).SceneObject;
            if (name.SequenceEqual(child.Name))
                return child;
        }

        return null;
    }
}
