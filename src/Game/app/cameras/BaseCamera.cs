namespace Com.Base;

/// <summary>One of the two views of the game.</summary>
public abstract class BaseCamera
{
    /// <summary>The usual height of a screen divided by its width. Taller screens show more height, so that the width stays.</summary>
    private const float UsualRatio = 1280 / 720f;

    public virtual void Init() => Debug.Log($"{GetType().FullName} Init!");

    public virtual void Destroy() => Debug.Log($"{GetType().FullName} Destroy!");

    /// <summary>Undoes what a view has changed. The two views of the game change nothing.</summary>
    [ForScripts]
    public virtual void Revert()
    {
    }

    /// <summary>By how much a picture that fills the height must grow on a tall screen: 1 on a usual one.</summary>
    [ForScripts]
    public static float GetFOVScale()
    {
        var device = Singletons.Get<Device>();
        return Math.Max(1, (float)device.ScreenHeight / device.ScreenWidth / UsualRatio);
    }
}
