/*
 * Sends a player his mails and carries out what he does with one of them: read, claim or delete.
 * The mails are kept by server.Post under the id of the player. SendAll sends the whole list in
 * parts, while ChangeMail changes one mail, stores the change and reports only its id. Both use
 * SendMails, so the client gets one kind of packet, and its Opt tells what has happened.
 */
using ClientLogic.Data;
using ClientLogic.NetPacket;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;
using static ClientLogic.NetPacket.MAIL_OPERATE_TYPE;
using static ClientLogic.NetPacket.PDMailList.OPT_LIST;

namespace LocalServer;

/// <summary>The player's mails. They are stored until he deletes them. He can claim the content of each once.</summary>
internal static class Mails
{
    /// <summary>
    /// 45 mails go out as parts of 20, 20 and 5. With no mails, only the start and the end are
    /// sent.
    /// </summary>
    private const int MailsPerPart = 20;
    private const byte Experience = 14; // stands among the currencies, but the mail has a field of its own for it

    public static void Register(HandlerTable on)
    {
        on.PacketFromPlayer<PDMailQuery>(PE_MAIL_QUERY_CS, static (request, _) => SendAll(request.Server, request.Session, request.Player));
        on.PacketFromPlayer<PDMailOperate>(PE_MAIL_OPERATE_CS, ChangeMail);
    }

    public static void SendAll(GameServer server, Session session, Character player)
    {
        SendMails(session, INS_START, []);
        foreach (var part in server.Post.MailsOf(player.Id).Chunk(MailsPerPart))
            SendMails(session, INS_RECEIVE, part);
        SendMails(session, INS_COMPLETE, []);
    }

    private static void ChangeMail(Request request, PDMailOperate body)
    {
        // The search is bound to the player's id, so the number of another player's mail is
        // refused like one that does not exist.
        var mail = request.Server.Post.Find(request.Player.Id, body.MailID)
            ?? throw new Refusal(RefusalCode.Mail, $"the player has no mail {body.MailID}");
        switch ((MAIL_OPERATE_TYPE)body.OperateType)
        {
            case MOT_READ:
                mail.IsRead = true;
                StoreAndSend(request, mail, OPT_UPDATE_MAIL_FLAG);
                break;
            case MOT_RECEIVE_ITEM:
                // IsTaken is checked before anything is given and set afterwards, which is why a
                // second claim is refused.
                if (mail.IsTaken)
                    throw new Refusal(RefusalCode.MailTaken, $"mail {body.MailID} is empty");
                TakeContents(request, mail);
                mail.IsRead = mail.IsTaken = true;
                StoreAndSend(request, mail, OPT_RECV_ATTACHMENT);
                break;
            case MOT_DELETE or MOT_DELELTE_REAL:
                // A mail without goods can be deleted unclaimed. One with goods must be claimed
                // first, or they would be lost with it.
                if (!mail.IsTaken && HasGoods(mail))
                    throw new Refusal(RefusalCode.MailFull, $"what came with mail {body.MailID} is not taken");
                request.Server.Post.Delete(mail);
                SendMails(request.Session, OPT_DEL_MAIL, [], mail.MailID);
                break;
            default:
                throw new Refusal(RefusalCode.Argument, $"nothing can be done with a mail by {body.OperateType}");
        }
    }

    private static void TakeContents(Request request, DMailInfo mail)
    {
        // MoneyType and MoneyValue belong together by index. An amount of type Experience is
        // skipped here, because mail.Exp brings it below and it would otherwise count twice. The
        // counter is a byte, so there must be fewer than 256 slots.
        for (byte i = 0; i < mail.MoneyType.GetSize(); i++)
            // Letters of earlier versions can have points of an event that is over. They are dropped.
            if (mail.MoneyValue[i] > 0 && mail.MoneyType[i] != Experience && !Points.IsPoint(mail.MoneyType[i]))
                request.Credit(mail.MoneyType[i], mail.MoneyValue[i]);
        if (mail.Exp > 0)
            Levels.AddExperience(request, (int)mail.Exp);
        foreach (var mailItem in mail.MailItemList.AsSpan())
            Goods.Give(request, (int)mailItem.Item.ItemID, mailItem.Item.StackCount);
    }

    /// <summary>
    /// Any amount above zero counts, whatever its type. So a mail that holds only points which
    /// TakeContents drops must still be claimed before it can be deleted.
    /// </summary>
    private static bool HasGoods(DMailInfo mail) =>
        mail.Exp > 0 || mail.MoneyValue.GetBuf().Any(amount => amount > 0) || !mail.MailItemList.IsEmpty();

    /// <summary>
    /// Sends no mail along, only the kind of change and the id, after the change is stored.
    /// </summary>
    private static void StoreAndSend(Request request, DMailInfo mail, PDMailList.OPT_LIST change)
    {
        request.Server.Post.Update(mail);
        SendMails(request.Session, change, [], mail.MailID);
    }

    /// <summary>
    /// The id -1 stands for no single mail, as in the parts of the whole list. A change to one mail
    /// passes its id and an empty array instead.
    /// </summary>
    private static void SendMails(Session session, PDMailList.OPT_LIST change, DMailInfo[] mails, long id = -1) =>
        session.SendPacket<PDMailList>(PE_MAIL_LIST_SC, answer =>
        {
            answer.Opt = (byte)change;
            answer.MailID = id;
            foreach (var mail in mails)
                answer.MailList.Add(mail);
        });
}
