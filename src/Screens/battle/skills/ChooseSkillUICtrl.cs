/*
 * Runs a small lottery. OnOpen gets the offer and fills the cells, then MoveLight calls itself
 * from cell to cell until StopLight has set isStopped, and LearnSkill takes the skill of the cell
 * lit in that step. The window closes when the notification of the chosen skill arrives, or
 * directly if the cell was empty. OnClose gives back the joystick and, after a level-up, tells the
 * hero and the room.
 */
using Game.App;
using Game.Battle;
using static Game.Ui.ChooseSkillProxy.ChooseSkillType;

namespace Screens.Battle;

/// <summary>Moves a light over the skills on offer until the player stops it. The hero learns the skill that is lit then.</summary>
[Window(WindowID.WindowID_ChooseSkill, "ChooseSkillUIPanel", Layer = eInGame,
    IsPop = false, State = WindowState.InBattle, Name = "ChooseSkillModuleMediator")]
[Listens(NotifyConst.BATTLE_CHOOSESKILL_ACTION_END, NotifyConst.BATTLE_CHOOSESKILL_SKILL_CHOOSE)]
public sealed partial class ChooseSkillUICtrl : MediatorCtrlBase
{
    private const float StepSeconds = 0.2f;

    [View] private ButtonCtrl stopButton = null!;
    [View] private Label Stop_Text = null!, Text_Level = null!, Text_Content = null!;
    [View] private CanvasGroup ranImage = null!;
    [View] private List<ChooseSkillOneCtrl> chooseones = [];

    /// <summary>
    /// Set while an offer is open; OnClose sets it to null, so that closing again does nothing.
    /// </summary>
    private ChooseSkillProxy.Transfer? transfer;
    private List<int> skillList = [];
    private bool isStopped;
    private int litIndex, level;

    public override void OnLanguageChange()
    {
        if (transfer?.type is not { } type)
            return;
        Stop_Text.Text = Text("停止");
        Text_Level.Text = type == eFirst ? Text("LevelUpSkill_初始") : LevelText();
        Text_Content.Text = type == eFirst ? "" : Text("LevelUpSkill_选择");
    }

    public override void OnHandleNotification(INotification notification)
    {
        // The other notification in the Listens attribute needs no action here.
        if (notification.Name != NotifyConst.BATTLE_CHOOSESKILL_SKILL_CHOOSE)
            return;
        // Empties the stored offer, because it has been used.
        Save.BattleIn?.SetSkillOffer(0, []);
        // A body that isn't a pair of ints shows no tip, but the window closes all the same.
        if (notification.Body is (int skill, int))
            TipsManager.Instance.ShowSkill(skill, atOnce: false);
        CloseWindow();
    }

    protected override void OnInit()
    {
        stopButton.onClick = StopLight;
        // The light stays invisible until the first step of MoveLight fades it in.
        ranImage.Alpha = 0;
    }

    protected override void OnOpen()
    {
        transfer = ChooseSkillProxy.Arguments;
        if (transfer is null || GameLogic.Self is not { } hero)
            return;
        isStopped = false;
        stopButton.SetEnable(true);
        litIndex = 0;
        // With 3 learned skills this gives 5. It is kept in a field because the count can rise
        // before OnClose reports the level.
        level = hero.GetLearnSkillCount() + 2; // the first skill is learned at level 2
        GameLogic.Release.Game.JoyEnable(false);
        // Has to come before the cells are filled, since SkillFor reads this list.
        skillList = OfferSkills(hero, transfer.type);
        foreach (var (cellIndex, cell) in chooseones.Index())
            cell.Init(SkillFor(cellIndex));
        MoveLight();
    }

    protected override void OnClose()
    {
        if (transfer?.type is not { } type)
            return;
        transfer = null;
        GameLogic.Release.Game.JoyEnable(true);
        Notice.Send(NotifyConst.BATTLE_CHOOSESKILL_TO_BATTLE_CLOSE);
        // Other types, such as the first skill of a run, raise no level and end here.
        if (type != eLevel)
            return;
        GameLogic.Self?.OnLevelUp?.Invoke(level);
        GameLogic.Release.Mode.RoomGenerate?.EventClose(new(WindowID.WindowID_ChooseSkill));
    }

    private string LevelText() => GameLogic.Self?.m_EntityData.IsMaxLevel() == true
        ? Text("LevelUpSkill_MaxLevel")
        : Text("LevelUpSkill_升到了", level);

    /// <summary>The skill for a cell. When there are fewer skills than cells, one of the skills is shown again.</summary>
    private int SkillFor(int cell)
    {
        // 0 stands for an empty cell: it shows no name or icon, and LearnSkill closes the window
        // for it.
        if (skillList.Count == 0)
            return 0;
        // With 7 skills, cell 2 shows skillList[2], while cell 8 repeats a random one of the
        // seven.
        return cell < skillList.Count ? skillList[cell] : skillList[GameRandom.Range(0, skillList.Count)];
    }

    /// <summary>Draws and stores the skills on offer. A resumed run offers the same ones as before.</summary>
    private static List<int> OfferSkills(EntityHero hero, ChooseSkillProxy.ChooseSkillType type)
    {
        if (Save.Resumption.CheckOffer())
            return Save.BattleIn?.levelupskills ?? [];
        // Types without a draw of their own get an empty list, and so empty cells.
        List<int> drawnSkills = type switch
        {
            eFirst => hero.GetFirstSkill9(),
            eLevel => hero.GetSkill9(),
            _ => [],
        };
        Save.BattleIn?.SetSkillOffer((int)type, drawnSkills);
        return drawnSkills;
    }

    /// <summary>
    /// Only sets the flag. The light finishes its step of at most 0.2 seconds before MoveLight
    /// looks at it.
    /// </summary>
    private void StopLight()
    {
        isStopped = true;
        stopButton.SetEnable(false);
    }

    private static void CloseWindow() => WindowUI.CloseWindow(WindowID.WindowID_ChooseSkill);

    /// <summary>
    /// Needs at least one cell, because the count is also the divisor for the wrap.
    /// </summary>
    private void MoveLight()
    {
        SoundManager.Instance?.PlayUI(Sounds.SkillPasses);
        // Held in a local, because litIndex already points to the next cell when LearnSkill is
        // called.
        var cell = chooseones[litIndex];
        // The light fades in during the first step. Math.Max then keeps it bright when the
        // progress of later steps starts again from 0.
        mSequencePool.Get().InRealTime().Change(StepSeconds, progress =>
        {
            ranImage.Transform.Position = cell.Transform.Position; // the cells still swing in with the window
            ranImage.Alpha = Math.Max(ranImage.Alpha, progress);
        }).Call(() =>
        {
            // Wraps around: with 9 cells, 0 follows 8.
            litIndex = (litIndex + 1) % chooseones.Count;
            if (isStopped)
                LearnSkill(cell.skillid);
            else
                MoveLight();
        });
    }

    /// <summary>
    /// Lets the result be seen for a second. After a real skill the window stays open until
    /// OnHandleNotification closes it.
    /// </summary>
    private void LearnSkill([IdOf("Skill_skill")] int skill)
    {
        SoundManager.Instance?.PlayUI(Sounds.SkillStays);
        mSequencePool.Get().InRealTime().Wait(1).Call(() =>
        {
            if (skill == 0)
                CloseWindow();
            else
                GameLogic.Self?.DoLearnSkill(skill, skillID2: 0);
        });
    }
}

/// <summary>A cell with one of the skills over which the light runs.</summary>
public sealed partial class ChooseSkillOneCtrl : Component
{
    [View] private Image image = null!;
    [View] private Label text = null!;

    [IdOf("Skill_skill")] public int skillid { get; private set; }

    public void Init([IdOf("Skill_skill")] int skill)
    {
        skillid = skill;
        text.Text = skill == 0 ? "" : LanguageManager.Instance.GetSkillName(skill);
        // Hides the icon of an empty cell, which could otherwise still show the skill of an
        // earlier offer.
        image.Enabled = skill != 0;
        if (skill != 0)
            SpriteManager.GetSkillIconByID(skill, image);
    }
}
