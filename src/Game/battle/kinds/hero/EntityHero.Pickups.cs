// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using System.Numerics;
using Game.Services;
using Qel.Util;

namespace Game.Battle;
/// <summary>What flies to the hero and into its pockets.</summary>
public partial class EntityHero
{
    /// <summary>The effect of each kind of food; most shine golden.</summary>
    public static int AbsorbEffect(int foodid) => throw new System.NotImplementedException();
    public void SetAbsorb(bool enable) => throw new System.NotImplementedException();
    public bool GetAbsorbEnable() => throw new System.NotImplementedException();
    public void SetAbsorbRangeMax(bool value) => throw new System.NotImplementedException();
    public float GetAbsorbTime(int foodid) => throw new System.NotImplementedException();
    public void UpdateAbsorbTime(int foodid) => throw new System.NotImplementedException();
    /// <summary>Called when food has reached the hero.</summary>
    public void AbsorbFoods(FoodBase good) => throw new System.NotImplementedException();
    public void AbsorbEquips(EquipBase good) => throw new System.NotImplementedException();
}
