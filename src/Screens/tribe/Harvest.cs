using System.Collections.Frozen;

namespace Screens.Tribe;

/// <summary>The products of buildings, and how the player takes them.</summary>
public static class Harvest
{
    /// <summary>Hunters bring many things, above all experience.</summary>
    private const string HuntIcon = "Main_Back_01_11";

    /// <summary>The currency that each building makes, and its icon.</summary>
    private static readonly FrozenDictionary<int, (int Currency, string Icon)> products = new Dictionary<int, (int, string)>
    {
        [Building.ChiefsHut] = (Currency.Stamina, "Main_Back_01_13"),
        [Building.LumberMill] = (Currency.WoodKeys, "202001"),
        [Building.Quarry] = (Currency.StoneKeys, "202002"),
        [Building.PetHouse] = (Currency.PetFood, "MainPanel2_33"),
        [Building.TalentAltar] = (Currency.TalentKeys, "MainPanel2_09"),
        [Building.Forge] = (Currency.ForgeKeys, "MainPanel2_17"),
    }.ToFrozenDictionary();

    public static bool HasProduct(int building) => products.ContainsKey(building);

    public static void ShowIcon(int building, Image image) =>
        SpriteManager.GetUICommon(
            building == Building.HuntingGround ? HuntIcon : products.GetValueOrDefault(building, products[0]).Icon, image);

    public static string NameOf(int building) =>
        new LocalSave.RewardData((int)PropType.eCurrency, products.GetValueOrDefault(building, products[0]).Currency).NameOf();

    /// <summary>Lets an amount fly to the purse once the server has confirmed it, and after it what the pass adds.</summary>
    public static void AwaitGain(int currency, int amount, Component from) =>
        Save.Purse.AwaitGain(new(currency, $"{amount}", from.Transform.Position) { HasBonus = Save.Village.PassFactor() > 1 });

    /// <summary>Takes the products of a building. They fly to the purse once the server has confirmed them.</summary>
    public static void TakeProducts(int building, Component from)
    {
        Save.Purse.ForgetAwaited();
        var record = Save.GetBuildData(building);
        if (products.TryGetValue(building, out var product) && record.BuildType == building)
            AwaitGain(product.Currency, record.ValueList[0], from);
        Save.base_lg.Player_BuildListGetReward(building);
    }
}
