using Engine.Models;

namespace Game.Battle;

/// <summary>The ribbons behind a bullet.</summary>
public sealed partial class TrailCtrl
{
    private readonly SceneObject? trail;
    private readonly List<Trail> ribbons = [];
    private readonly (float Time, float Start, float End)[] originalSizes;

    /// <param name="trail">The model's node, if it has one.</param>
    public TrailCtrl(SceneObject? trail)
    {
        this.trail = trail;
        trail?.GetComponentsInChildren(ribbons, alsoInactive: true);
        originalSizes = [.. ribbons.Select(ribbon => (ribbon.Time, ribbon.StartWidth, ribbon.EndWidth))];
    }

    /// <summary>Whether anything flies behind the bullet, this trail or another.</summary>
    public bool bShow { get; set; }

    public void TrailShow(bool show)
    {
        TrailRendererShow(show);
        trail?.SetActive(show);
    }

    /// <summary>Lets the ribbons begin anew where the bullet is now.</summary>
    /// <param name="show">Not used.</param>
    public void TrailRendererShow(bool show)
    {
        foreach (var ribbon in ribbons)
            ribbon.Clear();
    }

    /// <summary>Sets the length of the ribbons, as a factor on that which the model gives them.</summary>
    public void SetTrailTime(float ratio)
    {
        for (var i = 0; i < originalSizes.Length; i++)
            ribbons[i].Time = originalSizes[i].Time * ratio;
    }

    /// <summary>Sets the width of the ribbons, as a factor on that which the model gives them.</summary>
    public void UpdateTrailWidthScale(float scale)
    {
        for (var i = 0; i < originalSizes.Length; i++)
        {
            ribbons[i].StartWidth = originalSizes[i].Start * scale;
            ribbons[i].EndWidth = originalSizes[i].End * scale;
        }
    }
}
