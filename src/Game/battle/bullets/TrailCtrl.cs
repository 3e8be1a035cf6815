using Engine.Models;

namespace Game.Battle;

/// <summary>The ribbons behind a bullet.</summary>
public sealed class TrailCtrl
{
    private readonly SceneObject? trail;
    private readonly List<Trail> ribbons = [];
    private readonly (float Time, float Start, float End)[] found;

    /// <param name="trail">The model's node, if it has one.</param>
    public TrailCtrl(SceneObject? trail)
    {
        this.trail = trail;
        trail?.GetComponentsInChildren(ribbons, alsoInactive: true);
        found = [.. ribbons.Select(ribbon => (ribbon.Time, ribbon.StartWidth, ribbon.EndWidth))];
    }

    /// <summary>Whether anything flies behind the bullet, this trail or another.</summary>
    public bool bShow { get; set; }

    public void TrailShow(bool show)
    {
        foreach (var ribbon in ribbons)
            ribbon.Clear();
        trail?.SetActive(show);
    }

    /// <summary>Seconds of the way that it shows.</summary>
    [ForScripts]
    public float GetTrailTime() => ribbons.Count > 0 ? ribbons[0].Time : 0;

    /// <summary>A factor on the length that the model gives it.</summary>
    public void SetTrailTime(float ratio)
    {
        for (var i = 0; i < found.Length; i++)
            ribbons[i].Time = found[i].Time * ratio;
    }

    /// <summary>A factor on the width that the model gives it.</summary>
    public void UpdateTrailWidthScale(float scale)
    {
        for (var i = 0; i < found.Length; i++)
            (ribbons[i].StartWidth, ribbons[i].EndWidth) = (found[i].Start * scale, found[i].End * scale);
    }
}
