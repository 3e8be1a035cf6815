// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
namespace Game.Battle;
/// <summary>Turns amounts into pieces that lie on the ground, large ones first.</summary>
internal static class Drops
{
    /// <summary>With waves, most comes with the last of them.</summary>
    public static float WaveFactor => throw new System.NotImplementedException();

    public static int Share(int left, int monsters) => throw new System.NotImplementedException();
    /// <summary>Takes one monster's share out of what is left of each currency.</summary>
    public static Dictionary<int, int> TakeGold(Dictionary<int, int> left, int monsters) => throw new System.NotImplementedException();
    public static List<BattleDropData> AddCurrency(List<BattleDropData> list, int currency, int amount) => throw new System.NotImplementedException();
    public static List<BattleDropData> AddExp(List<BattleDropData> list, int amount) => throw new System.NotImplementedException();
    public static void AddEquip(List<BattleDropData> list, int id, int count) => throw new System.NotImplementedException();
    /// <summary>A reward of the treasure monster: equipment, a currency or experience.</summary>
    public static void AddTreasure(List<BattleDropData> list, int type, int id, int count) => throw new System.NotImplementedException();
}
