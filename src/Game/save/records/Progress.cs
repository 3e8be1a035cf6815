using Game.Battle;

namespace Game.Save;

/// <summary>The player's progress through the chapters and their boxes, and the reports of it to the server.</summary>
public sealed class Progress(LocalSave save)
{
    /// <summary>The chapter that the player has come to.</summary>
    public int Chapter() => Math.Min(LocalSave.Chapters.GetMaxChapter(save.RunData.RunIsElite), save.mStage.CurrentStage);

    /// <summary>Puts the battle back to the chapter that the player has come to, after the server has set it.</summary>
    /// <param name="stage">Not used: the chapter is read from the player's records.</param>
    public void ReturnToChapter(int stage) => GameLogic.Hold.BattleData.InitState();

    /// <summary>The last chapter of a mode that is open.</summary>
    /// <param name="mode">As <see cref="Station"/> numbers it.</param>
    public int LastOpenChapter(int mode)
    {
        var week = save.RunData.GetMaxWeeks(mode);
        var weekBefore = LocalModelManager.Instance.CarnivalWeeks.GetConf(mode, week - 1);
        return Math.Max(save.RunData.GetWeeksInfo(mode, week).CurStage, weekBefore?.MaxStage ?? int.MinValue);
    }

    /// <summary>
    /// Whether the player has come to the journey that a constant names. Constants count journeys from 1, his record from 0; below 0 is never.
    /// </summary>
    public bool HasReachedJourney([IdOf("Config_config")] int constant)
    {
        var journey = LocalSave.GameConfigValue(constant);
        return journey >= 0 && save.RunData.GetMaxWeeks(Station.Story) >= journey - 1;
    }

    /// <summary>Opens the first chapter when that of the tutorial is over.</summary>
    /// <returns>Whether the first chapter is open and has not been announced yet.</returns>
    public bool OpenFirstChapter()
    {
        var battle = GameLogic.Hold.BattleData;
        if (battle.Level_CurrentStage != 0 || FirstChapterFlag() == 1)
            return save.mStage.FirstIn;
        const int tutorialChapter = 0, neededLevel = 2;
        var isTutorialOver = battle.GetLayer() >= LocalSave.Chapters.GetCurrentMaxLevel(tutorialChapter);
        save.mStage.FirstIn = isTutorialOver && save.GetLevel() >= neededLevel;
        if (save.mStage.FirstIn)
        {
            save.mStage.Refresh();
            battle.Level_CurrentStage = 1;
            KeepFirstChapterFlag();
        }

        return save.mStage.FirstIn;
    }

    /// <inheritdoc cref="OpenFirstChapter"/>
    public bool CheckFirstChapter() => OpenFirstChapter();

    /// <summary>Notes that the first chapter has been announced.</summary>
    public void MarkFirstChapterSeen()
    {
        save.mStage.FirstIn = false;
        save.mStage.Refresh();
    }

    /// <summary>1 once the first chapter has been opened, as the server remembers it.</summary>
    public int FirstChapterFlag() => save.CustomData[PlayerSlot.FirstIn];

    public void KeepFirstChapterFlag() => save.SetCustomData(PlayerSlot.FirstIn, 1);

    /// <summary>The id of the next chapter box.</summary>
    /// <param name="force">Goes on after the boxes of the last chapter, too. Otherwise the last one stays.</param>
    public int NextBox(bool force)
    {
        var lastBox = save.mStage.BoxLayerID;
        var chapter = Badges.Boxes.GetNextLevel(lastBox) / 100; // written as chapter * 100 + room
        var isLastChapter = chapter == LocalSave.Chapters.GetMaxChapter(Station.Story);
        return isLastChapter && !force ? lastBox : lastBox + 1;
    }

    /// <summary>Goes on to the next chapter box.</summary>
    public void GoToNextBox() => save.mStage.GetStageBoxEnd();

    /// <summary>Begins the chapter boxes after the last one that was opened in this journey.</summary>
    public void InitBoxes()
    {
        var journey = save.RunData.GetCurWeeksInfo(Station.Story);
        InitBoxesAt(Badges.Boxes.GetChapterID(Badges.LastOpenedBox(journey)));
    }

    public void InitBoxesAt(int id)
    {
        save.mStage.BoxLayerID = id;
        save.mStage.Refresh();
    }

    /// <summary>Tells the server that the last room of a run is cleared, and ends the run for good.</summary>
    /// <param name="mode">As <see cref="Station"/> numbers it.</param>
    public void FinishRun(int roomID, int mode)
    {
        var stage = GameLogic.Hold.BattleData.Level_CurrentStage;
        OpenFirstChapter();
        var isRealm = mode == Station.Realm;
        if (isRealm || stage == Chapter())
        {
            // There is nothing to report after the last chapter, and the run stays as it is.
            if (!isRealm && stage > LocalSave.Chapters.GetMaxChapter(mode))
                return;
            if (LocalSave.Chapters.GetBeanByChapter(stage) is { } row && roomID >= row.ArgsOpen)
                ReportStage(stage, mode);
        }

        if (save.BattleIn is not { } run)
            return;
        run.GameStartTime = -1;
        run.Refresh();
    }

    /// <summary>Tells the server that a stage is won. The next one opens, but not in modes without chapters of their own.</summary>
    public void ReportStage(int stage, int mode)
    {
        var isRepeated = mode is Station.Realm or Station.Endless or Station.Immortal;
        save.base_lg.Item_ReportStageSuccess(isRepeated ? stage : stage + 1, mode);
        save.mStage.Refresh();
    }
}
