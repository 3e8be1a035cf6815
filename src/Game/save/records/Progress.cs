using Game.Battle;

namespace Game.Save;

/// <summary>The chapters: where the player is, what opens next, and what the server hears of it.</summary>
public sealed class Progress(LocalSave save)
{
    /// <summary>The chapter that the player has come to.</summary>
    public int Chapter() => Math.Min(LocalSave.Chapters.GetMaxChapter(save.RunData.RunIsElite), save.mStage.CurrentStage);

    /// <summary>Opens a stage, as the server has said.</summary>
    public void Open(int stage) => GameLogic.Hold.BattleData.InitState();

    public int LastOpen(int isElite)
    {
        var week = save.RunData.GetMaxWeeks(isElite);
        var before = LocalModelManager.Instance.CarnivalWeeks.GetConf(isElite, week - 1);
        return Math.Max(save.RunData.GetWeeksInfo(isElite, week).CurStage, before?.MaxStage ?? int.MinValue);
    }

    /// <summary>Opens the first chapter once the tutorial's is over; true while it waits to be announced.</summary>
    public bool OpenFirst()
    {
        var battle = GameLogic.Hold.BattleData;
        if (battle.Level_CurrentStage != 0 || FirstIn() == 1)
            return save.mStage.FirstIn;
        save.mStage.FirstIn = battle.GetLayer() >= LocalSave.Chapters.GetCurrentMaxLevel(0) && save.GetLevel() >= 2;
        if (save.mStage.FirstIn)
        {
            battle.Level_CurrentStage = 1;
            KeepFirstIn();
        }

        return save.mStage.FirstIn;
    }

    public bool IsFirstNew() => OpenFirst();

    public void SeeFirst()
    {
        save.mStage.FirstIn = false;
        save.mStage.Refresh();
    }

    public int FirstIn() => save.CustomData[PlayerSlot.FirstIn];

    public void KeepFirstIn() => save.SetCustomData(PlayerSlot.FirstIn, 1);

    /// <summary>The next chapter box; in the last chapter the last one stays.</summary>
    public int NextBox(bool force)
    {
        var taken = save.mStage.BoxLayerID;
        return !force && Badges.Boxes.GetNextLevel(taken) / 100 == LocalSave.Chapters.GetMaxChapter(Station.Story) ? taken : taken + 1;
    }

    public void EndOfBoxes() => save.mStage.GetStageBoxEnd();

    /// <summary>Sets the chapter boxes by how far the week is.</summary>
    public void InitBoxes() => InitBoxesAt(Badges.Boxes.GetChapterID(Badges.TrueStageNum(save.RunData.GetCurWeeksInfo(Station.Story))));

    public void InitBoxesAt(int id)
    {
        save.mStage.BoxLayerID = id;
        save.mStage.Refresh();
    }

    /// <summary>Tells the server that the last room of a run is cleared, and ends the run for good.</summary>
    public void Finish(int roomID, int isElite)
    {
        var stage = GameLogic.Hold.BattleData.Level_CurrentStage;
        OpenFirst();
        if (isElite == Station.Realm || stage == Chapter())
        {
            if (isElite != Station.Realm && stage > LocalSave.Chapters.GetMaxChapter(isElite))
                return;
            if (LocalSave.Chapters.GetBeanByChapter(stage) is { } row && roomID >= row.ArgsOpen)
                Report(stage, isElite);
        }

        if (save.BattleIn is not { } run)
            return;
        run.GameStartTime = -1;
        run.Refresh();
    }

    /// <summary>Modes without chapters of their own repeat the stage; in all others the next one opens.</summary>
    public void Report(int levelCurrentStage, int isElite)
    {
        var repeats = isElite is Station.Realm or Station.Endless or Station.Immortal;
        save.base_lg.Item_ReportStageSuccess(repeats ? levelCurrentStage : levelCurrentStage + 1, isElite);
        save.mStage.Refresh();
    }
}
