namespace Game.Battle;

/// <summary>How the hero takes hits: it can be pushed back, and a shield in front weakens bullets.</summary>
public partial class EntityHero
{
    public EntityHero() => KnockBack = new();

    public override HittedData OnHittedData(HittedData data, bool bulletThrough, float bulletAngle) =>
        m_EntityData.GetFrontShield() && !bulletThrough ? KnockBack.ShieldFront(data, eulerAngles.Y, bulletAngle) : data;
}
