using System.Reflection;
using ClientLogic.Common;
using LocalServer;
using Server.Tests;

namespace Logic.Tests;

/// <summary>After each command the game holds what its server holds.</summary>
public sealed class AgreementTests : LogicTest
{
    /// <summary>Only the server counts the first; the second is compared as a list of its own.</summary>
    private static readonly string[] apart = ["run.PayReviveCount", "run.BuildList"];

    private static readonly DateTimeOffset Start = new(2026, 3, 4, 12, 0, 0, TimeSpan.Zero);

    [Fact]
    public void Client_and_server_come_to_the_same_records()
    {
        using var inner = new InnerServer(ServerOptions.OfThisGame() with { Clock = new FrameClock(Start), Seed = 1, QuerySalt = "a", ReplySalt = "b" });
        foreach (var (name, text) in PlayerCommands.Rules)
        {
            inner.Game.Rules.Store.Write(name, text);
            LogicClientConfig.Instance.Write(name, text);
        }

        Client.Init(new global::Client.LogicGraphicInterface());
        LuaInterfaces.AccountInterface.RegAccountLogin("Anna", "secret", false);
        Connect();
        Pass(1);

        var differences = new List<string>();
        foreach (var row in PlayerCommands.All)
        {
            var (has, asks, _) = row.Data;
            var character = inner.Game.Players[Player.GetCharGUID()].Character!;
            PlayerCommands.Give(character, has, (uint)(Start.ToUnixTimeSeconds() / 86400));
            inner.Game.Characters.Keep(character);
            Client.Reconect();
            Pass(0.5f);
            foreach (var step in asks.Split(';', StringSplitOptions.TrimEntries))
            {
                Client.SendPacket(PlayerCommands.Read(step));
                Pass(0.1f);
            }

            character = inner.Game.Players[Player.GetCharGUID()].Character!;
            differences.AddRange(Compare(character).Except(apart).Select(name => $"{asks}: {name}"));
        }

        Assert.Empty(differences);
    }

    private static IEnumerable<string> Compare(Character c) =>
    [
        .. Differences("purse", c.Purse, Player.GetCurrencyBox()), .. Differences("run", c.Run, Run), .. Differences("bag", c.Bag, Items.GetItemBox(2)!),
        .. Differences("equipment", c.Equipment, Items.GetPlayerEquipBox()), .. Differences("settings", c.Settings, Player.GetSetting()),
        .. Differences("shop", c.Shop, Items.GetPlayerDBShopBox()), .. Differences("vip", c.Vip, Base.GetVipBox()),
        .. Differences("buildings", c.Buildings.List, Run.BuildList), .. Differences("bank", c.Bank, Items.GetPlayerBankBox()), .. Differences("signs", c.SignIns, Base.GetPlayerDBSignData()),
    ];

    /// <summary>The fields that are not equal as they travel.</summary>
    private static IEnumerable<string> Differences(string name, object server, object client)
    {
        if (Bytes(server).SequenceEqual(Bytes(client)))
            return [];
        var fields = server.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance)
            .Where(field => !Bytes(field.GetValue(server)!).SequenceEqual(Bytes(field.GetValue(client)!)))
            .Select(field => $"{name}.{field.Name}").ToList();
        return fields.Count > 0 ? fields : [name];
    }

    private static byte[] Bytes(object value)
    {
        if (value.GetType().GetMethod("Write", [typeof(PacketStream)]) is not { } write)
            return System.Text.Encoding.UTF8.GetBytes(value.ToString()!);
        var (stream, buffer) = (new PacketStream(), new byte[1 << 17]);
        stream.Init(buffer, buffer.Length);
        write.Invoke(value, [stream]);
        return buffer[..stream.GetWriteSize()];
    }
}
