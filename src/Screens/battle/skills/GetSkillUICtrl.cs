using Game.Battle;
using static Game.Ui.WindowID;

namespace Screens.Battle;

/// <summary>Shows a skill that the hero has found. If all places are taken, the player chooses a skill that the new one replaces.</summary>
[Window(WindowID.WindowID_GetSkill, "GetSkillUIPanel", Layer = eInGame,
    IsPop = false, State = WindowState.InBattle, Name = "GetSkillModuleMediator")]
[Listens(NotifyConst.BATTLE_CHOOSESKILL_ACTION_END, NotifyConst.BATTLE_CHOOSESKILL_SKILL_CHOOSE)]
public sealed partial class GetSkillUICtrl : MediatorCtrlBase
{
    private const int MaxSkills = 9;

    /// <summary>Where the icon of the new skill begins and ends its way down to the other skills.</summary>
    private const int StartY = 260, EndY = -250;

    private static readonly Color chosenColor = new(0, 1, 0);

    [View] private ButtonCtrl Button_Continue = null!, Button_Home = null!;
    [View] private Image GetSkillItem = null!;
    [View] private SceneObject mScrollContent = null!;
    [View] private Label Text_Title = null!, Text_Name = null!, Text_Des = null!, Text_Home = null!, Text_Continue = null!;

    private readonly JoyHold stick = new();
    [IdOf("Skill_skill")] private int skillID;
    private int skillCount, replacedSkillID;
    private bool canConfirm;
    private Image? chosenFrame;

    private bool IsFull => skillCount >= MaxSkills;

    public override void OnLanguageChange()
    {
        Text_Title.Text = Text("恭喜你获得新的技能道具");
        Text_Home.Text = Text("取消");
        Text_Continue.Text = Text("确定");
        Text_Des.Text = Text(IsFull ? "请选择你要替换的技能" : "技能自动放入技能槽中");
        Text_Name.Text = LanguageManager.Instance.GetSkillName(skillID);
    }

    public override void OnHandleNotification(INotification notification)
    {
        if (notification.Name != NotifyConst.BATTLE_CHOOSESKILL_SKILL_CHOOSE)
            return;
        Save.BattleIn?.SetSkillOffer(0, []);
        TipsManager.Instance.ShowSkill(skillID, atOnce: false);
        CloseWindow();
    }

    protected override void OnInit()
    {
        Button_Continue.onClick = Confirm;
        Button_Home.onClick = GiveUp;
    }

    protected override void OnOpen()
    {
        stick.Hold();
        canConfirm = true;
        replacedSkillID = 0;
        skillID = GameLogic.Release.MapCreatorCtrl.GetDropSkillID();
        MarkSlot(null);
        ShowNewSkill();
        ShowSlots();
    }

    protected override void OnClose() => stick.Free();

    private void ShowNewSkill()
    {
        SpriteManager.GetSkillIconByID(skillID, GetSkillItem);
        MoveIcon(StartY);
        Debug.Log($"Get SkillID:{skillID}");
    }

    private static void CloseWindow() => WindowUI.CloseWindow(WindowID_GetSkill);

    private static void Ask(string question, Action? confirmed) => WindowUI.Ask(new()
    {
        title = "",
        content = Text(question),
        canelName = "再考虑一下",
        isShowCanel = confirmed is not null,
        callback = confirmed,
    });

    private static void GiveUp() => Ask("放弃新技能，技能会消失哦", CloseWindow);

    private void ShowSlots()
    {
        if (GameLogic.Self is not { } hero)
            return;
        RemoveBroken(hero.GetLearnSkill());
        List<int> skills = [.. hero.GetLearnSkill().Keys];
        skillCount = skills.Count;
        Button_Home.SceneObject.SetActive(IsFull);
        for (var index = 0; index < MaxSkills; index++)
            if (mScrollContent.Find($"{index}") is { } slot)
                ShowSlot(slot, index < skillCount ? skills[index] : 0);
    }

    /// <summary>Removes skills without an icon, since the player could neither see nor replace them.</summary>
    private static void RemoveBroken(Dictionary<int, int> learned)
    {
        var broken = learned.Keys.Where(static skill => Tables.Skill_skill.GetBeanById(skill) is not { SkillIcon: not 0 }).ToList();
        foreach (var skill in broken)
        {
            SdkManager.CrashReport(nameof(PauseUICtrl), $"Player Skill Have a error SkillID:::{skill}");
            learned.Remove(skill);
        }
    }

    private void ShowSlot(SceneObject slot, int skill)
    {
        var icon = slot.Find("Icon")!;
        icon.SetActive(skill != 0);
        slot.Find("Name")!.GetComponent<Label>()!.Text = skill == 0 ? "" : LanguageManager.Instance.GetSkillName(skill);
        if (skill != 0)
            SpriteManager.GetSkillIconByID(skill, icon.GetComponent<Image>());
        icon.GetComponent<Button>()!.Click = !IsFull || skill == 0 ? null : () =>
        {
            MarkSlot(slot.GetComponent<Image>());
            replacedSkillID = skill;
        };
    }

    private void MarkSlot(Image? slot)
    {
        chosenFrame?.Color = Color.White;
        slot?.Color = chosenColor;
        chosenFrame = slot;
    }

    private void Confirm()
    {
        if (!canConfirm)
            return;
        if (IsFull && replacedSkillID == 0)
        {
            Ask("请选择要替换的技能", confirmed: null);
            return;
        }

        canConfirm = false;
        Debug.Log($"GetSkill skillID:{skillID}, replace:{IsFull}");
        mSequencePool.Get().InRealTime().Change(0.3f, progress => MoveIcon(float.Lerp(StartY, EndY, progress))).Call(LearnSkill);
    }

    private void LearnSkill()
    {
        if (GameLogic.Self is not { } hero)
            return;
        if (IsFull)
            hero.RemoveLearnSkill(replacedSkillID);
        hero.DoLearnSkill(skillID, skillID2: 0);
    }

    private void MoveIcon(float height) => GetSkillItem.Transform.LocalPosition = GetSkillItem.Transform.LocalPosition with { Y = height };
}
