// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Game.App;

namespace Game.Battle;
/// <summary>The treasure monster pays while it loses health, and once more when it dies.</summary>
public partial class EntityMonsterBase
{
    /// <summary>Pays what is due at a part of its health, each entry once.</summary>
    public void CreateTreasureGoods1(float HpPercent) => throw new System.NotImplementedException();
    /// <summary>The rewards of one treasure monster; below 0 of all that there were.</summary>
    public void CreateTreasureGoods0(int TreasureIdx) => throw new System.NotImplementedException();
    /// <summary>In the treasure room it leaves a thing that can be opened.</summary>
    public void CreateTreasureGoods() => throw new System.NotImplementedException();
}
