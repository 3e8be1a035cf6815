using ClientLogic.GameCommon;
using Game.Battle;
using LuaInterfaces;

namespace Game.Save;

/// <summary>Whether an interrupted run can be taken up again, and how.</summary>
public sealed partial class LocalSave
{
    private const int ChapterMode = (int)GameMode.eLevel;

    private int isHeroMode;

    /// <summary>The run that goes on or could be taken up again; null until the first battle or the check for one.</summary>
    public BattleInBase? mBattleIn { get; private set; }

    public BattleInBase? BattleIn => mBattleIn;

    public int BattleIn_Mode { get; private set; } = ChapterMode;

    /// <summary>Set while the player is offered to go on with the run.</summary>
    public bool BattleIn_In { get; private set; }

    /// <summary>The game server that was entered last; 0 when there is none. Each has its own run.</summary>
    public ulong GetServerUserID() => ulong.TryParse(AccountInterface.GetServerID(), out var id) ? id : 0;

    /// <summary>
    /// The mode that was chosen last: 0 chapters, 1 hero, 2 secret realm, 3 endless, 4 and 5 season, 6 immortal, 7 training,
    /// 8 and 9 defence of the tribe.
    /// </summary>
    public int IsHeroMode() => isHeroMode;

    public void SetHeroMode(int heroMode) => RunData.RunIsElite = isHeroMode = heroMode;

    /// <summary>Whether a mode, or with -1 the current one, is a season.</summary>
    public bool IsSeaSonModel(int heroMode = -1) => Station.IsSeason(heroMode < 0 ? isHeroMode : heroMode);

    /// <summary>The server still knows the run, and its event has not ended.</summary>
    public bool IsCanContineGame()
    {
        if (mBattleIn is not { GameStartTime: >= 1 } run || RunData.FirstTime != run.GameStartTime)
            return false;
        if (!Station.IsGuard(isHeroMode))
            return true;
        if (run.GuardTribeProcessType >= 0 && run.GuardTribeProcessType != RunData.GuardTribe.ProcessType)
            return false;
        return IsInBattle || IsCarnivalOpen((STATION_TYPE)isHeroMode == STATION_TYPE.GUARD_TRIBE ? 73 : 76);
    }

    public bool BattleIn_GetIn(bool force_clear_battle_data)
    {
        if (mBattleIn is { TmxID: not 0 } && IsCanContineGame())
            return BattleIn_In;
        if (force_clear_battle_data)
            BattleIn_DeInit();
        return BattleIn_In = false;
    }

    public void BattleIn_InitInternal()
    {
        if (mBattleIn is not null)
            return;
        BattleIn_Mode = SaveExtra.battleinmode;
        SetHeroMode(SaveExtra.isHeroMode);
        if (BattleIn_Mode != ChapterMode)
            return;
        mBattleIn = BattleInBase.Get();
        mBattleIn.LevelInit();
    }

    public void BattleIn_CheckInit()
    {
        BattleIn_InitInternal();
        if (mBattleIn is { } run)
            BattleIn_In = run.GetHaveBattle(isHeroMode);
    }

    public void BattleIn_Init()
    {
        BattleIn_InitInternal();
        BattleIn_InGame();
    }

    /// <summary>A battle begins: only one in the chapters can be taken up again.</summary>
    public void BattleIn_InGame()
    {
        if (mBattleIn is not { } run)
            return;
        var isChapter = GameLogic.Hold.BattleData.GetMode() == GameMode.eLevel;
        if (isChapter)
        {
            run.CheckDifferentID();
            run.serveruserid = GetServerUserID();
            BattleIn_Mode = SaveExtra.battleinmode = ChapterMode;
            SaveExtra.isHeroMode = isHeroMode;
            SaveExtra.Refresh();
        }

        run.SetHaveBattle(isChapter);
    }

    public void BattleIn_DeInit()
    {
        mBattleIn?.DeInit();
        BattleIn_In = false;
    }

    public void BattleIn_SetHaveBattle(bool have) => mBattleIn?.SetHaveBattle(have);

    /// <summary>The hero has fallen. Without a revival the run is over.</summary>
    public void BattleIn_Fall()
    {
        mBattleIn?.FallenAfter = RunData.PayReviveCount + RunData.ItemReviveCount;
        BattleIn_SetHaveBattle(false);
    }

    /// <summary>The game was closed while he lay there: he goes on if the server has been paid for a revival.</summary>
    public void BattleIn_Rise()
    {
        if (mBattleIn is not { FallenAfter: >= 0 } run)
            return;
        if (run.GameStartTime != RunData.FirstTime || RunData.PayReviveCount + RunData.ItemReviveCount <= run.FallenAfter)
        {
            BattleIn_DeInit();
            return;
        }

        run.AddRebornUI();
        run.SetHaveBattle(true);
    }

    public void BattleIn_UpdateIn() => BattleIn_In = false;

    /// <summary>The player wants to go on: asks the server to start the battle again.</summary>
    public void BattleIn_Check()
    {
        if (!BattleIn_GetIn(false))
            return;
        GameLogic.mStartGameSeq?.Kill();
        GameLogic.mStartGameSeq = null;
        base_lg.GamePreStartGame(isHeroMode, true, -1, false);
    }

    /// <summary>Ends of stages stay here until the server has answered them.</summary>
    public void BattleIn_AddGameEnd(int stageNum)
    {
        if (mBattleIn is not { } run)
            return;
        if (!run.GameEndRequest.Contains(stageNum))
            run.GameEndRequest.Add(stageNum);
        run.Refresh();
    }

    public void BattleIn_RemoveGameEnd(int stageNum) => mBattleIn?.GameEndRequest.Remove(stageNum);

    /// <summary>Reports them once more.</summary>
    public void BattleIn_ReRequest()
    {
        foreach (var stage in mBattleIn?.GameEndRequest ?? [])
            base_lg.Game_EndGameReport(stage);
    }

    public int GetCardSkill(string key) => Singletons.Get<SettingsStore>().GetInt($"{CharGUID}_{key}");
}
