using ClientLogic.Data;

namespace Game.Save;

/// <summary>The player's mails, which the server keeps.</summary>
public sealed partial class LocalSave
{
    private const int PaidGifts = 8;

    public Dictionary<long, DMailInfo> GetMailList() => Mail_lg.AllMailInfo;

    public void MailOperate_OnRequest(long mail, int operation) => Mail_lg.MailOperate_OnRequest(mail, operation);

    /// <summary>How many are unread.</summary>
    public int GetNewMailNum() => GetMailList().Values.Count(mail => !mail.MailFlag[0]);

    /// <summary>A letter that came with a payment has brought the gift of the day: its money flies to the bar.</summary>
    public void ChangeFirstChargeDay()
    {
        var day = GetOpenDayNum();
        if (CustomData[PlayerSlot.PaidGiftDay] != day)
            SetCustomData(PlayerSlot.PaidGiftDay, day);
        foreach (var gift in LocalModelManager.Instance.Charge_First.GetDrop(day % PaidGifts + 1) ?? [])
            if (gift.Split(',') is ["1", var money, var count] && int.TryParse(money, out var id))
                Purse.AwaitGain(new(id, count, default));
    }
}
