using Game.App;
using GameProtocol;
using Qel.Net;

namespace Game.Save;

public sealed partial class LocalSave
{
    /// <summary>
    /// Announcements that the device keeps. Today's servers send no new ones. Letters to the player himself are kept by the server.
    /// </summary>
    public sealed partial class LocalMail : LocalSaveBase
    {
        private const int PollSeconds = 600, RetrySeconds = 30;

        public uint mLastMailID;
        public List<CMailInfo> list = [];

        private double lastRequestTime;

        /// <summary>Starts to ask the server for new announcements every ten minutes.</summary>
        public void Init()
        {
            lastRequestTime = GameTime.RealNow;
            Tweens.Every(1, Update).InRealTime();
        }

        public void Update()
        {
            if (GameTime.RealNow - lastRequestTime <= PollSeconds)
                return;
            lastRequestTime = GameTime.RealNow;
            // After a failure, the next request does not wait for ten minutes.
            SendMailInternal(failed: () => lastRequestTime = GameTime.RealNow - PollSeconds + RetrySeconds);
        }

        /// <summary>Asks the server for the announcements that are newer than the last one here.</summary>
        public void SendMailInternal(Action? failed)
        {
            var request = new CReqAnnonceMailList { m_nLastMailID = mLastMailID };
            NetManager.SendInternal(request, SendType.eLoop, answer =>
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
        }

        /// <summary>Adds a mail that is not in the list yet. It does not save the list: the caller does, after the last mail.</summary>
        public void AddMail(CMailInfo mail)
        {
            if (list.Exists(other => other.m_nMailID == mail.m_nMailID))
                return;
            list.Add(mail);
            SetMailID(mail.m_nMailID);
            mailListUpdate();
        }

        public void SetMailID(uint id) => mLastMailID = Math.Max(mLastMailID, id);

        /// <summary>Sorts the mails, marked ones first and then the newest, and tells the windows.</summary>
        public void mailListUpdate()
        {
            list = [.. list.OrderByDescending(mail => mail.IsShowRed).ThenByDescending(mail => mail.m_i64PubTime)];
            Notice.Send(NotifyConst.MailUI.MailUI_MailUpdate);
            Notice.Send(NotifyConst.MainUI.MainUI_MailUpdate);
        }

        /// <summary>Opens the first mail at the start of the game. False when there is none, or when it is open already.</summary>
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
