using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using Com.Define;
using Game.App;
using Game.Battle;
using Game.Core;
using Game.Services;
using Game.Ui;

namespace ClientLogic.Logic;

/// <summary>The player's data comes: the game starts from it. It also comes again after each new connection.</summary>
public sealed partial class BaseLogic
{
    private const int FullStaminaPush = 101;
    private const int PrePaidProductConstant = 232;

    private void OnNewPlayer(PDNewPlayer packet)
    {
        // What the server has not heard goes before all else. Then it tells everything anew.
        if (GetLogicClient().Outbox.SendAgain(packet.ModelInfo.CharGUID))
        {
            RegisterToServer_Request();
            return;
        }

        var player = GetMainPlayer();
        var isFirst = !player.IsValid();
        var isKnown = GetObjBox().GetClientPlayer(packet.ModelInfo.CharGUID) is not null;
        var revivals = Run.PayReviveCount;
        var potions = Run.ItemReviveCount;
        Load(packet);
        if (!GameLogic.InGame)
            Local.Resumption.Rise();
        if (!GameLogic.InGame && !Local.Resumption.IsDue())
            Local.SetHeroMode(Station.Story); // that of the last battle is still remembered
        if (isFirst)
            GetGraphicInterface().OnMainPlayerFirstEnterScene();
        GameLogic.Hold.Guide.Init();
        GameLogic.Hold.Guide.RsetGuideBattle();
        Notice.Send(NotifyConst.MainUI.MainUI_UpdatePage);
        Local.SetIsFirstLogin(false);
        if (!isKnown)
        {
            GetGraphicInterface().OnNewMainPlayerModel(player);
            player.OnEnterSceneComplete();
        }

        FillLocalSave();
        AskAgain();
        Bank_Request();
        Music_SelectMusic(Run.MusicData.ProcessID);
        PrepareBattles();
        Notice.Send(NotifyConst.OnNewPlayer_OnCall);
        HideNetDoing();
        TellFullStamina();
        LoadDBC_ConfigData();
        GameLogic.LastSelfAttribute.Init(true);
        Local.OnCharge(LocalModelManager.Instance.Config_config.GetValue<int>(PrePaidProductConstant),
            (int)UI_EVENT_TYPE.UI_EVENT_GAME_PRE_PAY);
        if (!accountLogin)
            LoginReport();
        accountLogin = false;
        SendOldReports();
        // The hero was to get up when the connection broke, and that is paid.
        if (GameLogic.InGame && (Run.PayReviveCount > revivals || Run.ItemReviveCount > potions))
            OnRevived(withPotion: Run.PayReviveCount == revivals);
        CheckOrder();
        if (GameLogic.InGame && Local.BattleIn is { bHaveBattle: true, GameStartTime: >= 1 } && !Local.Resumption.IsKnown)
            EndLostBattle();
        Notice.Tell(UI_EVENT_TYPE.UI_EVENT_NEW_PLAYER_END);
    }

    private void Load(PDNewPlayer packet)
    {
        var player = GetMainPlayer();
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
    }

    private void FillLocalSave()
    {
        var model = GetMainPlayer().GetModelInfo();
        Local.Purse.Repeat(-1);
        Local.SetLevel(model.Level, false, false);
        Local.SetExp(model.Exp);
        Local.FirstSteps.RememberLogin();
        Local.Chests.InitSmall(Run.LotteryType1FreeTime);
        Local.Chests.InitGreat(Run.LotteryType2FreeTime);
        Local.Rank_Request();
        Local.RequestRankReward();
        Local.Mail_Request();
        Local.InitTalentData(Run);
        Local.Furnaces.Init(Run.ProcessBox.ProcessList);
        Local.Furnaces.InitOwn([]);
        Local.mStage.InitMaxLevel(Run.GetCurWeeksInfo(Run.RunIsElite).StageNum, 0, false);
        Local.Progress.InitBoxes();
        Local.Challenge_SetPassCount(Local.CustomData[PlayerSlot.Dares]);
        Local.Chests.FillStall();
        Local.Packs.AskRefund();
    }

    private static void PrepareBattles()
    {
        Local.Music.Await();
        Local.IsCanShowNetDoing = true;
        if (Local.Resumption.IsDue())
            Local.SetHeroMode(Local.SaveExtra.isHeroMode);
        LocalModelManager.Instance.Stage_Level_chapter1.Init(Local.IsHeroMode(), false);
        Local.Offers.WakeReached();
        Local.HaveShowForwardGift3 = false;
        PlayerPrefsEncrypt.SetBool("ZhenZhuXunHuiShowRed", true);
    }

    /// <summary>Once in the life of a character.</summary>
    private void TellFullStamina()
    {
        if (CustomData(CUSTOM_DATA_LIST_DEFINE.IsSend_TiLi_Full) == 1 || !Local.IsKeyMax())
            return;
        PushCalls.Tell(FullStaminaPush, 0, 0, 0, 0, 0);
        UpdateCustomData(CUSTOM_DATA_LIST_DEFINE.IsSend_TiLi_Full, 1);
    }

    /// <summary>Ends a battle that the server no longer knows. The player can only agree.</summary>
    private void EndLostBattle()
    {
        var mode = BattleData.IsHeroMode(0);
        if (Local.IsSeaSonModel(mode))
            Game_SeasonSail(mode, Run.RunStage);
        Notice.Send(NotifyConst.Windows.Question, new PopWindowProxy.Transfer
        {
            content = LanguageManager.Instance.GetLanguageByTID("检测到数据异常，请退出游戏"),
            isShowCanel = false,
            callback = Leave,
        });

        void Leave()
        {
            mode = BattleData.IsHeroMode(0);
            BattleData.SetWin(false);
            Notice.Tell(UI_EVENT_TYPE.UI_EVENT_GAME_END, mode, Run.CurWeeks,
                BattleData.Level_CurrentStage, GameLogic.Release.Mode.GetCurrentRoomID(), 1, 0);
            Local.Resumption.Forget();
            Local.SetFirstEnterGodsPlace(false);
            Local.SetRndStylePrefix("");
            Notice.Send(NotifyConst.Windows.Home, () =>
            {
                BattleData.SetHeroMode(Station.Story);
                UpdateCustomData(CUSTOM_DATA_LIST_DEFINE.GameIsWin, 0);
            });
        }
    }
}
