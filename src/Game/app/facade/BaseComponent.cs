namespace Com.Base;

/// <summary>Base of the application's own components.</summary>
public abstract class BaseComponent : Component
{
    [ForScripts]
    public virtual bool IsActive => IsRunning;

    [ForScripts]
    public bool IsDestroyed => !this.Exists();
}
