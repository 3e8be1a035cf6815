using ClientLogic.Data;
using ClientLogic.NetPacket;
using Game.App;
using Game.Services;

namespace ClientLogic.Logic;

/// <summary>The quests of timed activities, as the server tells them one by one.</summary>
public sealed partial class BaseLogic
{
    private void OnHotSpotUpdate_OnResult(PDHotSpotUpdate answer)
    {
        var quest = answer.HotSpot;
        switch (answer.HotSpotType)
        {
            case 0:
                Store(Run.FestivalBox.HotSpotBox, quest);
                Notice.Send(NotifyConst.On_FestivalQuest_Update_OnCall);
                break;
            case 1:
                Store(Run.FestivalBox.SmallHotSpotBox, quest);
                Notice.Send(NotifyConst.On_AprilFestQuest_Update_OnCall);
                break;
            case 2: StoreActivity(Run.FestivalBox.QuestActivityBox, quest); break;
            case 3: Store(Run.FestivalBox.ConsumeHotSpotBox, quest); break;
            case 4: Store(Run.FestivalBox.FestivalPassportHotSpotBox, quest); break;
            case 5: Store(Run.FestivalBox2.HotSpotBox, quest); break;
            case 6: StoreActivity(Run.FestivalBox.QuestActivity2Box, quest); break;
            case 7: Remove(Run.FestivalBox.QuestActivityBox, quest.HotSpotID); break;
            case 8: Remove(Run.FestivalBox.QuestActivity2Box, quest.HotSpotID); break;
            case 10: Store(Run.PassportAndQuestHotSpot, quest); break;
        }
    }

    private void OnHotSpotUpdateEx_OnResult(PDHotSpotUpdateEx answer)
    {
        if (answer.HotSpotType != 0)
            return;
        var box = Run.BabyData.BabyAchHotSpotBox;
        if (box.FindQuest(answer.HotSpot.HotSpotID) is { HotSpotID: not ushort.MaxValue } known)
            known.CopyFrom(answer.HotSpot);
        else
            box.HotSpotList.Add(answer.HotSpot);
    }

    private void StoreActivity(QuestActivityHotSpotBox box, FestivalHotSpot quest)
    {
        Store(box, quest);
        QuestActivityBox_Collection();
        if (quest.State == 1)
            SaiJiChengJiuManager.Instance.Show(quest.HotSpotID);
    }

    private static void Store(HotSpotBox box, FestivalHotSpot quest)
    {
        if (box.FindQuest(quest.HotSpotID) is { HotSpotID: not ushort.MaxValue } known)
            known.CopyFrom(quest);
        else
            box.HotSpotList.Add(quest);
    }

    private void Remove(QuestActivityHotSpotBox box, ushort id)
    {
        if (box.FindQuest(id) is not { HotSpotID: not ushort.MaxValue } known)
            return;
        known.CleanUp();
        box.HotSpotList.Shrink();
        QuestActivityBox_Collection();
    }
}
