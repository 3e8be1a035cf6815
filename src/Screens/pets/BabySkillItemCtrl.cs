namespace Screens.Pets;

/// <summary>A skill of a pet. While it is locked, it says which star unlocks it.</summary>
public sealed partial class BabySkillItemCtrl : MediatorCtrlBase
{
    [View(Optional = true)] private Image? Info_Icon;
    [View(Optional = true)] private Label? Info_Name, Info_Level, Info_Info, UnlockText;

    private int skillIndex;
    private bool isLearned;
    private Skill_skill? skill;

    public BabySkillItemCtrl() => bInitSize = false;

    [ForScripts]
    [View] public ButtonCtrl Button_ShowInfo { get; private set; } = null!;

    public override void OnLanguageChange() => UnlockText?.Text = Text("解锁");

    /// <param name="args">The index in the list, whether the pet knows the skill, and the skill.</param>
    protected override void OnSetArgs(object?[] args)
    {
        if (args is not [int index, bool isKnown, var row, ..])
            return;
        skillIndex = index;
        isLearned = isKnown;
        skill = row as Skill_skill;
    }

    protected override void OnOpen()
    {
        InitUI();
        OnLanguageChange();
    }

    private void InitUI()
    {
        Info_Level?.Text = Text("星级：") + (skillIndex + 1);
        Info_Level?.Transform.Parent!.SceneObject.SetActive(!isLearned);
        if (skill is null)
            return;
        Info_Name?.Text = LanguageManager.Instance.GetSkillName(skill.SkillID);
        Info_Info?.Text = LanguageManager.Instance.GetSkillContent(skill.SkillID);
        if (Info_Icon is not null)
            SpriteManager.GetSkillIcon(skill.SkillIcon, Info_Icon);
    }
}
