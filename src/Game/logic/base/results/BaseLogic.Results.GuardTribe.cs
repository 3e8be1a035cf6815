/*
 * Keeps the state of the tribe's defence in Run.GuardTribe in step with the results that arrive. A
 * phase result can reset the shop, clear custom data and open packs, while a round result resets
 * the whole state and the shop of its carnival. Renown, logistics and join rewards update their
 * own entries or counters. Most handlers end with a notice to the screens, some even when nothing
 * was stored.
 */
using ClientLogic.Data;
using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using Game.App;

namespace ClientLogic.Logic;

/// <summary>The defence of the tribe.</summary>
public sealed partial class BaseLogic
{
    private const int FirstPhase = 0;
    private const int EndedPhase = 5;

    /// <summary>
    /// The type is cut to a byte, as it is stored. The answer is null when the player has no entry
    /// of that type yet.
    /// </summary>
    private GuardRenownInfo? RenownOf(int type) =>
        Run.GuardTribe.RenownLevel.FirstOrNull(renown => renown.RenownType == (byte)type);

    private void OnGuardPhase(PDWorldClientToClientSC result)
    {
        var phase = result.GetArg(0);
        // Called before the range is tested, so the ended phase passes through it as well. The
        // answer tells a new phase from a repeated one.
        var isNew = Run.GuardTribe.TryBeginPhase((byte)phase);
        if (phase is >= FirstPhase and < DPlayerGameGuardTribe.PhaseCount)
        {
            // Runs for a repeated phase too. What follows the test of isNew happens once per new
            // phase, including the notice.
            Items.FestivalReset_Shop(carnivalID: -1, FESTIVAL_RESET_TYPE.FESTIVAL_RESET_TYPE_3);
            if (!isNew)
                return;
            UpdateCustomData(CUSTOM_DATA_LIST_DEFINE.OpenBuLuoBattleZhouMuIndex, 0);
            if (phase == FirstPhase)
                Save.Offers.OpenDefencePacks();
        }
        else if (phase != EndedPhase)
            return;

        Notice.Send(NotifyConst.On_GuardTribe_ProcessType_Change_OnCall);
    }

    private void OnRenownReward(PDWorldClientToClientSC result)
    {
        if (RenownOf(result.GetArg(0)) is { } renown)
        {
            // Argument 1 is the index of the reward and argument 3 the renown that is left. The
            // notice below is sent even when the type has no entry.
            renown.RewardFlag[result.GetArg(1)] = true;
            renown.CurrentyNum = result.GetArg(3);
        }

        Notice.Send(NotifyConst.On_GuardTribeRenown_GetReward_OnCall, result.GetArg(0));
    }

    private void OnRenown(PDWorldClientToClientSC result)
    {
        // Updates the entry if there is one and adds it otherwise, which keeps a single entry per
        // type.
        if (RenownOf(result.GetArg(0)) is { } renown)
            renown.CurrentyNum = result.GetArg(1);
        else
            Run.GuardTribe.RenownLevel.Add(new GuardRenownInfo { RenownType = result.GetArg_BYTE(0), CurrentyNum = result.GetArg(1) });
    }

    private void OnLogistics(PDWorldClientToClientSC result)
    {
        Run.GuardTribe.Logistics.Shrink();
        Run.GuardTribe.Logistics.Add(new GuardLogisticsInfo { LogisticsID = result.GetArg(0), StartTime = result.GetArg(1) });
        // Counted here, because this result carries no total. OnLogisticsReward later overwrites
        // the counter with the number from its own result.
        Run.GuardTribe.LogisticsTimes++;
        Notice.Send(NotifyConst.On_GuardTribeLogistics_Unlock_OnCall, result.GetArg(0));
    }

    private void OnLogisticsReward(PDWorldClientToClientSC result)
    {
        // With another value in argument 1 the time and the counter stay as they were, yet the
        // screens are still told.
        const int success = 0;
        if (result.GetArg(1) == success)
        {
            Run.GuardTribe.LogisticsRewardTime = result.GetArg(0);
            Run.GuardTribe.LogisticsTimes = result.GetArg_BYTE(2);
        }

        Notice.Send(NotifyConst.On_GuardTribeLogistics_TimesReward_OnCall);
    }

    private void OnJoinReward()
    {
        Run.GuardTribe.GetJoinRewardTimes++;
        Notice.Send(NotifyConst.On_GuardTribeGameStart_Reward_OnCall);
    }

    private void OnGuardRound(PDWorldClientToClientSC result)
    {
        Run.GuardTribe.NewRoundStart_Reset();
        ResetShop(new CarnivalKey((ulong)result.GetArg_INT64(0)));
    }
}
