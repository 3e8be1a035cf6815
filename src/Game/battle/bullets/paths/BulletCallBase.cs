namespace Game.Battle;

/// <summary>A lob that becomes a monster where it lands. The shooter counts that monster as summoned.</summary>
public class BulletCallBase : BulletSlopeCurveBase
{
    public bool bShowCallEffect { get; set; } = true;

    /// <summary>The effect that is shown where the monster appears.</summary>
    [IdOf("Fx_fx")] public int callEffectID { get; set; }

    protected override void OnOverDistance()
    {
        base.OnOverDistance();
        if (m_Entity is EntityMonsterBase monster)
            monster.m_AIBase?.CallOne(endpos, bShowCallEffect, callEffectID);
    }
}
