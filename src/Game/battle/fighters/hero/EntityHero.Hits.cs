namespace Game.Battle;

/// <summary>How the hero takes hits: pushed back only by force, and with a shield before it.</summary>
public partial class EntityHero
{
    private readonly KnockBack knockBack = new();

    public override HittedData OnHittedData(HittedData data, bool bulletthrough, float bulletangle) =>
        m_EntityData.GetFrontShield() && !bulletthrough ? KnockBack.ShieldFront(data, eulerAngles.Y, bulletangle) : data;

    public override bool SetHitted(HittedData data, bool force)
    {
        if (!base.SetHitted(data, force))
            return false;
        knockBack.Start(this, data);
        return true;
    }

    public void StartHittedBack(float backRatio) => knockBack.Start(this, backRatio);

    public void UpdateHittedBack() => knockBack.Step(this);
}
