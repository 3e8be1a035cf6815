using System.Text.Json.Serialization;
using Game.App;
using Game.Ui;

namespace Game.Save;

/// <summary>An announcement of earlier versions. The two marks that begin with "Is" are the device's own.</summary>
public sealed class CMailInfo
{
    public bool IsReaded, IsGot;
    public uint m_nMailID;
    public string m_strTitle = "", m_strContent = "";
    public ushort m_nMailType;
    public ulong m_i64PubTime;
    public ushort m_nCoins, m_nDiamond;
    public bool m_bIsReaded, m_bIsGot;

    [JsonIgnore] public bool IsHaveReward => m_nMailType == 2 && (m_nCoins != 0 || m_nDiamond != 0);

    [JsonIgnore] public bool IsShowRed => !IsReaded || IsHaveReward && !IsGot;
}

public sealed partial class LocalSave
{
    /// <summary>Announcements that the device keeps. No server sends new ones any more; the player's mails are the server's.</summary>
    public sealed class LocalMail : LocalSaveBase
    {
        public uint mLastMailID;
        public List<CMailInfo> list = [];

        /// <summary>Takes a mail, once. Save after the last one.</summary>
        public void AddMail(CMailInfo mail)
        {
            if (list.Exists(known => known.m_nMailID == mail.m_nMailID))
                return;
            list.Add(mail);
            SetMailID(mail.m_nMailID);
            mailListUpdate();
        }

        public void SetMailID(uint id) => mLastMailID = Math.Max(mLastMailID, id);

        /// <summary>Marked mails come first, then the newest.</summary>
        public void mailListUpdate()
        {
            list = [.. list.OrderByDescending(mail => mail.IsShowRed).ThenByDescending(mail => mail.m_i64PubTime)];
            Notice.Send(NotifyConst.MailUI.MailUI_MailUpdate);
            Notice.Send(NotifyConst.MainUI.MainUI_MailUpdate);
        }

        public void MailReaded(CMailInfo mail) => Mark(ref mail.IsReaded);

        public void MailGot(CMailInfo mail) => Mark(ref mail.IsGot);

        public int GetRedCount() => list.Count(mail => mail.IsShowRed);

        /// <summary>Shows the mails at the start of the game, if there are any; true when it does.</summary>
        public bool CheckMainPop()
        {
            if (Mvc.Patterns.Facade.Instance.HasMediator("MailInfoMediator") || list.Count == 0 || Instance.GetMailList().GetValueOrDefault(0) is not { } mail)
                return false;
            WindowUI.ShowWindow(WindowID.WindowID_MailInfo, new MailInfoProxy(new() { data = mail, poptype = MailInfoProxy.EMailPopType.eMain }));
            return true;
        }

        private void Mark(ref bool done)
        {
            if (done)
                return;
            done = true;
            mailListUpdate();
            Refresh();
        }
    }
}
