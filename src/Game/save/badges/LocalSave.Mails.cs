using ClientLogic.Data;

namespace Game.Save;

/// <summary>The player's mails, which the server keeps.</summary>
public sealed partial class LocalSave
{
    public Dictionary<long, DMailInfo> GetMailList() => Mail_lg.AllMailInfo;

    /// <summary>How many are unread.</summary>
    public int GetNewMailNum() => GetMailList().Values.Count(mail => !mail.MailFlag[0]);
}
