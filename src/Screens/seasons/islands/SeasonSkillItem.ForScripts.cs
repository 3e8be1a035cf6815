namespace Screens.Seasons;

public sealed partial class SeasonSkillItem
{
    public void ShowItem(bool active) => SceneObject.SetActive(active);

    public int GetSkillLevel() => skillLevel;

    public void onClose() => SceneObject.Destroy();
}
