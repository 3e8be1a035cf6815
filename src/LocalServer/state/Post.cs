/*
 * Keeps each mail as one row of the store: its receiver, and the whole mail as bytes in the game's
 * packet format. Send builds a mail and writes its row, MailsOf and Find decode rows into new
 * objects, and a change to such an object lasts only once it is passed to Update. All writes go
 * through the store, so they belong to its current turn and are undone with a rejected request.
 */
using ClientLogic.Data;
using ClientNet.Network;
using static Game.Save.LocalSave;

namespace LocalServer;

/// <summary>The mails of all players.</summary>
public sealed class Post(Store store, TimeProvider clock)
{
    /// <summary>
    /// Update and Read both set this stream up anew before use, so two calls must not overlap.
    /// </summary>
    private readonly PacketStream stream = new();
    private readonly byte[] buffer = new byte[NetDefine.MAX_PACKET_SIZE];

    /// <summary>Sends a mail to a character. Title and message are ids of texts, or texts themselves.</summary>
    public DMailInfo Send(long character, string title, string message, params ReadOnlySpan<RewardData> rewards)
    {
        var mail = new DMailInfo
        {
            ReceiverID = character,
            SenderID = 0,
            MailType = 0,
            SendTime = (uint)clock.GetUtcNow().ToUnixTimeSeconds(),
        };
        mail.Title.SetString(title);
        mail.MailMsg.SetString(message);
        AddRewards(mail, rewards);
        // A mail contains its own number, which it only gets here. So it is stored empty at first.
        mail.MailID = store.Add("insert into mail(character, data) values($character, $data)",
            ("$character", character), ("$data", Array.Empty<byte>()));
        Update(mail);
        return mail;
    }

    public List<DMailInfo> MailsOf(long character) =>
        store.List("select data from mail where character = $character order by id desc",
            reader => Read((byte[])reader[0]), ("$character", character));

    /// <summary>Finds a mail of a character; null when he has no such one.</summary>
    public DMailInfo? Find(long character, long id) =>
        store.Find<byte[]>("select data from mail where id = $id and character = $character",
            ("$id", id), ("$character", character)) is { } data
            ? Read(data)
            : null;

    /// <summary>
    /// Rewrites only the bytes: a changed ReceiverID does not move the mail to another character's
    /// list. If the row is gone, nothing happens.
    /// </summary>
    public void Update(DMailInfo mail)
    {
        stream.Init(buffer, buffer.Length);
        mail.Write(stream);
        // The range makes a new array of just the written bytes. The store keeps the values until
        // the turn ends, to repeat the change in its copy, while the buffer is overwritten by the
        // next mail.
        store.Run("update mail set data = $data where id = $id", ("$id", mail.MailID), ("$data", buffer[..stream.GetWriteSize()]));
    }

    public void Delete(DMailInfo mail) => store.Run("delete from mail where id = $id", ("$id", mail.MailID));

    /// <summary>
    /// Money fills the places from 0, and items are numbered from 1 within the mail. So money,
    /// item, money gives places 0 and 1, and one item with ItemGUID 1.
    /// </summary>
    private static void AddRewards(DMailInfo mail, ReadOnlySpan<RewardData> rewards)
    {
        byte moneyIndex = 0;
        ulong lastItem = 0;
        foreach (var reward in rewards)
            if (reward.type == Rewards.Money)
            {
                mail.MoneyType[moneyIndex] = (byte)reward.id;
                mail.MoneyValue[moneyIndex] = reward.count;
                moneyIndex++;
            }
            else
            {
                lastItem++;
                mail.MailItemList.Add(new MailItemInfo
                {
                    Item = { ItemGUID = lastItem, ItemID = (uint)reward.id, StackCount = reward.count },
                });
            }
    }

    private DMailInfo Read(byte[] data)
    {
        var mail = new DMailInfo();
        stream.Init(data, data.Length);
        mail.Read(stream);
        return mail;
    }
}
