
namespace Screens.Home;

/// <summary>What the windows of a journey say: in the normal adventure it is a journey, in a season one of its weeks.</summary>
internal static class Journeys
{
    private const int ShownJourney = 323, ShownWeek = 388;

    /// <summary>The one that the player has picked, from 0.</summary>
    public static int Picked => LocalSave.Instance.ClickZhouMuNum;

    public static int Mode => LocalSave.Instance.IsHeroMode();

    public static bool IsSeason => LocalSave.Instance.IsSeaSonModel(Mode);

    /// <summary>From its first chapter to its last.</summary>
    public static string Chapters
    {
        get
        {
            var row = LocalModelManager.Instance.CarnivalWeeks.GetConf(Mode, Picked);
            var (first, last) = (row?.BeginStageIndex ?? 1, row?.MaxStage ?? 0);
            return IsSeason
                ? Text("切换赛场描述", Text($"赛季章节_{first}名称"), Text($"赛季章节_{last}名称"))
                : Text("切换周目描述", first == 0 ? Text("序章") : Text("ChapterIndex_x", first), Text("ChapterIndex_x", last));
        }
    }

    /// <summary>The latest journey of the adventure, when the player has not heard of it yet.</summary>
    public static int? Unheard => LocalSave.Instance.RunData.GetMaxWeeks(0) is var latest && IsUnheard(latest) ? latest : null;

    public static bool IsUnheard(int journey) => LocalSave.Instance.CustomData[ShownJourney] < journey;

    /// <summary>Leads to a journey of the adventure: a new one is celebrated, and for one that he knows the player is asked.</summary>
    public static void Offer(int journey)
    {
        LocalSave.Instance.ClickZhouMuNum = journey;
        WindowUI.ShowWindow(IsUnheard(journey) ? WindowID.WindowID_ZhouMuUnLock : WindowID.WindowID_ChangeZhouMu);
    }

    /// <summary>Its opening is celebrated once.</summary>
    public static void Remember(int journey)
    {
        var slot = IsSeason ? ShownWeek : ShownJourney;
        if (LocalSave.Instance.CustomData[slot] < journey)
            LocalSave.Instance.base_lg.UpdateCustomData(slot, journey, false);
    }

    public static void Go(int journey) => LocalSave.Instance.base_lg.Canrival_CarnivalWeeksSwitch(journey, Mode);
}
