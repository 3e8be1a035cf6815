namespace Screens.Equipment;

/// <summary>A line that tells what a merge has changed: a number before and after, or a new skill.</summary>
public sealed partial class EquipCombineAttCtrl : Component
{
    [View] private SceneObject baseatt = null!, skills = null!;
    [View] private Label Text_Name = null!, Text_Before = null!, Text_After = null!, Text_Down = null!;

    private static Equip_equipModel Rows => Tables.Equip_equip;

    /// <summary>How many lines a merge needs, without the line about the highest level.</summary>
    public static int LineCountOf(LocalSave.EquipOne before, LocalSave.EquipOne after)
    {
        var hasNewSkill = Rows.GetEquipShowAddAttributes(after).Count > Rows.GetEquipShowAddAttributes(before).Count;
        return Rows.GetEquipAttributes(before, isNext: false).Count + (hasNewSkill ? 1 : 0);
    }

    public void UpdateMaxLevel(LocalSave.EquipOne before, LocalSave.EquipOne after) =>
        Show(Text("EquipUI_MaxLevel"), $"{before.CurrentMaxLevel}", $"{after.CurrentMaxLevel}", skill: "");

    /// <param name="index">The index of the attribute. The index after the last attribute means the new skill.</param>
    public void UpdateUI(LocalSave.EquipOne before, LocalSave.EquipOne after, int index)
    {
        if (index < Rows.GetEquipAttributes(before, isNext: false).Count)
            Show(after.GetAttName(index), before.GetCurrentAttributeString(index), after.GetCurrentAttributeString(index), skill: "");
        else
            Show(Text("equip_combine_unlock_newatt"), before: "", after: "", Rows.GetEquipShowAddAttributes(after).LastOrDefault() ?? "");
    }

    [ForScripts]
    public float GetHeight() => ((RectTransform)Transform).Size.Y;

    private void Show(string name, string before, string after, string skill)
    {
        Text_Name.Text = name;
        Text_Before.Text = before;
        Text_After.Text = after;
        Text_Down.Text = skill;
        baseatt.SetActive(skill.Length == 0);
        skills.SetActive(skill.Length > 0);
    }
}
