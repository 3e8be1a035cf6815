using System.Numerics;

namespace Game.Battle;

/// <summary>
/// Lets a body fall whose fighter stands on the ground already: whom something strikes down in mid-leap does not lie there in the next picture.
/// </summary>
public sealed class LateLanding : Component, ILateUpdate
{
    private const float FallSeconds = 0.15f;

    private float startHeight, time;

    /// <summary>
    /// Begins the fall. The body is only raised when the logic of the frame is through: what bursts out of it in the same moment starts from the
    /// ground.
    /// </summary>
    public void Begin(float height)
    {
        startHeight = height;
        time = 0;
        Enabled = true;
    }

    void ILateUpdate.LateUpdate()
    {
        time += GameTime.Delta;
        var progress = Math.Min(time / FallSeconds, 1);
        Transform.Position = Transform.Parent!.Position + Vector3.UnitY * startHeight * (1 - progress * progress);
        if (progress == 1)
            Enabled = false;
    }

    /// <summary>The body may go back into its pool in the middle of the fall.</summary>
    protected override void OnDisable()
    {
        Enabled = false;
        Transform.LocalPosition = Vector3.Zero;
    }
}
