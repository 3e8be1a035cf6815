using ClientLogic.Data;
using Game.App;

namespace Game.Save;

/// <summary>The player's mails, which the server keeps.</summary>
public sealed partial class LocalSave
{
    public Dictionary<long, DMailInfo> GetMailList() => Mail_lg.AllMailInfo;

    public void MailOperate_OnRequest(long mail, int operation) => Mail_lg.MailOperate_OnRequest(mail, operation);

    /// <summary>How many letters wait to be read.</summary>
    public int GetNewMailNum() => GetMailList().Values.Count(static mail => !mail.IsRead);

    /// <summary>Notes that the player has taken the gift for a payment of a day. He may take that of an earlier day after it.</summary>
    internal void NotePaidGift(uint sentAt)
    {
        var day = OpenDayAt(sentAt);
        if (day <= CustomData[PlayerSlot.PaidGiftDay])
            return;
        SetCustomData(PlayerSlot.PaidGiftDay, day);
        Notice.Send(NotifyConst.Update_FirstCharge_OnCall);
    }
}
