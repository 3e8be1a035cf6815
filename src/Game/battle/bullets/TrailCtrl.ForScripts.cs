namespace Game.Battle;

public sealed partial class TrailCtrl
{
    /// <summary>Seconds of the way that it shows.</summary>
    public float GetTrailTime() => ribbons.Count > 0 ? ribbons[0].Time : 0;

    // Whatever else a model trails comes and goes with its node.

    public void TrailMeshShow(bool show)
    {
    }

    public void TrailParticlesShow(bool show)
    {
    }

    public void Clear()
    {
    }
}
