using Game.Services;

namespace Game.Battle;

/// <summary>One thing that a monster, a box or the map drops.</summary>
public sealed class BattleDropData
{
    public FoodType type;
    public FoodOneType childtype;

    /// <summary>The amount of gold, the piece of equipment, or what else belongs to the kind.</summary>
    public object? data;

    public BattleDropData(FoodType type, FoodOneType childType, object? data) =>
        (this.type, this.childtype, this.data) = (type, childType, data);

    /// <summary>For gold the look follows from the amount.</summary>
    public BattleDropData(FoodType type, object? data)
    {
        if (type is not (FoodType.eSkill or FoodType.eEquip or FoodType.eGold))
        {
            SdkManager.CrashReport("GameData.BattleDropData", $"new BattleDropData type[{type}] is error!");
            return;
        }

        this.type = type;
        this.data = data;
        childtype = type == FoodType.eGold ? GoldPieceFor(Convert.ToInt64(data)) : FoodOneType.eGold01;
    }

    public override string ToString() => $"FoodType:{type} FoodOneType:{childtype} data:{data}";

    private static FoodOneType GoldPieceFor(long amount) => amount switch
    {
        < 10 => FoodOneType.eGold01,
        < 100 => FoodOneType.eGold02,
        < 1000 => FoodOneType.eGold03,
        _ => FoodOneType.eGold04,
    };
}
