using ClientLogic.Common;
using ClientLogic.Data;
using ClientLogic.NetPacket;
using Game.App;
using Game.Save;
using Game.Services;

namespace ClientLogic.Logic;

/// <summary>The player's mails.</summary>
public sealed partial class MailLogic : ClientLogicBase
{
    /// <summary>The mails by their ids. A mail stays the same object while it is there.</summary>
    public Dictionary<long, DMailInfo> AllMailInfo { get; } = [];

    public override void Init() =>
        GetMainPlayer().GetEventBox().AddEventHandler((uint)MAX_PLAYER_EVENT.ON_ENTER_SCENE_FIRST, (_, _, _, _) => MailQuery_OnRequest());

    public override void CleanUp() => AllMailInfo.Clear();

    /// <summary>Asks for all mails.</summary>
    public void MailQuery_OnRequest() => Send<PDMailQuery>(GAME_PACKET_LIST.PE_MAIL_QUERY_CS);

    /// <summary>Reads, empties or deletes a mail, by a <see cref="MAIL_OPERATE_TYPE"/>.</summary>
    public void MailOperate_OnRequest(long mailID, int operation) =>
        Send<PDMailOperate>(GAME_PACKET_LIST.PE_MAIL_OPERATE_CS, packet =>
        {
            packet.MailID = mailID;
            packet.OperateType = (byte)operation;
        });

    protected override void RegisterPacketEventList() =>
        RegisterPacketEvent<PDMailList>(GAME_PACKET_LIST.PE_MAIL_LIST_SC, MailListOnResult);

    private void MailListOnResult(PDMailList packet)
    {
        var mail = AllMailInfo.GetValueOrDefault(packet.MailID);
        switch ((PDMailList.OPT_LIST)packet.Opt)
        {
            case PDMailList.OPT_LIST.OPT_NEW_MAIL: OnNewMails(packet.MailList); break;
            case PDMailList.OPT_LIST.OPT_UPDATE_MAIL_FLAG when mail is not null:
                mail.IsRead = true;
                GetGraphicInterface().OnUpdateMailFlag(packet.MailID);
                break;
            case PDMailList.OPT_LIST.OPT_RECV_ATTACHMENT when mail is not null:
                mail.IsRead = true;
                mail.IsTaken = true;
                if (mail.OperateType == DMailInfo.PaidGift)
                    LocalSave.Instance.NotePaidGift(mail.SendTime);
                GetGraphicInterface().OnUpdateMailAttachent(packet.MailID);
                Notice.Send(NotifyConst.MailUI.MailUI_GetReward);
                break;
            case PDMailList.OPT_LIST.OPT_DEL_MAIL when AllMailInfo.Remove(packet.MailID):
                GetGraphicInterface().OnUpdateMailDelete(packet.MailID);
                Notice.Send(NotifyConst.MailUI.MailUI_MailUpdate);
                break;
            case PDMailList.OPT_LIST.INS_START: AllMailInfo.Clear(); break;
            case PDMailList.OPT_LIST.INS_RECEIVE: Store(packet.MailList); break;
            case PDMailList.OPT_LIST.INS_COMPLETE:
                Store(packet.MailList);
                GetGraphicInterface().OnMailList();
                break;
        }

        Notice.Send(NotifyConst.MainUI.MainUI_MailUpdate);
    }

    private void OnNewMails(CustomArray<DMailInfo> mails)
    {
        SoundManager.Instance?.PlayOnce(Sounds.Letter);
        if (mails.IsEmpty())
            return;
        Store(mails[0]);
        var title = LanguageManager.Instance.GetLanguageByTID(mails[0].GetTitle());
        TipsUIManager.Instance.ShowAtHome(LanguageManager.Instance.GetLanguageByTID("mail_new", title));
        GetGraphicInterface().OnMailNew(mails[0].MailID);
    }

    private void Store(CustomArray<DMailInfo> mails)
    {
        foreach (var mail in mails.AsSpan())
            Store(mail);
    }

    private void Store(DMailInfo mail)
    {
        if (!AllMailInfo.TryGetValue(mail.MailID, out var stored))
        {
            stored = new();
            AllMailInfo.Add(mail.MailID, stored);
        }

        stored.CopyFrom(mail);
    }
}
