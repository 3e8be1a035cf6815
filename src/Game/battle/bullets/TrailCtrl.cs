using Engine.Models;

namespace Game.Battle;

/// <summary>The ribbons behind a bullet.</summary>
public sealed partial class TrailCtrl
{
    private readonly SceneObject? trail;
    private readonly List<Trail> ribbons = [];
    private readonly (float Time, float Start, float End)[] original;

    /// <param name="trail">The model's node, if it has one.</param>
    public TrailCtrl(SceneObject? trail)
    {
        this.trail = trail;
        trail?.GetComponentsInChildren(ribbons, alsoInactive: true);
        original = [.. ribbons.Select(ribbon => (ribbon.Time, ribbon.StartWidth, ribbon.EndWidth))];
    }

    /// <summary>Whether anything flies behind the bullet, this trail or another.</summary>
    public bool bShow { get; set; }

    public void TrailShow(bool show)
    {
        TrailRendererShow(show);
        trail?.SetActive(show);
    }

    /// <summary>A ribbon begins anew where the bullet is.</summary>
    public void TrailRendererShow(bool show)
    {
        foreach (var ribbon in ribbons)
            ribbon.Clear();
    }

    /// <summary>A factor on the length that the model gives it.</summary>
    public void SetTrailTime(float ratio)
    {
        for (var i = 0; i < original.Length; i++)
            ribbons[i].Time = original[i].Time * ratio;
    }

    /// <summary>A factor on the width that the model gives it.</summary>
    public void UpdateTrailWidthScale(float scale)
    {
        for (var i = 0; i < original.Length; i++)
        {
            ribbons[i].StartWidth = original[i].Start * scale;
            ribbons[i].EndWidth = original[i].End * scale;
        }
    }
}
