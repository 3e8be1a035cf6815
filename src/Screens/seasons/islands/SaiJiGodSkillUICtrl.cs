/*
 * Fills a window from the arguments that its opener leaves in OpenGodSkillProxy. Their
 * bIsWisdomBook flag picks both the texts and the source of the entries: Gods reads the first room
 * of the island, Books goes through all its rooms. Both yield the same kind of tuple, so one kind
 * of cell shows either. OnClose removes the proxy, so each opening has to bring its own.
 */
using Mvc.Patterns;
using Screens.Shared;

namespace Screens.Seasons;

/// <summary>Lists the gods that can appear on an island, or the stories whose pages can be found there.</summary>
[Window(WindowID.WindowID_SaiJiGodSkillUI, "XinSaiJi/SaiJiShenSkillPanel")]
public sealed partial class SaiJiGodSkillUICtrl : MediatorCtrlBase
{
    [View] private Label TitleText = null!, DescText = null!;
    [View] private ButtonCtrl CloseBtn = null!;
    [View] private GodSkillCell GodCopyItem = null!;

    private CopiedCells<GodSkillCell> cells = null!;

    /// <summary>
    /// Missing arguments count as the list of gods, so the texts can be set without them.
    /// </summary>
    private static bool IsBook => OpenGodSkillProxy.Arguments?.bIsWisdomBook == true;

    public override void OnLanguageChange()
    {
        TitleText.Text = Text(IsBook ? "智慧全书" : "神的技能");
        DescText.Text = Text(IsBook ? "智慧全书预览说明" : "本章节出现的神：");
    }

    protected override void OnInit()
    {
        cells = new(GodCopyItem);
        ClosePanelAction = CloseBtn.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_SaiJiGodSkillUI);
    }

    protected override void OnOpen()
    {
        // The pattern also fails on null. Clearing the cells keeps the entries of an earlier
        // opening from staying in view.
        if (OpenGodSkillProxy.Arguments is not { WeekID: >= 0, StageID: >= 0 } isle)
        {
            cells.Clear();
            return;
        }

        var entries = isle.bIsWisdomBook ? Books(isle) : Gods(isle);
        cells.Show(entries.ToList(), static (cell, entry) => cell.Show(entry.Icon, entry.Name, entry.IsBook));
    }

    protected override void OnClose() => Facade.Instance.RemoveProxy(OpenGodSkillProxy.NAME);

    /// <summary>The gods that can appear in the first room. The list of the room also holds other things, which are left out.</summary>
    private static IEnumerable<(string Icon, string Name, bool IsBook)> Gods(OpenGodSkillProxy.Transfer isle) =>
        from god in RoomOf(isle, room: 0)?.GodType ?? []
        let room = Tables.RoomConfig.GetBeanById(god.IntValue)
        where room is { Type: 0, ChildType: < 1 }
        select (room.Icon ?? "", room.Name ?? "", false);

    /// <summary>
    /// Looks up the page of each room. A room without a row asks for ID -1, and OfType drops the
    /// pages that were not found. Pages of one story share a GroupID and only the first is kept:
    /// rooms with the groups 4, 4 and 7 give two entries.
    /// </summary>
    private static IEnumerable<(string Icon, string Name, bool IsBook)> Books(OpenGodSkillProxy.Transfer isle) =>
        Enumerable.Range(0, Tables.Stage_Level_stagechapter.GetCurrentMaxLevel(isle.StageID))
            .Select(room => Tables.Collection.GetBeanById(RoomOf(isle, room)?.CollectionID ?? -1))
            .OfType<Collection>()
            .DistinctBy(static page => page.GroupID)
            .Select(static page => ("CaiJiShu", page.Chapter ?? "", true));

    /// <summary>
    /// The result can be null for a room without a row; Gods then lists nothing and Books skips the
    /// room.
    /// </summary>
    private static Level_main? RoomOf(OpenGodSkillProxy.Transfer isle, int room) =>
        Tables.Level_main.GetMapChildData(Save.IsHeroMode(), isle.WeekID, isle.StageID, room);
}

/// <summary>A god or a book, with its name.</summary>
public sealed partial class GodSkillCell : Component
{
    [View] private Image Image = null!;
    [View] private Label Text = null!;

    /// <summary>
    /// The flag decides which SpriteManager method loads the icon, so it must match the icon's
    /// origin. The name is a text ID, translated here.
    /// </summary>
    public void Show(string icon, string name, bool isBook)
    {
        if (isBook)
            SpriteManager.GetEquip(icon, Image);
        else
            SpriteManager.GetUICommon(icon, Image);
        Text.Text = LanguageManager.Instance.GetLanguageByTID(name);
    }
}
