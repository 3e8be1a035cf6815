using System.Reflection;
using ClientLogic.GameCommon;
using ClientNet.Common.Collection;
using ClientNet.Network;
using LocalServer;
using Server.Tests;

namespace Far;

/// <summary>What a server keeps of a player, to be held against what it keeps after another play.</summary>
public static class Records
{
    private const int MostBytes = 1 << 17;

    /// <summary>
    /// Times at which something has happened, which nobody does in the same second twice, and the player's luck, which begins anew with the fight
    /// that the hunting ground shows.
    /// </summary>
    private static readonly string[] passing =
    [
        "Memory.Away", "Run.MusicData.OneDayTime", "Run.LotteryType3FreeTime", "Progress.LastSeen", "Vip.FirstCharge.FirstChargeTime",
        "Progress.Chance",
    ];

    /// <summary>All but the number of packets that the server has heard.</summary>
    private static readonly PropertyInfo[] records =
    [
        .. typeof(Character).GetProperties()
            .Where(static part => part.PropertyType.IsAssignableTo(typeof(ICustomArray)) && part.Name != nameof(Character.Heard)),
    ];

    public static Character Copy(Character character)
    {
        var copy = new Character(character.Id);
        var buffer = new byte[MostBytes];
        var stream = new PacketStream();
        foreach (var record in records)
        {
            stream.Init(buffer, buffer.Length);
            ((ICustomArray)record.GetValue(character)!).Write(stream);
            stream.Init(buffer, stream.GetWriteSize());
            ((ICustomArray)record.GetValue(copy)!).Read(stream);
        }

        // Which pets are in a plan is noted when their page is next opened.
        for (var slot = PlayerSlot.PetPlan + 1; slot < PlayerSlot.TalentPlan; slot++)
            copy.Settings.CustomData[slot] = 0;
        return copy;
    }

    /// <summary>The names of what is not the same. Where in the bag a thing lies doesn't count.</summary>
    public static List<string> Differences(Character one, Character other)
    {
        List<string> names =
        [
            .. records.SelectMany(record => Twins.Differences(record.Name, record.GetValue(one)!, record.GetValue(other)!)).Except(passing),
        ];
        if (Things(one).SequenceEqual(Things(other)))
            names.Remove(nameof(Character.Bag));
        return names;
    }

    private static IEnumerable<string> Things(Character character) => character.Bag.GetItemList().Where(static item => item.IsValid())
        .GroupBy(static item => (item.ItemID, item.Star, item.ItemSlots.OpenSlotNum))
        .Select(static alike => $"{alike.Key} {alike.Sum(static item => (long)item.StackCount)}").Order();
}
