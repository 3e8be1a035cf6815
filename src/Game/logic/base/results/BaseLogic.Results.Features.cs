using ClientLogic.Data;
using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using Game.App;
using Game.Save;
using Game.Services;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;

namespace ClientLogic.Logic;

/// <summary>Shops, sweeps, the bank and other features outside a battle.</summary>
public sealed partial class BaseLogic
{
    private void OnFeatureOption(PDWorldClientToClientSC result)
    {
        switch ((GAME_BUILD_LIST_OPTION_TYPE)result.GetArg(0))
        {
            case GAME_BUILD_LIST_OPTION_BUILD_REFRESH_SHOP: Notice.Send(NotifyConst.Shop_Refresh_OnCall); break;
            case GAME_BUILD_LIST_OPTION_BUILD_SHOP_BUY_ITEM: Notice.Send(NotifyConst.Shop_Buy_OnCall); break;
            case GAME_BUILD_LIST_OPTION_BUILD_FESTIVAL_SHOP_BUY_ITEM: OnFestivalPurchase(result); break;
            case GAME_BUILD_LIST_OPTION_GET_QUEST_BOX_REWARD:
                Quests.GetQuestBox().DailyFlag[result.GetArg(1)] = true;
                Notice.Send(NotifyConst.Get_QuestBoxReward_OnCall);
                break;
            case GAME_BUILD_LIST_OPTION_QUICK_GAME_END: OnSweep(result); break;
            case GAME_BUILD_LIST_OPTION_SDK_RECORD when result.GetArg(1) is >= 0 and <= 2:
                Run.SdkRecord.RecordFlag[result.GetArg(1)] = true;
                break;
            case GAME_BUILD_LIST_OPTION_ITEM_LOCKER_AND_UNLOCK: OnItemLock(result); break;
            case GAME_BUILD_LIST_OPTION_CUSTOM_CARD_SELECT: OnCustomCard(result); break;
            case GAME_BUILD_LIST_OPTION_SEASON_ADDITION_ACTIVE_FLAG:
                Run.SeasonAdditionActiveFlagList[result.GetArg(6)] = true;
                Notice.Send(NotifyConst.On_SaiJiAdditionUpdate_OnCall, result.GetArg(1));
                break;
            case GAME_BUILD_LIST_OPTION_SEASON_ADDITION_GAIN_FLAG: OnNewBlessing(result.GetArg(6)); break;
            case GAME_BUILD_LIST_OPTION_FISH_OPTION: OnFishing(result); break;
            case GAME_BUILD_LIST_OPTION_SEASON_END_REWARD: OnSeasonEndReward(result.GetArg(6)); break;
            case GAME_BUILD_LIST_OPTION_SEASON_STAR_UPDATE:
                var stars = result.GetArg_BYTE(6);
                BattleData.IsIslandEasier = stars < Run.SeasonGameStar.SeasonStar;
                Run.SeasonGameStar.SeasonStar = stars;
                Notice.Send(NotifyConst.On_SaiJiStarNum_Update_OnCall);
                break;
            case GAME_BUILD_LIST_OPTION_UNLOCK_BANK_SLOT:
                Items.BankUnLockSlot(result.GetArg(1), result.GetArg(6), result.GetArg(7));
                Notice.Send(NotifyConst.On_BankUnLockSlot_OnCall);
                break;
            default:
                // Each of these says whether the result was for it.
                _ = TryApplyPassReward(result) || TryApplyLook(result) || OnArtisan(result);
                break;
        }
    }

    private static void OnFestivalPurchase(PDWorldClientToClientSC result)
    {
        Notice.Send(NotifyConst.On_Festival_DuiHuan_OnCall, result.GetArg(2));
        var itemID = result.GetArg_INT64(6);
        var count = result.GetArg(3);
        if (itemID >= 1 && count >= 1)
            Save.QualityShopBuy2?.Invoke(itemID, count);
        else
            Save.QualityShopBuy2 = null;
        Save.QualityShopBuy?.Invoke();
    }

    private void OnSweep(PDWorldClientToClientSC result)
    {
        var mode = result.GetArg(3);
        if (Station.IsDefence(mode))
        {
            Run.GuardTribe.JoinTimes = result.GetArg_BYTE(4);
            Run.GuardTribe.QuickGameJoinTimes = result.GetArg_BYTE(5);
        }
        else if (mode == Station.HeroRoad)
            Run.QuickGameEndTimes = result.GetArg_BYTE(4);
        else
            return;

        Notice.Send(NotifyConst.Quick_Raid_OnCall);
    }

    private void OnItemLock(PDWorldClientToClientSC result)
    {
        if (Items.GetItemByGUID(result.GetArg_INT64(1)) is not { } item)
            return;
        var lockIndex = result.GetArg(2);
        var isLocked = result.GetArg(3) == 1;
        if (isLocked)
            item.Locker.Lock(lockIndex, uint.MaxValue, TimeAPI.GetTime());
        else
            item.Locker.UnLock(lockIndex);
        Notice.Send(NotifyConst.On_EquipLock_Update_OnCall);
    }

    /// <summary>
    /// Sets the reward that the player has chosen for a rank of his card. An index that the rank does not have clears all its choices.
    /// </summary>
    private void OnCustomCard(PDWorldClientToClientSC result)
    {
        var kind = result.GetArg(1);
        var rank = result.GetArg(2);
        var choiceIndex = result.GetArg(3);
        if ((uint)kind >= (uint)vipBox.CustomCardList.GetSize() || rank is < 0 or >= PlayerDBCustomCard.CUSTOM_CARD_QUEUE_MAX)
            return;
        var choices = vipBox.CustomCardList[kind].PicksOf(rank);
        if ((uint)choiceIndex < (uint)choices.GetMaxNum())
            choices.Set(result.GetArg_BYTE(3), result.GetArg_BYTE(4));
        else
            choices.CleanUp();
        Notice.Send(NotifyConst.On_DingZhiZhouKa_Update_OnCall);
    }

    private void OnFishing(PDWorldClientToClientSC result)
    {
        var scales = result.GetArg(7);
        var coins = result.GetArg(11);
        var catchType = result.GetArg(6) == Currency.FishScales ? Save.GetFishTypeByAddPoint(scales) : -1;
        Run.FishData.FishTimes = (ushort)result.GetArg(8);
        Run.FishData.AdvanceTimes = result.GetArg_BYTE(9);
        var gains = new List<int[]>();
        if (scales > 0)
            gains.Add([Currency.FishScales, scales]);
        if (coins > 0)
            gains.Add([Currency.ShellCoins, coins]);
        Notice.Send(NotifyConst.On_FishTimes_Update_OnCall, gains, catchType);
    }

    private void OnNewBlessing(int flag)
    {
        Run.SeasonAdditionGainFlagList[flag] = true;
        // It comes without an item, whose message would tell of it.
        if (SeasonEdition.Now?.BlessingTable(LocalModelManager.Instance).GetAllBeans().Find(row => row.Flag == flag) is { } blessing)
            GainTips.ShowItem(blessing.ID, count: 1);
        Notice.Send(NotifyConst.On_SaiJiAdditionUpdate_OnCall);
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
