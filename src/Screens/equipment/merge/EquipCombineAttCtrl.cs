namespace Screens.Equipment;

/// <summary>What a merge has changed: a number before and after, or a new skill.</summary>
public sealed partial class EquipCombineAttCtrl : Component
{
    [View] private SceneObject baseatt = null!, skills = null!;
    [View] private Label Text_Name = null!, Text_Before = null!, Text_After = null!, Text_Down = null!;

    public void Show(string name, string before, string after)
    {
        Text_Name.Text = name;
        Text_Before.Text = before;
        Text_After.Text = after;
        Text_Down.Text = "";
        baseatt.SetActive(true);
        skills.SetActive(false);
    }

    public void ShowSkill(string name, string skill)
    {
        Text_Name.Text = name;
        Text_Before.Text = "";
        Text_After.Text = "";
        Text_Down.Text = skill;
        baseatt.SetActive(false);
        skills.SetActive(true);
    }
}
