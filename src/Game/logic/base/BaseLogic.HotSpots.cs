using ClientLogic.Data;
using ClientLogic.NetPacket;
using Game.App;
using Game.Services;
using static ClientLogic.NetPacket.PDHotSpotUpdate.DEFINE;

namespace ClientLogic.Logic;

/// <summary>The quests of timed activities, as the server tells them one by one.</summary>
public sealed partial class BaseLogic
{
    private void OnHotSpotUpdateOnResult(PDHotSpotUpdate answer)
    {
        var quest = answer.HotSpot;
        switch ((PDHotSpotUpdate.DEFINE)answer.HotSpotType)
        {
            case HOT_SPOT_UPDATE_TYPE_0:
                StoreQuest(Run.FestivalBox.HotSpotBox, quest);
                Notice.Send(NotifyConst.On_FestivalQuest_Update_OnCall);
                break;
            case HOT_SPOT_UPDATE_TYPE_1:
                StoreQuest(Run.FestivalBox.SmallHotSpotBox, quest);
                Notice.Send(NotifyConst.On_AprilFestQuest_Update_OnCall);
                break;
            case HOT_SPOT_UPDATE_TYPE_2: StoreActivity(Run.FestivalBox.QuestActivityBox, quest); break;
            case HOT_SPOT_UPDATE_TYPE_3: StoreQuest(Run.FestivalBox.ConsumeHotSpotBox, quest); break;
            case HOT_SPOT_UPDATE_TYPE_4: StoreQuest(Run.FestivalBox.FestivalPassportHotSpotBox, quest); break;
            case HOT_SPOT_UPDATE_TYPE_5: StoreQuest(Run.FestivalBox2.HotSpotBox, quest); break;
            case HOT_SPOT_UPDATE_TYPE_6: StoreActivity(Run.FestivalBox.QuestActivity2Box, quest); break;
            case HOT_SPOT_UPDATE_TYPE_7: RemoveQuest(Run.FestivalBox.QuestActivityBox, quest.HotSpotID); break;
            case HOT_SPOT_UPDATE_TYPE_8: RemoveQuest(Run.FestivalBox.QuestActivity2Box, quest.HotSpotID); break;
            case HOT_SPOT_UPDATE_TYPE_10: StoreQuest(Run.PassportAndQuestHotSpot, quest); break;
        }
    }

    private void OnHotSpotUpdateExOnResult(PDHotSpotUpdateEx answer)
    {
        if (answer.HotSpotType != (byte)PDHotSpotUpdateEx.DEFINE.HOT_SPOT_UPDATE_TYPE_0)
            return;
        var box = Run.BabyData.BabyAchHotSpotBox;
        var stored = box.FindQuest(answer.HotSpot.HotSpotID);
        if (stored.IsValid())
            stored.CopyFrom(answer.HotSpot);
        else
            box.HotSpotList.Add(answer.HotSpot);
    }

    private void StoreActivity(QuestActivityHotSpotBox box, FestivalHotSpot quest)
    {
        StoreQuest(box, quest);
        QuestActivityBox_Collection();
        if (quest.State == FestivalHotSpot.CompleteState)
            SaiJiChengJiuManager.Instance.Show(quest.HotSpotID);
    }

    private static void StoreQuest(HotSpotBox box, FestivalHotSpot quest)
    {
        var stored = box.FindQuest(quest.HotSpotID);
        if (stored.IsValid())
            stored.CopyFrom(quest);
        else
            box.HotSpotList.Add(quest);
    }

    private void RemoveQuest(QuestActivityHotSpotBox box, ushort id)
    {
        var stored = box.FindQuest(id);
        if (!stored.IsValid())
            return;
        stored.CleanUp();
        box.HotSpotList.Shrink();
        QuestActivityBox_Collection();
    }
}
