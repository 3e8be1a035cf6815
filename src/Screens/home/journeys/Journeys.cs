using Game.App;
using Game.Battle;

namespace Screens.Home;

/// <summary>What several windows need to know about journeys. In a season, its weeks take the place of journeys.</summary>
internal static class Journeys
{
    /// <summary>The journey that the player has picked, counted from 0.</summary>
    public static int PickedJourney => Save.Badges.ClickZhouMuNum;

    public static int Mode => Save.IsHeroMode();

    public static bool IsSeason => Save.IsSeaSonModel(Mode);

    /// <summary>Names the first and the last chapter of the picked journey.</summary>
    public static string ChaptersText
    {
        get
        {
            var row = Tables.CarnivalWeeks.GetConf(Mode, PickedJourney);
            var first = row?.BeginStageIndex ?? 1;
            var last = row?.MaxStage ?? 0;
            if (IsSeason)
                return Text("切换赛场描述", Text($"赛季章节_{first}名称"), Text($"赛季章节_{last}名称"));
            var beginning = first == 0 ? Text("序章") : Text("ChapterIndex_x", first);
            return Text("切换周目描述", beginning, Text("ChapterIndex_x", last));
        }
    }

    /// <summary>Opens the window that leads to a journey. It celebrates a new journey; otherwise it asks whether to change.</summary>
    /// <param name="chapter">The chapter that the player wants to play there; -1 when he has picked none.</param>
    public static void OfferSwitch(int journey, int chapter = -1)
    {
        Save.Badges.ClickZhouMuNum = journey;
        Save.Badges.PickedChapter = chapter;
        WindowUI.ShowWindow(Save.Badges.IsNewJourney(journey) ? WindowID.WindowID_ZhouMuUnLock : WindowID.WindowID_ChangeZhouMu);
    }

    /// <summary>Stores that the player has been told of a journey.</summary>
    public static void MarkSeen(int journey)
    {
        var slot = IsSeason ? PlayerSlot.SeenSeasonWeek : PlayerSlot.SeenJourney;
        if (Save.CustomData[slot] < journey)
            Save.base_lg.UpdateCustomData(slot, journey, resetsDaily: false);
    }

    /// <summary>Changes to a journey, and to the chapter that the player has picked there. He may have closed their list by then.</summary>
    public static void SwitchTo(int journey)
    {
        Save.base_lg.Canrival_CarnivalWeeksSwitch(journey, Mode);
        var chapter = Save.Badges.PickedChapter;
        if (IsSeason || chapter < 0) // the weeks of a season are offered without a chapter
            return;
        Save.base_lg.AfterAnswer(() =>
        {
            if (Save.RunData.GetCurWeeks(Station.Story) == journey)
                PlayNext(chapter);
        });
    }

    /// <summary>Makes a chapter of the journey the next to play.</summary>
    public static void PlayNext(int chapter)
    {
        GameLogic.Hold.BattleData.Level_CurrentStage = chapter;
        WindowUI.CloseWindow(WindowID.WindowID_StageList);
        Notice.Send(NotifyConst.MainUI.MainUI_InitStageItem);
    }
}
