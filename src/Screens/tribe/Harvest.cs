using System.Collections.Frozen;

namespace Screens.Tribe;

/// <summary>What buildings make, and how the player takes it.</summary>
public static class Harvest
{
    /// <summary>By building: the place in the player's purse, and its picture.</summary>
    private static readonly FrozenDictionary<int, (int Currency, string Icon)> products = new Dictionary<int, (int, string)>
    {
        [0] = (1, "Main_Back_01_13"), [3] = (7,
            "202001"), [4] = (6, "202002"), [6] = (10, "MainPanel2_33"), [7] = (9, "MainPanel2_09"), [8] = (8, "MainPanel2_17"),
    }.ToFrozenDictionary();

    public static bool Makes(int building) => products.ContainsKey(building);

    public static void ShowIcon(int building, Image image) =>
        SpriteManager.GetUICommon(products.GetValueOrDefault(building, products[0]).Icon, image);

    public static string NameOf(int building) =>
        new LocalSave.RewardData((int)PropType.eCurrency, products.GetValueOrDefault(building, products[0]).Currency).Name();

    /// <summary>What the pass adds to a harvest.</summary>
    public static int Bonus(int amount) => (int)((Save.Village.PassBonus() - 1) * amount);

    /// <summary>An amount on its way to the bar: what the pass adds follows behind.</summary>
    public static string Write(int amount) => Bonus(amount) is > 0 and var more ? $"{amount}+{more}" : $"{amount}";

    /// <summary>What is collected flies to the bar when the server has confirmed it.</summary>
    /// <param name="onMap">Set: it is taken in passing, without going in.</param>
    public static void Take(int building, Component from, bool onMap = false)
    {
        Save.Purse.AwaitNothing();
        if (products.TryGetValue(building, out var product) && Save.GetBuildData(building) is { } record && record.BuildType == building)
        {
            Save.Purse.AwaitGain(new(product.Currency, Write(record.ValueList[0]), from.Transform.Position));
        }

        Save.base_lg.Player_BuildListGetReward(building);
        SoundManager.Instance?.PlayOnce(onMap ? Sounds.Page : Sounds.Fly);
    }
}
