namespace Screens.Shared;

/// <summary>
/// Buttons for the plans that a player keeps. One plan is shown, a tick marks the plan in use, and a button puts the shown plan into use. A
/// view can have several rows of these buttons.
/// </summary>
public sealed class PlanRow
{
    private readonly ButtonCtrl useButton;
    private readonly Label useText;
    private readonly (List<Toggle> Toggles, List<Image> Tags)[] rows;

    /// <param name="onChosen">Called with the plan that the player wants to see, from 1 on.</param>
    public PlanRow(ButtonCtrl useButton, Label useText, Action onActivate,
        Action<int> onChosen, params (List<Toggle> Toggles, List<Image> Tags)[] rows)
    {
        this.useButton = useButton;
        this.useText = useText;
        this.rows = rows;
        useButton.onClick = onActivate;
        foreach (var (index, toggle) in rows.SelectMany(static row => row.Toggles.Index()))
            toggle.ValueChanged = isOn =>
            {
                if (isOn)
                    onChosen(index + 1);
            };
    }

    public void Show(int shownPlan, int activePlan, bool canUse = true)
    {
        foreach (var (toggles, tags) in rows)
            for (var i = 0; i < toggles.Count; i++)
            {
                toggles[i].SetQuietly(i + 1 == shownPlan);
                tags[i].SceneObject.SetActive(i + 1 == activePlan);
            }

        var isInUse = shownPlan == activePlan;
        useButton.SetEnable(!isInUse && canUse);
        useButton.onDisabledClick = isInUse ? static () => TipsUIManager.Instance.ShowByTID("方案说明") : null;
        useText.Text = Text(isInUse ? "已激活" : "激活");
    }
}
