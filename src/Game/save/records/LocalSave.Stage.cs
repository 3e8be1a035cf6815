using Game.Battle;

namespace Game.Save;

/// <summary>The chapters: where the player is, what opens next, and what the server hears of it.</summary>
public sealed partial class LocalSave
{
    internal static Stage_Level_stagechapterModel Chapters => LocalModelManager.Instance.Stage_Level_stagechapter;

    /// <summary>The chapter that the player has come to.</summary>
    public int Stage_GetStage() => Math.Min(Chapters.GetMaxChapter(RunData.RunIsElite), mStage.CurrentStage);

    /// <summary>The server has opened a stage.</summary>
    public void Stage_SetStage(int stage) => GameLogic.Hold.BattleData.InitState();

    public int GetMaxUnLockStage(int is_elite)
    {
        var week = RunData.GetMaxWeeks(is_elite);
        var before = LocalModelManager.Instance.CarnivalWeeks.GetConf(is_elite, week - 1);
        return Math.Max(RunData.GetWeeksInfo(is_elite, week).CurStage, before?.MaxStage ?? int.MinValue);
    }

    /// <summary>Opens the first chapter once the tutorial's is over; true while it waits to be announced.</summary>
    public bool CheckFirstIn()
    {
        var battle = GameLogic.Hold.BattleData;
        if (battle.Level_CurrentStage != 0 || GetGuideFirstIn() == 1)
            return mStage.FirstIn;
        mStage.FirstIn = battle.GetLayer() >= Chapters.GetCurrentMaxLevel(0) && GetLevel() >= 2;
        if (mStage.FirstIn)
        {
            battle.Level_CurrentStage = 1;
            SetGuideFirstIn();
        }

        return mStage.FirstIn;
    }

    public bool Stage_GetFirstIn() => CheckFirstIn();

    public void Stage_SetFirstIn()
    {
        mStage.FirstIn = false;
        mStage.Refresh();
    }

    public int GetGuideFirstIn() => CustomData[PlayerSlot.FirstIn];

    public void SetGuideFirstIn() => SetCustomData(PlayerSlot.FirstIn, 1);

    /// <summary>The next chapter box; in the last chapter the last one stays.</summary>
    public int Stage_GetNextID(bool force)
    {
        var taken = mStage.BoxLayerID;
        return !force && Badges.Boxes.GetNextLevel(taken) / 100 == Chapters.GetMaxChapter(0) ? taken : taken + 1;
    }

    public void Stage_GetNextEnd() => mStage.GetStageBoxEnd();

    /// <summary>Sets the chapter boxes by how far the week is.</summary>
    public void InitStageNextID() => Stage_InitNextID(Badges.Boxes.GetChapterID(Badges.TrueStageNum(RunData.GetCurWeeksInfo(0))));

    public void Stage_InitNextID(int id)
    {
        mStage.BoxLayerID = id;
        mStage.Refresh();
    }

    /// <summary>The last room of a run is cleared: the server hears of it, and the run is over for good.</summary>
    public void Stage_CheckUnlockNext(int roomID, int is_elite)
    {
        var stage = GameLogic.Hold.BattleData.Level_CurrentStage;
        CheckFirstIn();
        if (is_elite == 2 || stage == Stage_GetStage())
        {
            if (is_elite != 2 && stage > Chapters.GetMaxChapter(is_elite))
                return;
            if (Chapters.GetBeanByChapter(stage) is { } row && roomID >= row.ArgsOpen)
                ReportStageSuccess(stage, is_elite);
        }

        if (BattleIn is not { } run)
            return;
        run.GameStartTime = -1;
        run.Refresh();
    }

    /// <summary>Modes without chapters of their own repeat the stage; in all others the next one opens.</summary>
    public void ReportStageSuccess(int level_CurrentStage, int is_elite)
    {
        base_lg.Item_ReportStageSuccess(is_elite is 2 or 3 or 6 ? level_CurrentStage : level_CurrentStage + 1, is_elite);
        mStage.Refresh();
    }

    public bool IsAdFree() => false;
}
