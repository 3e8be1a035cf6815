namespace Game.Battle;

/// <summary>A lob out of which a creature of its monster comes where it lands.</summary>
public class BulletCallBase : BulletSlopeCurveBase
{
    public bool bShowCallEffect { get; set; } = true;

    /// <summary>Shown where the creature comes out.</summary>
    [IdOf("Fx_fx")] public int callEffectID { get; set; }

    protected override void OnOverDistance()
    {
        base.OnOverDistance();
        if (m_Entity is EntityMonsterBase monster)
            monster.m_AIBase?.CallOne(endpos, bShowCallEffect, callEffectID);
    }
}
