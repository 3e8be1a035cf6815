/*
 * Fills one menu entry that serves journeys and chapters alike. ShowJourney and ShowChapter turn
 * the state of a HeroRoad into the same set of values, and Show writes these to the views. The
 * button looks up OnClickCall at each click, so its owner may set or replace it after Awake.
 */
namespace Screens.Seasons;

/// <summary>A journey or a chapter that the player can choose.</summary>
public sealed partial class SeasonMenuItem : Component
{
    [View] private ButtonCtrl mMenuBtn = null!;
    [View] private Label NumText = null!, NameText = null!, IslandText = null!, NowText = null!;
    [View] private SceneObject NowObj = null!, GrayObj = null!, LockImg = null!;
    [View] private RedNodeCtrl mRedNode = null!;

    public Action? OnClickCall { get; set; }

    /// <summary>
    /// Journeys count from 0 but are shown from 1: journey 0 gets the number 1 and the name under
    /// "周目_1".
    /// </summary>
    public void ShowJourney(HeroRoad road, int journey, bool isNew) =>
        Show(journey + 1, Text($"周目_{journey + 1}"), island: "", isNow: journey == road.Journey,
            isOpen: road.IsOpen(journey), isKnown: road.HasReached(journey), isNew);

    /// <summary>
    /// The number is the chapter's own, while the name counts from the road's first chapter: if
    /// that is 5, chapter 7 shows 7 but is named as the third.
    /// </summary>
    public void ShowChapter(HeroRoad road, int chapter, bool isChosen) =>
        Show(chapter, Text("第几章", chapter - road.FirstChapter + 1), island: Text($"ChapterName_{chapter}"), isNow: isChosen,
            isOpen: road.IsChapterOpen(chapter), isKnown: road.NextChapter >= chapter, isNew: false);

    protected override void Awake() => mMenuBtn.onClick = () => OnClickCall?.Invoke();

    private void Show(int number, string name, string island, bool isNow, bool isOpen, bool isKnown, bool isNew)
    {
        NumText.Text = number.ToString();
        NameText.Text = name;
        IslandText.Text = island;
        NowText.Text = Text("当前");
        NowObj.SetActive(isNow);
        GrayObj.SetActive(!isOpen);
        LockImg.SetActive(!isKnown);
        // A closed entry shows no warning, even if it is new.
        mRedNode.ShowWarning(isOpen && isNew);
    }
}

public sealed class SeasonMenuItemInfinity : InfinityBase<SeasonMenuItem>;
