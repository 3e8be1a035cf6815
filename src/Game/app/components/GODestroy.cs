namespace Components;

/// <summary>Tells others when its object ends.</summary>
public sealed class GODestroy : Component
{
    public event Action<SceneObject>? OnDestroyEvent;

    protected override void OnDestroy() => OnDestroyEvent?.Invoke(SceneObject);
}
