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

    /// <summary>What the pass adds to a harvest.</summary>
    public static int PassBonusOf(int amount) => (int)((Save.Village.PassFactor() - 1) * amount);

    /// <summary>Writes an amount for its flight to the purse, with what the pass adds to it.</summary>
    public static string Write(int amount)
    {
        var bonus = PassBonusOf(amount);
        return bonus > 0 ? $"{amount}+{bonus}" : $"{amount}";
    }

    /// <summary>Takes the products of a building. They fly to the purse once the server has confirmed them.</summary>
    /// <param name="onMap">Whether the player takes them on the map, without opening the building.</param>
    public static void TakeProducts(int building, Component from, bool onMap = false)
    {
        Save.Purse.ForgetAwaited();
        var record = Save.GetBuildData(building);
        if (products.TryGetValue(building, out var product) && record.BuildType == building)
            Save.Purse.AwaitGain(new(product.Currency, Write(record.ValueList[0]), from.Transform.Position));

        Save.base_lg.Player_BuildListGetReward(building);
        SoundManager.Instance?.PlayOnce(onMap ? Sounds.Page : Sounds.Fly);
    }
}
