using Screens.Equipment;

namespace Screens.Battle;

/// <summary>The icon of a curse or an artifact, with the number of rooms that it still lasts.</summary>
public sealed partial class CursesItemctrl : Component
{
    private const int CurseEndEffect = 10008068, ArtifactEndEffect = 10008270;

    [View] private SceneObject Frame = null!;
    [View] private Image CursesIcon = null!;
    [View] private Label CursesDesc = null!, CursesNum = null!;
    [View] private ButtonCtrl CursesBtn = null!;

    private readonly EffectLoader effect = new();

    public void Init(int skillID, int roomsLeft)
    {
        Show(true);
        if (DoorSkills.DoorsOf(Tables.Skill_skill.GetBeanById(skillID)) > 0)
        {
            CursesNum.Text = roomsLeft.ToString();
            SpriteManager.GetSkillIconByID(skillID, CursesIcon);
        }

        CursesDesc.Text = LanguageManager.Instance.GetSkillName(skillID);
        CursesBtn.onClick = () => TipsManager.Instance.ShowSkill(skillID, atOnce: true);
    }

    /// <summary>Called when the curse is over. When several curses end together, only one of them plays the effect.</summary>
    public void OnPlayEffect(bool playsEffect)
    {
        if (playsEffect)
            effect.PlayUIEffect(CurseEndEffect, Transform);
    }

    public void InitShenQiInfo(int equipID, int artifactID, string roomsLeftText)
    {
        Show(true);
        if (Tables.Equip_equip.GetBeanById(equipID) is { } row)
        {
            SpriteManager.GetEquip(row.EquipIcon, CursesIcon);
            CursesDesc.Text = Text($"神器名称_{artifactID}");
        }

        CursesNum.Text = roomsLeftText;
        CursesBtn.onClick = () => TipsManager.Instance.Show(Text($"神器名称_{artifactID}"), Artifacts.Describe(artifactID), atOnce: true);
    }

    public void OnCloseShenQi()
    {
        Show(false);
        effect.PlayUIEffect(ArtifactEndEffect, Transform);
    }

    public void onClose() => effect.StopLoad();

    private void Show(bool isShown)
    {
        Frame.SetActive(isShown);
        CursesDesc.SceneObject.SetActive(isShown);
        CursesNum.SceneObject.SetActive(isShown);
    }
}
