/*
 * Draws one island by comparing its number with the stage that the player has reached in the week:
 * lower ones are won, the equal one is current, higher ones are locked. InitData comes first,
 * since the other methods rely on the season, week and stage that it stores. It also stops running
 * effects, so PlaySuccessEffect and PlayStageUnLockEffect must be called after it; both go through
 * Play. Awake has to run before InitData, because it creates the skill cells. The page calls
 * onClose when it closes.
 */
using Game.Battle;
using Screens.Equipment;

namespace Screens.Seasons;

/// <summary>
/// An island of a season, with the player's progress, the skills that it lends, and what can be found there. A touch chooses it for the
/// next battle.
/// </summary>
public partial class SaiJiStageItem : Component
{
    private const int NowLight = 10008531, DoneLight = 10008532, SuccessLight = 10008543, OpenLight = 10008544;
    private const float MomentSeconds = 1; // how long the effect of a victory or an opening plays

    private static readonly Color wonColor = new(188 / 255f, 232 / 255f, 1), aheadColor = new(1, 238 / 255f, 161 / 255f);

    [View] private Image Image_BG = null!, Picture = null!;
    [View] private Label Text_Name = null!, CompleteText = null!, JinDuText = null!, BattleStartText = null!,
        SuccessText = null!, TipsBtnText = null!, GodSkillBtnText = null!, WisdomBookText = null!;
    [View] private ProgressTextCtrl JinDuBar = null!;
    [View] private SceneObject LockState = null!, BattleState = null!, SuccessState = null!,
        CheckImg = null!, DropBtnParent = null!, GodSkillBtnParent = null!, WisdomBookBtnParent = null!;
    [View] private ButtonCtrl Button_Click = null!, TipsBtn = null!, GodSkillBtn = null!, WisdomBookBtn = null!;

    /// <summary>
    /// The first light lasts as long as the island's state; the second belongs to a single victory
    /// or opening and is stopped by StopEvent.
    /// </summary>
    private readonly EffectLoader stateEffect = new(), momentEffect = new();
    private SeasonEdition season = SeasonEdition.A;
    private int weekID, stageID;
    private Sequence? eventSteps;

    /// <summary>
    /// Read from the save at each use, so a touch is judged by the progress of that moment.
    /// </summary>
    private int ReachedStage => Save.RunData.GetWeeksInfo(season.Mode, weekID).CurStage;

    /// <param name="openedStage">The island that the last victory opened; 0 for none. It looks locked until its opening is shown.</param>
    public void InitData(SeasonEdition edition, int week, int stage, int openedStage)
    {
        // These three are set before all else, because ReachedStage and the methods below read
        // them.
        season = edition;
        weekID = week;
        stageID = stage;
        // A cell can be filled again while an effect is pending; its callbacks would then unlock
        // or choose the wrong island.
        StopEvent();
        // A newly opened island is already reached but locked all the same, until
        // PlayStageUnLockEffect unlocks it.
        Lock(stage > ReachedStage || stage == openedStage);
        CheckImg.SetActive(Save.CustomData[PlayerSlot.SeasonStage] == stage);
        ShowState(isWon: stage < ReachedStage, isNow: stage == ReachedStage);
        var roomCount = Tables.Stage_Level_stagechapter.GetCurrentMaxLevel(stage);
        ShowProgress(ClearedRooms(roomCount), roomCount);

        ShowSeasonSkillIcon();
        ShowBookButton(roomCount);
        // Room 0 is also the one from which the window lists the gods.
        GodSkillBtnParent.SetActive(Tables.Level_main.GetMapChildData(season.Mode, week, stage, mapID: 0)?.GodType is not null);
        DropBtnParent.SetActive(Tables.DropRewardShow.GetConf2(season.DropPage, week, stage) is not null);
        OnLanguageChange();
    }

    /// <summary>Celebrates that the island was won.</summary>
    public void PlaySuccessEffect(float delayTime, Action? onDone = null) => Play(SuccessLight, delayTime, onBegin: null, onDone);

    /// <summary>Shows how the island is unlocked, and then chooses it.</summary>
    public void PlayStageUnLockEffect(float delayTime, Action? onDone = null) =>
        Play(OpenLight, delayTime, () => Lock(isLocked: false), onDone + Choose);

    public void OnLanguageChange()
    {
        TipsBtnText.Text = Text("掉落预览");
        GodSkillBtnText.Text = Text("神的技能");
        BattleStartText.Text = Text("迎接挑战");
        SuccessText.Text = Text("挑战成功");
        WisdomBookText.Text = Text("智慧全书");
    }

    /// <summary>
    /// Ends the pending steps too, so that no opening finishes and chooses an island after the page
    /// has closed.
    /// </summary>
    public void onClose()
    {
        StopEvent();
        stateEffect.StopLoad();
        skillSheet.Close();
    }

    protected override void Awake()
    {
        InitSkills();
        Button_Click.onClick = Choose;
        // The handlers read the fields when clicked, so they can be set once here, before InitData
        // gives the island.
        TipsBtn.onClick = () => ShowGodSkills(WindowID.WindowID_DropRewardShowUI, season.DropPage);
        GodSkillBtn.onClick = () => ShowGodSkills(WindowID.WindowID_SaiJiGodSkillUI, page: 0);
        WisdomBookBtn.onClick = () => ShowGodSkills(WindowID.WindowID_SaiJiGodSkillUI, page: 0, isBook: true);
    }

    private void ShowState(bool isWon, bool isNow)
    {
        SuccessState.SetActive(isWon);
        BattleState.SetActive(isNow);
        SpriteManager.GetBattle(isWon ? "XinSai26" : "XinSai25", Image_BG);
        SpriteManager.GetBattle($"SaiJiStage_{stageID}", Picture);
        Text_Name.Text = Text($"赛季章节_{stageID}名称");
        Text_Name.Color = isWon ? wonColor : aheadColor;
        CompleteText.Text = isWon ? Text("Main_PassStage") : "";
        // Islands still ahead get no light.
        stateEffect.Show(isWon || isNow, isWon ? DoneLight : NowLight, Image_BG.Transform, playSound: false);
    }

    /// <summary>
    /// With stage 12 reached, StageNum 3 and 10 rooms each, stage 11 gives 10, stage 12 gives 3 and
    /// stage 13 gives 0. The minimum keeps the count within the rooms of the island.
    /// </summary>
    private int ClearedRooms(int roomCount)
    {
        if (stageID == ReachedStage)
            return Math.Min(roomCount, Save.RunData.GetWeeksInfo(season.Mode, weekID).StageNum);
        return stageID < ReachedStage ? roomCount : 0;
    }

    /// <summary>Shows the button of the book on islands with pages in some of their rooms.</summary>
    private void ShowBookButton(int rooms) =>
        WisdomBookBtnParent.SetActive(Enumerable.Range(0, rooms)
            .Any(room => Tables.Level_main.GetMapChildData(season.Mode, weekID, stageID, room) is { CollectionID: > 0 }));

    private void ShowProgress(int clearedRooms, int roomCount)
    {
        // The cast avoids integer division, which would turn 3 of 10 into 0; an island without
        // rooms shows an empty bar.
        JinDuBar.Value = roomCount > 0 ? clearedRooms / (float)roomCount : 0;
        JinDuBar.SetText("");
        JinDuText.Text = AttributeTexts.Labelled(Text("stagelist_stagelength"), $"{clearedRooms}/{roomCount}");
    }

    private void Lock(bool isLocked)
    {
        // The look and the button change together, so a locked island takes no touch.
        LockState.SetActive(isLocked);
        Button_Click.SetEnable(!isLocked);
    }

    /// <summary>
    /// Runs on a touch and as the last step of an opening, after the caller's own action. An island
    /// that is already chosen or not yet reached changes nothing.
    /// </summary>
    private void Choose()
    {
        if (Save.CustomData[PlayerSlot.SeasonStage] != stageID && ReachedStage >= stageID)
            GameLogic.Hold.BattleData.Level_CurrentStage = stageID;
    }

    private void ShowGodSkills(WindowID window, int page, bool isBook = false) =>
        WindowUI.ShowWindow(window,
            new OpenGodSkillProxy(new() { ShowType = page, WeekID = weekID, StageID = stageID, bIsWisdomBook = isBook }));

    /// <summary>
    /// Waits, starts the effect together with onBegin, and calls onDone a second later: with a
    /// delay of 1.5, the island unlocks at 1.5 seconds and is chosen at 2.5. A new call replaces
    /// the one still running.
    /// </summary>
    private void Play([IdOf("Fx_fx")] int effectID, float delay, Action? onBegin, Action? onDone)
    {
        StopEvent();
        eventSteps = Tweens.New().Wait(delay).Call(() =>
        {
            momentEffect.PlayUIEffect(effectID, Image_BG.Transform);
            onBegin?.Invoke();
        }).Wait(MomentSeconds).Call(() => onDone?.Invoke());
    }

    private void StopEvent()
    {
        eventSteps?.Kill();
        momentEffect.StopLoad();
    }
}

/// <summary>An island of the other season.</summary>
public sealed class SaiJiStage2Item : SaiJiStageItem;
