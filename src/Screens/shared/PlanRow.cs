namespace Screens.Shared;

/// <summary>Buttons for the plans that a player keeps. One plan is looked at, and a tick marks the one in use.</summary>
public sealed class PlanRow
{
    private readonly List<Toggle> toggles;
    private readonly List<Image> tags;

    /// <param name="view">Told the plan that the player wants to see, from 1 on.</param>
    public PlanRow(List<Toggle> toggles, List<Image> tags, Action<int> view)
    {
        (this.toggles, this.tags) = (toggles, tags);
        foreach (var (index, toggle) in toggles.Index())
            toggle.ValueChanged = on =>
            {
                if (on)
                    view(index + 1);
            };
    }

    /// <summary>The button that takes the viewed plan into use.</summary>
    public static void ShowUse(ButtonCtrl button, Label label, bool isInUse, bool mayUse = true)
    {
        button.SetEnable(!isInUse && mayUse);
        label.Text = Text(isInUse ? "已激活" : "激活");
    }

    public void Show(int viewed, int active)
    {
        for (var i = 0; i < toggles.Count; i++)
        {
            toggles[i].SetQuietly(i + 1 == viewed);
            tags[i].SceneObject.SetActive(i + 1 == active);
        }
    }
}
