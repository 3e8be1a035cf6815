using System.Reflection;
using Character = LocalServer.Character;
using LogicClient = ClientLogic.LogicClient;
using Modules = ClientLogic.Logic;
using PacketStream = ClientNet.Network.PacketStream;

namespace Server.Tests;

/// <summary>The records that the game and its server each keep of a player, side by side.</summary>
public static class Twins
{
    /// <summary>It is compared as a list of its own.</summary>
    private const string Apart = "run.BuildList";

    /// <summary>Where they differ: what the game shows there is not what the player has.</summary>
    public static IEnumerable<string> Differences(Character kept)
    {
        var modules = LogicClient.GetSingleton().GetLogicBox();
        var player = LogicClient.GetSingleton().GetMainPlayer();
        var basics = modules.GetLogic<Modules.BaseLogic>();
        var items = modules.GetLogic<Modules.ItemLogic>();
        var run = player.GetGameRunData();
        return new (string Name, object Kept, object Shown)[]
        {
            ("purse", kept.Purse,
                player.GetCurrencyBox()), ("run",
                    kept.Run, run), ("settings", kept.Settings,
                        player.GetSetting()), ("keys", kept.KeyValues, player.GetKeyValueListData()),
            ("bag", kept.Bag,
                items.GetItemBox(2)!), ("produce", kept.Produce,
                    items.GetItemBox(3)!), ("equipment", kept.Equipment, items.GetPlayerEquipBox()),
            ("bank", kept.Bank,
                items.GetPlayerBankBox()), ("shop",
                    kept.Shop, items.GetPlayerDBShopBox()), ("buildings", kept.Buildings.List, run.BuildList),
            ("vip", kept.Vip,
                basics.GetVipBox()), ("signs", kept.SignIns,
                    basics.GetPlayerDBSignData()), ("welfare", kept.Welfare, basics.GetPlayerDBWelfare()),
            ("quests", kept.Quests,
                modules.GetLogic<Modules.QuestLogic>().GetQuestBox()), ("achievements",
                    kept.Achievements, modules.GetLogic<Modules.AchieveLogic>().GetAchieveBox()),
        }.SelectMany(static record => Differences(record.Name, record.Kept, record.Shown)).Where(static name => name != Apart);
    }

    /// <summary>The fields that are not equal as they travel.</summary>
    public static IEnumerable<string> Differences(string name, object server, object client)
    {
        if (Bytes(server).SequenceEqual(Bytes(client)))
            return [];
        var fields = server.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance)
            .Where(field => !Bytes(field.GetValue(server)!).SequenceEqual(Bytes(field.GetValue(client)!)))
            .SelectMany(field => Differences($"{name}.{field.Name}", field.GetValue(server)!, field.GetValue(client)!)).ToList();
        return fields.Count > 0 ? fields : [name];
    }

    private static readonly byte[] buffer = new byte[1 << 17];

    private static byte[] Bytes(object value)
    {
        if (value.GetType().GetMethod("Write", [typeof(PacketStream)]) is not { } write)
            return System.Text.Encoding.UTF8.GetBytes(value.ToString()!);
        var stream = new PacketStream();
        stream.Init(buffer, buffer.Length);
        write.Invoke(value, [stream]);
        return buffer[..stream.GetWriteSize()];
    }
}
