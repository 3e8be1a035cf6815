namespace Com.Base;

/// <summary>Base of the application's own components.</summary>
public abstract class BaseComponent : Component
{
    public virtual bool IsActive => IsRunning;

    public bool IsDestroyed => !this.Exists();
}
