namespace Game.Battle;

/// <summary>How the hero takes hits: pushed back only by force, and with a shield before it.</summary>
public partial class EntityHero
{
    public EntityHero() => KnockBack = new();

    public override HittedData OnHittedData(HittedData data, bool bulletThrough, float bulletAngle) =>
        m_EntityData.GetFrontShield() && !bulletThrough ? KnockBack.ShieldFront(data, eulerAngles.Y, bulletAngle) : data;
}
