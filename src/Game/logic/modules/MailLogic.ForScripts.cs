using ClientLogic.NetPacket;

namespace ClientLogic.Logic;

public sealed partial class MailLogic
{
    /// <summary>Its place among the modules.</summary>
    public static int GetLogicType() => 3;

    /// <summary>For screens that want to know whether they have seen the latest.</summary>
    public bool MailUpdate { get; set; }

    /// <summary>Players write no mails to each other.</summary>
    public void MailSend_OnRequest(long receiver, string title, string mail_msg, List<PDMailItemInfo> mail_item_list, uint template_id)
    {
    }
}
