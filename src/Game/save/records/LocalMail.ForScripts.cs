/*
 * Marks a mail as read or taken, then sorts and saves the list.
 */
using GameProtocol;

namespace Game.Save;

public sealed partial class LocalSave
{
    public sealed partial class LocalMail
    {
        public void SendMail() => SendMailInternal(null);

        public void MailReaded(CMailInfo mail) => Mark(ref mail.IsReaded);

        public void MailGot(CMailInfo mail) => Mark(ref mail.IsGot);

        public int GetRedCount() => list.Count(mail => mail.IsShowRed);

        private void Mark(ref bool done)
        {
            // A repeated mark ends here, without another sort, notice or save.
            if (done)
                return;
            done = true;
            // Sorts after the change, because IsShowRed decides the order.
            mailListUpdate();
            Refresh();
        }
    }
}
