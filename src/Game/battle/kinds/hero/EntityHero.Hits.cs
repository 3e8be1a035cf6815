// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
namespace Game.Battle;
/// <summary>How the hero takes hits: pushed back only by force, and with a shield before it.</summary>
public partial class EntityHero
{
    public override HittedData OnHittedData(HittedData data, bool bulletthrough, float bulletangle) => throw new System.NotImplementedException();
    public override bool SetHitted(HittedData data, bool force) => throw new System.NotImplementedException();
    public void StartHittedBack(float backRatio) => throw new System.NotImplementedException();
    public void UpdateHittedBack() => throw new System.NotImplementedException();
}
