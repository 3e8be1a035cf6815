using ClientLogic.Common.ConfigBase;
using ClientLogic.NetPacket;
using static ClientLogic.NetPacket.ITEM_NOTICE_STATE;
using static Game.Save.LocalSave;

namespace LocalServer;

/// <summary>Rewards as the tables write them, and as the windows that show them want to hear of them.</summary>
internal static class Rewards
{
    /// <summary>What a reward consists of.</summary>
    public const int Item = 0, Money = 1, Experience = 3;

    /// <summary>The source of what no window shows.</summary>
    public const int Handed = 1;

    private const int MostInOnePart = 10;

    /// <summary>Tables mark currencies and items in three ways, which share these words.</summary>
    public static List<RewardData> Read(DBCKeyValue[]? entries)
    {
        var list = new List<RewardData>();
        foreach (var entry in entries ?? [])
            if (entry.StrValue is { } mark && entry.IntArray is [var id, var count, ..])
                if (mark.Contains("货币"))
                    list.Add(new(Money, id, count));
                else if (mark.Contains("物品"))
                    list.Add(new(Item, id, count));
        return list;
    }

    /// <summary>Puts together what there is of each thing.</summary>
    public static IEnumerable<RewardData> Merged(this IEnumerable<RewardData> rewards) =>
        rewards.GroupBy(static reward => (reward.type, reward.id),
            static (kind, same) => new RewardData(kind.type, kind.id, same.Sum(static reward => reward.count)));

    /// <summary>Gives what is the player's already: a full bag keeps nothing from him. What it does not hold comes by letter.</summary>
    /// <returns>The numbers of the items that came last; 0 for what is none, and for what a letter brings.</returns>
    public static List<ulong> Give(this Request r, IEnumerable<RewardData> rewards, int source = 0)
    {
        var numbers = new List<ulong>();
        var rest = new List<RewardData>();
        foreach (var reward in rewards)
        {
            var fits = reward.type != Item || Goods.HasRoom(r, reward.id, reward.count);
            numbers.Add(fits ? r.Give(reward.type, reward.id, reward.count, source) : 0);
            if (!fits)
                rest.Add(reward);
        }

        Letters.SendAfter(r, rest);
        return numbers;
    }

    /// <inheritdoc cref="Give(Request, IEnumerable{RewardData}, int)"/>
    public static void Bring(this Request r, int type, int id, int count) => r.Give([new(type, id, count)]);

    /// <summary>Gives it, and small words over the screen tell the player so.</summary>
    public static void Hand(this Request r, IReadOnlyCollection<RewardData> rewards) => r.GiveTogether(rewards, source: Handed);

    /// <summary>
    /// Gives it, and lists it for the window that has asked and shows it. Where none waits, <see cref="Hand"/> is the way.
    /// </summary>
    public static void GiveTogether(this Request r, IReadOnlyCollection<RewardData> rewards,
        ITEM_NOTICE_TYPE window = ITEM_NOTICE_TYPE.INT_OFFFINE_RWARD, int source = 0)
    {
        var numbers = r.Give(rewards, source);
        var given = rewards.Zip(numbers, static (reward, number) => new ItemRewardNotice
        {
            DataType = (byte)reward.type, ItemID = (uint)reward.id, ItemNum = reward.count, Param = (long)number,
        });
        Tell(INS_START, []);
        foreach (var part in given.Chunk(MostInOnePart))
            Tell(INS_RECEIVE, part);
        Tell(INS_COMPLETE, []);

        void Tell(ITEM_NOTICE_STATE state, ItemRewardNotice[] part) =>
            r.Session.Tell<PDItemRewardNoticeResult>(GAME_PACKET_LIST.PE_ITEM_REWARD_NOTICE_RESULT_SC, a =>
            {
                a.NoticeType = (byte)window;
                a.NoticeState = (byte)state;
                foreach (var reward in part)
                    a.ItemList.Add(reward);
            });
    }
}
