using Game.App;
using GameProtocol;
using Qel.Net;

namespace Game.Save;

public sealed partial class LocalSave
{
    /// <summary>Announcements that the device keeps. No server sends new ones any more; the player's mails are the server's.</summary>
    public sealed partial class LocalMail : LocalSaveBase
    {
        private const int PollTime = 600, RetryTime = 30;

        public uint mLastMailID;
        public List<CMailInfo> list = [];

        private double time;

        /// <summary>Begins to ask for new ones every ten minutes.</summary>
        public void Init()
        {
            time = GameTime.Real;
            Tweens.Every(1, Update).RealTime();
        }

        public void Update()
        {
            if (GameTime.Real - time <= PollTime)
                return;
            time = GameTime.Real;
            SendMailInternal(() => time = GameTime.Real - PollTime + RetryTime);
        }

        public void SendMailInternal(Action? failed) => NetManager.SendInternal(new CReqAnnonceMailList
        {
            m_nLastMailID = mLastMailID,
        }, SendType.eLoop, answer =>
        {
            if (answer.data is null && answer.error?.m_nStatusCode != CCommonRespMsg.MSG_SELECT_DATA_FAILED)
                failed?.Invoke();
            if (answer.data is not CRespMailList { mailList: { } mails })
                return;
            foreach (var mail in mails)
                AddMail(mail);
            Notice.Send(NotifyConst.MainUI.MainUI_MailUpdate);
            Refresh();
        });

        /// <summary>Takes a mail, once. Save after the last one.</summary>
        public void AddMail(CMailInfo mail)
        {
            if (list.Exists(other => other.m_nMailID == mail.m_nMailID))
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

        /// <summary>Shows the mails at the start of the game, if there are any; true when it does.</summary>
        public bool CheckMainPop()
        {
            if (Mvc.Patterns.Facade.Instance.HasMediator("MailInfoMediator") || list.Count == 0
                || Instance.GetMailList().GetValueOrDefault(0) is not { } mail)
                return false;
            Notice.Send(NotifyConst.Windows.Mail, mail);
            return true;
        }
    }
}
