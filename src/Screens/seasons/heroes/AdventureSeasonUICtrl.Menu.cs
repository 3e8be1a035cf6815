using System.Numerics;
using Game.App;
using Screens.Shared;

namespace Screens.Seasons;

/// <summary>The menus from which the player chooses a journey, and one of its chapters.</summary>
public sealed partial class AdventureSeasonUICtrl
{
    [View] private ButtonCtrl ZhouMuBtn = null!, ZhangJieBtn = null!, MenuCloseBtn = null!;
    [View] private Transform ZhouMuArrow = null!, ZhangJieArrow = null!;
    [View] private SceneObject MenuPanel = null!, CopyItem = null!;
    [View] private SeasonMenuItemInfinity mMenuInfinity = null!;

    private void InitMenu()
    {
        MenuPanel.SetActive(false);
        MenuCloseBtn.onClick = CloseMenu;
        ZhouMuBtn.onClick = () => OpenMenu(ZhouMuArrow,
            [.. Enumerable.Range(0, Tables.CarnivalWeeks.GetMaxWeeksNum(HeroRoad.Mode))],
            static (row, journey) => row.ShowJourney(Road, journey, isNew: IsNew(journey)),
            ChooseJourney, Road.Journey);
        ZhangJieBtn.onClick = () => OpenMenu(ZhangJieArrow,
            [.. Enumerable.Range(Road.FirstChapter, Math.Max(0, Road.LastChapter - Road.FirstChapter + 1))],
            static (row, chapter) => row.ShowChapter(Road, chapter, isChosen: chapter == Math.Min(Chapter, Road.LastChapter)),
            ChooseChapter, Math.Min(Chapter, Road.LastChapter));
    }

    private void OpenMenu(Transform arrow, List<int> numbers, Action<SeasonMenuItem, int> fill, Action<int> onChosen, int chosen)
    {
        CloseMenu();
        MenuPanel.SetActive(true);
        BackKey.Instance.Add(CloseMenu);
        arrow.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.PI);
        mMenuInfinity.Show(CopyItem, numbers, (row, number) =>
        {
            fill(row, number);
            row.OnClickCall = () => onChosen(number);
        }, scrollsToTop: false);
        mMenuInfinity.ScrollToRow(numbers.IndexOf(chosen), numbers.Count);
    }

    private void CloseMenu()
    {
        MenuPanel.SetActive(false);
        BackKey.Instance.Remove(CloseMenu);
        ZhouMuArrow.LocalRotation = ZhangJieArrow.LocalRotation = Quaternion.Identity;
    }

    private static bool IsNew(int journey) => Save.CustomData[PlayerSlot.SeenHeroJourney] < journey;

    private static void MarkSeen(int journey)
    {
        if (!IsNew(journey))
            return;
        Save.SetCustomData(PlayerSlot.SeenHeroJourney, journey);
        Notice.Send(NotifyConst.Tribe_RedNode_Update_OnCall);
    }

    /// <summary>Asks the server to change to another journey. The menu closes when the answer comes.</summary>
    private void ChooseJourney(int journey)
    {
        if (!Road.IsOpen(journey))
        {
            TipsUIManager.Instance.Show(Road.HasReached(journey)
                ? Text("请先通关冒险第%s1周目", journey)
                : Text("请先通关%s1周目", Text($"周目_{journey}")));
            return;
        }

        if (journey == Road.Journey)
        {
            CloseMenu();
            return;
        }

        MarkSeen(journey);
        Save.base_lg.Canrival_CarnivalWeeksSwitch(journey, HeroRoad.Mode);
    }

    private void ChooseChapter(int chapter)
    {
        if (!Road.IsChapterOpen(chapter))
        {
            TipsUIManager.Instance.Show(Road.NextChapter >= chapter
                ? Text("请先解锁冒险第%s1周目第%s2章", Road.Journey + 1, chapter)
                : Text("请先通关第%s1章", chapter - Road.FirstChapter));
            return;
        }

        Save.SetCustomData(PlayerSlot.HeroStage, chapter - 1);
        CloseMenu();
        Refresh();
    }
}
