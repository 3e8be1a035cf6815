namespace Screens.Battle;

/// <summary>A list of skill icons, which appear one after the other, even while the battle is paused.</summary>
internal sealed class SkillIcons(Transform holder)
{
    private const float PauseSeconds = 0.1f;

    private readonly List<PauseUISkillIconCtrl> cells = [];
    private Sequence? steps;

    /// <param name="onPressed">Runs when an icon is pressed; gets the skill and its index in the list.</param>
    public void Show(IEnumerable<int> skills, Action<int, int> onPressed)
    {
        Clear();
        steps = Tweens.New().InRealTime();
        foreach (var (index, skill) in skills.Index())
            steps.Call(() => Add(skill, index, onPressed)).Wait(PauseSeconds);
    }

    public void Clear()
    {
        steps?.Kill();
        foreach (var cell in cells)
            cell.SceneObject.Destroy();
        cells.Clear();
    }

    private void Add(int skill, int index, Action<int, int> onPressed)
    {
        if (UIResourceCreator.Instance.Get<PauseUISkillIconCtrl>("UIPanel/PauseUI/SkillLearnOne", holder) is not { } cell)
            return;
        cells.Add(cell);
        cell.Init(skill, index);
        cell.OpenRuleTip = onPressed;
    }
}
