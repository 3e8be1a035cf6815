using System.Reflection;
using ClientLogic.Logic;
using ClientNet.Network;
using Game.Save;

namespace Screens.Tests;

/// <summary>The records that the client and the server each keep of a player, side by side.</summary>
internal static class Twins
{
    /// <summary>Where they differ: what the client shows there is not what the player has.</summary>
    public static List<string> Differences(LocalServer.Character kept)
    {
        var (logic, differences) = (LocalSave.Instance.base_lg, new List<string>());
        var (modules, player) = (logic.GetLogicBox(), logic.GetMainPlayer());
        var items = modules.GetLogic<ItemLogic>();
        foreach (var (name, mine, shown) in (ReadOnlySpan<(string, object, object?)>)
        [
            ("run", kept.Run, LocalSave.Instance.RunData), ("buildings", kept.Buildings.List, LocalSave.Instance.RunData.BuildList), ("purse", kept.Purse, player.GetCurrencyBox()),
            ("settings", kept.Settings, player.GetSetting()), ("keys", kept.KeyValues, player.GetKeyValueListData()), ("equipment", kept.Equipment, items.GetPlayerEquipBox()),
            ("bag", kept.Bag, items.GetItemBox(2)), ("produce", kept.Produce, items.GetItemBox(3)), ("bank", kept.Bank, items.GetPlayerBankBox()),
            ("quests", kept.Quests, modules.GetLogic<QuestLogic>().GetQuestBox()), ("achievements", kept.Achievements, modules.GetLogic<AchieveLogic>().GetAchieveBox()),
            ("vip", kept.Vip, logic.GetVipBox()), ("shop", kept.Shop, items.GetPlayerDBShopBox()),
        ])
            Compare(name, mine, shown, differences);
        return differences;
    }

    private static void Compare(string path, object? mine, object? shown, List<string> differences)
    {
        if (mine is ValueType or string or null)
        {
            if (!Equals(mine, shown))
                differences.Add($"{path} is {mine}, and shows as {shown}");
        }
        else if (ListOf(mine) is { } list)
        {
            var other = ListOf(shown!)!;
            for (var i = 0; i < list.Length; i++)
                Compare($"{path}[{i}]", list.GetValue(i), other.GetValue(i), differences);
        }
        else
        {
            foreach (var field in mine.GetType().GetFields().Where(static field => field.IsDefined(typeof(WireAttribute))))
                Compare($"{path}.{field.Name}", field.GetValue(mine), field.GetValue(shown), differences);
        }
    }

    private static Array? ListOf(object container) =>
        ((string[])["ToArray", "GetData", "GetBuf"]).Select(name => container.GetType().GetMethod(name, [])?.Invoke(container, null)).OfType<Array>().FirstOrDefault();
}
