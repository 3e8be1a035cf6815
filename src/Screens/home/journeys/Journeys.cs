
namespace Screens.Home;

/// <summary>What the windows of a journey say: in the normal adventure it is a journey, in a season one of its weeks.</summary>
internal static class Journeys
{
    /// <summary>The journey that the player has picked, counted from 0.</summary>
    public static int Picked => Save.Badges.ClickZhouMuNum;

    public static int Mode => Save.IsHeroMode();

    public static bool IsSeason => Save.IsSeaSonModel(Mode);

    /// <summary>Names the first and the last chapter of the picked journey.</summary>
    public static string Chapters
    {
        get
        {
            var row = Tables.CarnivalWeeks.GetConf(Mode, Picked);
            var first = row?.BeginStageIndex ?? 1;
            var last = row?.MaxStage ?? 0;
            if (IsSeason)
                return Text("切换赛场描述", Text($"赛季章节_{first}名称"), Text($"赛季章节_{last}名称"));
            var beginning = first == 0 ? Text("序章") : Text("ChapterIndex_x", first);
            return Text("切换周目描述", beginning, Text("ChapterIndex_x", last));
        }
    }

    /// <summary>The latest journey of the adventure, when the player has not heard of it yet.</summary>
    public static int? LatestUnheard
    {
        get
        {
            var latest = Save.RunData.GetMaxWeeks(Station.Story);
            return IsUnheard(latest) ? latest : null;
        }
    }

    public static bool IsUnheard(int journey) => Save.CustomData[PlayerSlot.SeenJourney] < journey;

    /// <summary>Leads to a journey of the adventure: a new one is celebrated, and for one that he knows the player is asked.</summary>
    public static void Offer(int journey)
    {
        Save.Badges.ClickZhouMuNum = journey;
        WindowUI.ShowWindow(IsUnheard(journey) ? WindowID.WindowID_ZhouMuUnLock : WindowID.WindowID_ChangeZhouMu);
    }

    /// <summary>Notes that the opening of a journey was celebrated.</summary>
    public static void Remember(int journey)
    {
        var slot = IsSeason ? PlayerSlot.SeenSeasonWeek : PlayerSlot.SeenJourney;
        if (Save.CustomData[slot] < journey)
            Save.base_lg.UpdateCustomData(slot, journey, reset: false);
    }

    public static void Go(int journey) => Save.base_lg.Canrival_CarnivalWeeksSwitch(journey, Mode);
}
