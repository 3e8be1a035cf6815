/*
 * Describes the window of the small festival as a table of six tabs and leaves the running of the
 * window to its EventHub base. Each tab ties a CHILD_TYPE number and a toggle to a page that
 * PageDuring makes from a game event, a view path and the scene object that holds the page. Where
 * a tab has IsDue, that test reads the save for quest rewards or score boxes.
 */
using Screens.Shared;
using static Game.App.NotifyConst;

namespace Screens.Festivals;

/// <summary>The window of the small festival.</summary>
[Window(WindowID.WindowID_AprilFestUI, "AprilFestival/AprilFestivalUiPanel", Layer = eFront, IsPop = false)]
[Listens(On_AprilFestQuest_Update_OnCall, On_Festival_GetScoreReward_OnCall, Precise_Gift_Buy_OnCall, On_AprilPassportUpdate_OnCall,
    On_AprilTurnTableUpdate_OnCall, Reload_DiscountGift_OnCall)]
public sealed partial class AprilFestUICtrl() : EventHub(WindowID.WindowID_AprilFestUI, "小节日活动", order: 190)
{
    /// <summary>The pages, as tasks name them.</summary>
    public enum CHILD_TYPE
    {
        /// <summary>
        /// Tabs casts these to int, so their order is their number: Sign is 0 and Turntable is 5. A
        /// new page belongs at the end, or the numbers after it shift.
        /// </summary>
        Sign, Quest, Gift, Pray, Passport, Turntable,
    }

    [View] private Toggle SignBtn = null!, QuestBtn = null!, GiftBtn = null!, PrayBtn = null!, PassportBtn = null!, TurntableBtn = null!;
    [View]
    private SceneObject SignParent = null!, QuestParent = null!, GiftParent = null!,
        PrayParent = null!, PassportParent = null!, TurntableParent = null!;

    /// <summary>
    /// A new list is built at each read, so keep no state in a tab. Passport and Turntable still
    /// need their toggle and holder, although HasButton is false.
    /// </summary>
    protected override IReadOnlyList<Tab> Tabs =>
    [
        new((int)CHILD_TYPE.Sign, SignBtn, PageDuring(GameEvent.BlossomMornings, "AprilFestival/DaySignUiPanel1", SignParent))
        {
            Name = "小节日登录",
            IsDue = static () => Save.Events.HasQuestReward(QuestSource.BlossomMornings),
        },
        new((int)CHILD_TYPE.Quest, QuestBtn, PageDuring(GameEvent.BlossomErrands, "AprilFestival/AprilQuestUiPanel", QuestParent))
        {
            Name = "小节日庆典",
            IsDue = static () =>
                Save.Events.HasQuestReward(QuestSource.BlossomErrands) || Save.Badges.HasScoreBox(ScoreBoxes.BlossomErrands),
        },
        new((int)CHILD_TYPE.Gift, GiftBtn, PageDuring(GameEvent.BlossomPacks, "AprilFestival/AprilGiftUiPanel", GiftParent))
        {
            Name = "小节日礼包",
        },
        new((int)CHILD_TYPE.Pray, PrayBtn, PageDuring(GameEvent.BlossomWishes, "AprilFestival/AprilPrayPanel", PrayParent))
        {
            Name = "小节日祈祷",
            IsDue = static () => Save.Badges.HasScoreBox(ScoreBoxes.BlossomWishes),
        },
        new((int)CHILD_TYPE.Passport, PassportBtn, PageDuring(GameEvent.Trail, "AprilFestival/YangChengPanel", PassportParent))
        {
            Name = "小节日令牌",
            HasButton = false,
        },
        new((int)CHILD_TYPE.Turntable, TurntableBtn, PageDuring(GameEvent.PetalWheel, "AprilFestival/DaZhuanPanPanel", TurntableParent))
        {
            Name = "小节日转盘",
            HasButton = false,
        },
    ];
}
