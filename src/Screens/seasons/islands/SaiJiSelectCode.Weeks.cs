/*
 * Shows the current week of the season, celebrates its last victory and lets the player pick
 * another week. ShowWeek resets everything and then either shows the stars at once or runs
 * Celebrate, which ends in ShowStars. If that victory opens the stars, ShowStars asks for the
 * first week and shows a notice; a later notification runs LightUpStars, which brings the star
 * button. The menu takes its own path: OpenWeekMenu fills the items, and Choose hands the picked
 * week to a window. InitWeeks must run before any of this, and StopWeekEffects when the page
 * closes.
 */
using Game.App;
using Screens.Shared;
using static Game.Ui.WindowID;

namespace Screens.Seasons;

/// <summary>The weeks of a season, and its stars, which open when the last week is cleared.</summary>
public partial class SaiJiSelectCode
{
    private const int ClearedEffect = 10008538, CelebrationEffect = 10008545, StarEffect = 10009033;
    private const float CelebrationDelaySeconds = 1.5f, CelebrationSeconds = 1, StarDelaySeconds = 0.5f;

    /// <summary>The setting that lets the next change of weeks lead to the first island, whichever was reached.</summary>
    private const string FirstWeekKey = "SaiJiStarOpenWeeksSwitch";

    [View] private ButtonCtrl ZhouMuBtn = null!, mZhouMuMask = null!, SaiJiStarBtn = null!;
    [View] private Label ZhouMuNumText = null!, ZhouMuText = null!, CompleteText = null!, SaiJiStarBtnText = null!, SaiJiStarNum = null!;
    [View] private SceneObject mZhouMuMenu = null!, zhoumucopyitem = null!, CompleteObj = null!;
    [View] private ScrollView mZhouMuScroll = null!;
    [View] private Image CompleteImg = null!;
    [View] private Transform SaiJiStarEffectTran = null!;
    [View] private RedNodeCtrl mZhouMuRed = null!;

    private readonly List<SceneObject> weeks = [];
    private readonly EffectLoader clearedEffect = new(), celebrationEffect = new(), starLight = new();
    private Sheet menuSheet = null!;
    /// <summary>
    /// The timed steps of the celebration or of the stars. They touch the views when they fire, so
    /// ShowWeek and StopWeekEffects kill them first.
    /// </summary>
    private Sequence? steps;

    private string WeekName(int week) => Text(Edition.Words($"赛季周目_{week + 1}名称"));

    private void InitWeeks()
    {
        zhoumucopyitem.SetActive(false);
        menuSheet = AddSheet(mZhouMuMenu, mZhouMuMask);
        // OpenWeekMenu switches the mask on separately, so each way of closing the menu has to
        // switch it off here.
        menuSheet.Closed = () => mZhouMuMask.SceneObject.SetActive(false);
        ZhouMuBtn.onClick = OpenWeekMenu;
        SaiJiStarBtn.onClick = () => WindowUI.ShowWindow(Edition.StarLevelWindow);
    }

    private void StopWeekEffects()
    {
        steps?.Kill();
        foreach (var light in (ReadOnlySpan<EffectLoader>)[clearedEffect, celebrationEffect, starLight])
            light.StopLoad();
    }

    /// <param name="isJustWon">Whether the last island was just won: that is celebrated first, and the rest shows after it.</param>
    private void ShowWeek(bool isJustWon)
    {
        steps?.Kill();
        celebrationEffect.StopLoad();
        ZhouMuNumText.Text = (Week + 1).ToString();
        ZhouMuText.Text = WeekName(Week);
        // After a victory the mark of completion and the red dot are held back; Celebrate shows
        // them together with its effect.
        PlayCompleteEffect(!isJustWon && IsCleared());
        UpdateRedNode(mZhouMuRed, !isJustWon && Edition.HasNewWeek, RedNodeType.eWarning);
        // The button stays hidden until ShowStars decides on it, which after a victory is 1.5 + 1
        // = 2.5 seconds later.
        SaiJiStarBtn.SceneObject.SetActive(false);
        if (isJustWon)
            Celebrate();
        else
            ShowStars(isJustWon: false);
    }

    /// <summary>Celebrates that all islands of the week are won.</summary>
    private void Celebrate() => steps = Tweens.New().HurriedBy(new())
        .Wait(CelebrationDelaySeconds)
        .Call(() =>
        {
            celebrationEffect.PlayUIEffect(CelebrationEffect, CompleteImg.Transform);
            PlayCompleteEffect(isPlaying: true);
            UpdateRedNode(mZhouMuRed, Edition.HasNewWeek, RedNodeType.eWarning);
            // InitUI raised this mask for the victory. After the last island there is no next one
            // whose opening effect would lower it, so it is lowered here.
            PanelMask.SetActive(false);
        })
        .Wait(CelebrationSeconds)
        .Call(() => ShowStars(isJustWon: true));

    private bool IsCleared()
    {
        // Week counts from 0: of 5 weeks, the last is week 4.
        var isLastWeek = Tables.CarnivalWeeks.GetMaxWeeksNum(Edition.Mode) == Week + 1;
        if (!isLastWeek)
            return Week < Save.RunData.GetMaxWeeks(Edition.Mode);
        // No later week can prove that the last one is cleared, so its islands decide: with a
        // MaxStage of 30, CurStage must have reached 31. Without a row the week counts as not
        // cleared.
        return Row is { MaxStage: var last } && last < Save.RunData.GetWeeksInfo(Edition.Mode, Week).CurStage;
    }

    private void PlayCompleteEffect(bool isPlaying)
    {
        CompleteObj.SetActive(isPlaying);
        clearedEffect.Show(isPlaying, ClearedEffect, CompleteImg.Transform);
    }

    /// <summary>Shows the player's stars.</summary>
    /// <param name="isJustWon">
    /// Whether all islands were just won. If this opens the stars, the player is told of them and taken back to the first week.
    /// </param>
    private void ShowStars(bool isJustWon)
    {
        // The plain case: the button appears only if the stars can be opened. Otherwise it stays
        // hidden until LightUpStars, after the notice.
        if (!isJustWon || !Edition.CanOpenStars)
        {
            SaiJiStarBtn.SceneObject.SetActive(Edition.CanOpenStars);
            SaiJiStarNum.Text = Save.RunData.SeasonGameStar.SeasonStar.ToString();
            return;
        }

        // Set before the change of weeks is requested, so that the setting is in place when the
        // change is handled.
        Singletons.Get<SettingsStore>().Set(FirstWeekKey, 1);
        Save.base_lg.Canrival_CarnivalWeeksSwitch(weekID: 0, Edition.Mode);
        WindowUI.ShowWindow(Edition.StarNoticeWindow);
    }

    /// <summary>Lets the stars shine, after the player was told of them.</summary>
    private void LightUpStars() => steps = Tweens.New().Wait(StarDelaySeconds).Call(() =>
    {
        // Passing false takes the plain branch; true could request the first week and show the
        // notice again.
        ShowStars(isJustWon: false);
        starLight.PlayUIEffect(StarEffect, SaiJiStarEffectTran);
    });

    private void OpenWeekMenu()
    {
        menuSheet.Open();
        mZhouMuMask.SceneObject.SetActive(true);
        var count = Tables.CarnivalWeeks.GetMaxWeeksNum(Edition.Mode);
        // Copies are kept between openings and only missing ones are added: with 3 copies and 5
        // weeks, two more are made. Surplus copies are hidden below.
        while (weeks.Count < count)
            weeks.Add(zhoumucopyitem.Copy(mZhouMuScroll.Content!.SceneObject));
        foreach (var (week, item) in weeks.Index())
        {
            item.SetActive(week < count);
            // GetMaxWeeks is itself an open week: if it is 2, weeks 0 to 2 are open.
            Fill(item, week, isOpen: week <= Save.RunData.GetMaxWeeks(Edition.Mode));
        }
    }

    /// <summary>
    /// Children are found by path and skipped if absent, but the item itself must have a
    /// ButtonCtrl.
    /// </summary>
    private void Fill(SceneObject item, int week, bool isOpen)
    {
        Write("Image/Text", (week + 1).ToString());
        Write("Text", WeekName(week));
        Write("Now/Text", Text("当前"));
        item.Find("Now")?.SetActive(week == Week);
        item.Find("Gray")?.SetActive(!isOpen);
        // Marks open weeks that the player has not seen: if he is in week 1, has seen up to 1 and
        // may enter 3, weeks 2 and 3 are marked.
        UpdateRedNode(item.Find("RedNode")?.GetComponent<RedNodeCtrl>(),
            isOpen && week != Week && Save.CustomData[PlayerSlot.SeenSeasonWeek] < week, RedNodeType.eWarning);
        // Assigned anew at each opening, since the handler captures whether the week was open at
        // that time.
        item.GetComponent<ButtonCtrl>()!.onClick = () => Choose(week, isOpen);

        void Write(string path, string text) => item.Find(path)?.GetComponent<Label>()?.Text = text;
    }

    private void Choose(int week, bool isOpen)
    {
        menuSheet.Close();
        if (!isOpen)
        {
            // Names the week before, which has to be cleared first.
            WindowUI.Ask(new() { content = Text("通关%s1解锁", WeekName(week - 1)), fontSize = 30, isShowCanel = false });
            return;
        }

        if (week == Week)
            return;
        WindowUI.CloseWindow(WindowID_ForwardGift2);
        Notice.Send(NotifyConst.Clean_ForwardGiftTimer_OnCall);
        // The week does not change here. It is noted before the window opens, and the page redraws
        // on Change_ZhouMu_OnCall. A week above the last seen one gets the unlocking window,
        // others the window for a change.
        Save.Badges.ClickZhouMuNum = week;
        WindowUI.ShowWindow(Save.CustomData[PlayerSlot.SeenSeasonWeek] < week ? WindowID_ZhouMuUnLock : WindowID_ChangeZhouMu);
    }
}
