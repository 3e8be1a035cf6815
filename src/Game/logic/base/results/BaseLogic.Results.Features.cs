using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using Game.App;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;

namespace ClientLogic.Logic;

/// <summary>Shops, sweeps, the bank and other features outside a battle.</summary>
public sealed partial class BaseLogic
{
    private const int FishingPoints = 33;
    private const int FishingPoints2 = 34;

    private void OnFeatureOption(PDWorldClientToClientSC r)
    {
        switch ((GAME_BUILD_LIST_OPTION_TYPE)r.GetArg(0))
        {
            case GAME_BUILD_LIST_OPTION_BUILD_REFRESH_SHOP: Notice.Send(NotifyConst.Shop_Refresh_OnCall); break;
            case GAME_BUILD_LIST_OPTION_BUILD_SHOP_BUY_ITEM: Notice.Send(NotifyConst.Shop_Buy_OnCall); break;
            case GAME_BUILD_LIST_OPTION_BUILD_FESTIVAL_SHOP_BUY_ITEM: OnFestivalPurchase(r); break;
            case GAME_BUILD_LIST_OPTION_GET_QUEST_BOX_REWARD:
                Quests.GetQuestBox().DailyFlag[r.GetArg(1)] = true;
                Notice.Send(NotifyConst.Get_QuestBoxReward_OnCall);
                break;
            case GAME_BUILD_LIST_OPTION_QUICK_GAME_END: OnSweep(r); break;
            case GAME_BUILD_LIST_OPTION_SDK_RECORD when r.GetArg(1) is >= 0 and <= 2: Run.SdkRecord.RecordFlag[r.GetArg(1)] = true; break;
            case GAME_BUILD_LIST_OPTION_ITEM_LOCKER_AND_UNLOCK: OnItemLock(r); break;
            case GAME_BUILD_LIST_OPTION_CUSTOM_CARD_SELECT: OnCustomCard(r); break;
            case GAME_BUILD_LIST_OPTION_SEASON_ADDITION_ACTIVE_FLAG:
                Run.SeasonAdditionActiveFlagList[r.GetArg(6)] = true;
                Notice.Send(NotifyConst.On_SaiJiAdditionUpdate_OnCall, r.GetArg(1));
                break;
            case GAME_BUILD_LIST_OPTION_SEASON_ADDITION_GAIN_FLAG:
                Run.SeasonAdditionGainFlagList[r.GetArg(6)] = true;
                Notice.Send(NotifyConst.On_SaiJiAdditionUpdate_OnCall);
                break;
            case GAME_BUILD_LIST_OPTION_FISH_OPTION: OnFishing(r); break;
            case GAME_BUILD_LIST_OPTION_SEASON_END_REWARD: OnSeasonEndReward(r.GetArg(6)); break;
            case GAME_BUILD_LIST_OPTION_SEASON_STAR_UPDATE:
                Run.SeasonGameStar.SeasonStar = r.GetArg_BYTE(6);
                Notice.Send(NotifyConst.On_SaiJiStarNum_Update_OnCall);
                break;
            case GAME_BUILD_LIST_OPTION_UNLOCK_BANK_SLOT:
                Items.BankUnLockSlot(r.GetArg(1), r.GetArg(6), r.GetArg(7));
                Notice.Send(NotifyConst.On_BankUnLockSlot_OnCall);
                break;
            default: _ = OnPassReward(r) || OnLook(r) || OnArtisan(r); break;
        }
    }

    private static void OnFestivalPurchase(PDWorldClientToClientSC r)
    {
        Notice.Send(NotifyConst.On_Festival_DuiHuan_OnCall, r.GetArg(2));
        if (r.GetArg_INT64(6) >= 1 && r.GetArg(3) >= 1)
            Local.QualityShopBuy2?.Invoke(r.GetArg_INT64(6), r.GetArg(3));
        else
            Local.QualityShopBuy2 = null;
        Local.QualityShopBuy?.Invoke();
    }

    private void OnSweep(PDWorldClientToClientSC r)
    {
        switch (r.GetArg(3))
        {
            case 8 or 9: (Run.GuardTribe.JoinTimes, Run.GuardTribe.QuickGameJoinTimes) = (r.GetArg_BYTE(4), r.GetArg_BYTE(5)); break;
            case 1: Run.QuickGameEndTimes = r.GetArg_BYTE(4); break;
            default: return;
        }

        Notice.Send(NotifyConst.Quick_Raid_OnCall);
    }

    private void OnItemLock(PDWorldClientToClientSC r)
    {
        if (Items.GetItemByGUID(r.GetArg_INT64(1)) is not { } item)
            return;
        if (r.GetArg(3) == 1)
            item.Locker.Lock(r.GetArg(2), uint.MaxValue, TimeAPI.GetTime());
        else
            item.Locker.UnLock(r.GetArg(2));
        Notice.Send(NotifyConst.On_EquipLock_Update_OnCall);
    }

    /// <summary>A choice at a place that the card does not have takes all choices of that rank back.</summary>
    private void OnCustomCard(PDWorldClientToClientSC r)
    {
        if ((uint)r.GetArg(1) >= (uint)vipBox.CustomCardList.GetSize())
            return;
        var card = vipBox.CustomCardList[r.GetArg(1)];
        var choices = r.GetArg(2) switch { 0 => card.GeneralList, 1 => card.GoodList, 2 => card.SuperList, _ => null };
        if (choices is null)
            return;
        if ((uint)r.GetArg(3) < (uint)choices.GetMaxNum())
            choices.Set(r.GetArg_BYTE(3), r.GetArg_BYTE(4));
        else
            choices.CleanUp();
        Notice.Send(NotifyConst.On_DingZhiZhouKa_Update_OnCall);
    }

    private void OnFishing(PDWorldClientToClientSC r)
    {
        var level = r.GetArg(6) == FishingPoints ? Local.GetFishTypeByAddPoint(r.GetArg(7)) : -1;
        Run.FishData.FishTimes = (ushort)r.GetArg(8);
        Run.FishData.AdvanceTimes = r.GetArg_BYTE(9);
        var gains = new List<int[]>();
        if (r.GetArg(7) > 0)
            gains.Add([FishingPoints, r.GetArg(7)]);
        if (r.GetArg(11) > 0)
            gains.Add([FishingPoints2, r.GetArg(11)]);
        Notice.Send(NotifyConst.On_FishTimes_Update_OnCall, gains, level);
    }

    private void OnSeasonEndReward(int edition)
    {
        if (edition == 1)
            Run.FestivalBox.QuestActivityEndReward = true;
        else
            Run.FestivalBox.QuestActivity2EndReward = true;
        Notice.Send(NotifyConst.On_SaiJiEndRewardUpdate_OnCall, edition);
    }
}
