using ClientLogic.NetPacket;
using Game.App;

namespace ClientLogic.Logic;

/// <summary>The player's data comes: the game starts from it. It also comes again after each new connection.</summary>
public sealed partial class BaseLogic
{
    private void OnNewPlayer(PDNewPlayer packet)
    {
        var player = GetMainPlayer();
        var isFirst = !player.IsValid();
        var isKnown = GetObjBox().GetClientPlayer(packet.ModelInfo.CharGUID) is not null;
        player.LoadData(packet);
        player.GetCurrencyBox().CopyFrom(packet.CurrencyBox);
        player.GetKeyValueListData().CopyFrom(packet.CustomData);
        Run.CopyFrom(packet.GameRunData);
        Run.BuildList.CopyFrom(packet.BuildList);
        QuestActivityBox_Collection();
        player.SetAccountIsLogin(true);
        player.SetName(packet.ModelInfo.CharName.GetString());
        player.SetOrgName(player.GetName());
        GetObjBox().RegisterClientObj(player);
        if (isFirst)
            GetGraphicInterface().OnMainPlayerFirstEnterScene();
        Notice.Send(NotifyConst.MainUI.MainUI_UpdatePage);
        if (!isKnown)
        {
            GetGraphicInterface().OnNewMainPlayerModel(player);
            player.OnEnterSceneComplete();
        }

        // SOON the local save and the windows
        Notice.Send(NotifyConst.OnNewPlayer_OnCall);
        LoadDBC_ConfigData();
    }
}
