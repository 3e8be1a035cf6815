using ClientLogic.Data;

namespace Game.Save;

/// <summary>The player's mails, which the server keeps.</summary>
public sealed partial class LocalSave
{
    /// <summary>The gifts for payments change every day. This is the number of days after which they repeat.</summary>
    private const int PaidGiftDays = 8;

    public Dictionary<long, DMailInfo> GetMailList() => Mail_lg.AllMailInfo;

    public void MailOperate_OnRequest(long mail, int operation) => Mail_lg.MailOperate_OnRequest(mail, operation);

    /// <summary>How many letters wait to be read or emptied.</summary>
    public int GetNewMailNum() => GetMailList().Values.Count(static mail => !mail.IsDone);

    /// <summary>
    /// Lets the currencies of today's gift for payments fly to the bar. Called when the mail with the gift has been claimed.
    /// </summary>
    public void ChangeFirstChargeDay()
    {
        var day = GetOpenDayNum();
        if (CustomData[PlayerSlot.PaidGiftDay] != day)
            SetCustomData(PlayerSlot.PaidGiftDay, day);
        foreach (var gift in LocalModelManager.Instance.Charge_First.GetDrop(day % PaidGiftDays + 1) ?? [])
            if (gift.Split(',') is ["1", var money, var count] && int.TryParse(money, out var id))
                Purse.AwaitGain(new(id, count, default));
    }
}
