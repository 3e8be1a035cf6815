namespace Screens.Battle;

/// <summary>The icon of a skill that a piece of equipment has started, with its number of layers and the time that it lasts.</summary>
public sealed partial class EquipSkillItemCtrl : Component, IUpdate
{
    private const int SparklingSkill = 4100003;
    private const int SparkleEffect = 10008557;

    [View] private Image SkillIcon = null!;
    [View] private RectTransform ProgressFill = null!;
    [View] private Label NumText = null!;
    [View] private Transform Sparks = null!; // smaller, so that the effect does not reach the icons beside this one

    private readonly EffectLoader effect = new();
    private float elapsedSeconds, durationSeconds, sliderFrom, sliderTo;
    private bool isSliding;
    private Action? onSliderEnd;

    /// <param name="maxCount">-1 when no count is shown.</param>
    public void Init(int skillID, int buffCount, int maxCount, float seconds)
    {
        if (Tables.EquipSkillTable.GetBeanById(skillID) is { } row)
        {
            if (row.AtlasName is { Length: > 0 } atlas)
                ResourceManager.GetSprite(atlas, row.IconName ?? "", SkillIcon);
            NumText.Text = maxCount >= 1 && buffCount >= maxCount ? Text("装备加成最大层") : CountText(buffCount);
            ShowTime(row.State, buffCount, seconds, () => NumText.Text = CountText(0));
        }

        PlaySKill4100003Fx(skillID);

        string CountText(int count)
        {
            if (maxCount == -1)
                return "";
            var text = Tables.EquipSkillTable.GetBeanById(skillID)?.LanguageID ?? "";
            return text.Length == 0 ? count.ToString() : Text(text, count);
        }
    }

    /// <summary>Lets the icon sparkle if it shows the skill 4100003.</summary>
    public void PlaySKill4100003Fx(int skillID)
    {
        if (skillID == SparklingSkill)
            effect.PlayUIEffect(SparkleEffect, Sparks);
    }

    public void StartSlider(float from, float to, float seconds, Action? action)
    {
        sliderFrom = from;
        sliderTo = to;
        durationSeconds = seconds;
        onSliderEnd = action;
        elapsedSeconds = 0;
        isSliding = true;
    }

    public void onClose() => effect.StopLoad();

    public void Update()
    {
        if (!isSliding)
            return;
        if (elapsedSeconds < durationSeconds)
            elapsedSeconds += GameTime.Delta;
        isSliding = elapsedSeconds < durationSeconds;
        SetProgress(isSliding ? float.Lerp(sliderFrom, sliderTo, elapsedSeconds / durationSeconds) : sliderTo);
        if (!isSliding)
            onSliderEnd?.Invoke();
    }

    /// <summary>Shows how long a skill lasts.</summary>
    /// <param name="state">Whether the skill runs out (0 and 2), and whether its icon stays while it does nothing (1 and 2).</param>
    private void ShowTime(int state, int count, float seconds, Action onEnded)
    {
        if (state is < 0 or > 3)
            return;
        var runsOut = state is 0 or 2;
        var stays = state is 1 or 2;
        ProgressFill.Parent!.SceneObject.SetActive(runsOut);
        SceneObject.SetActive(stays || count > 0);
        if (!runsOut)
            return;
        SetProgress(1);
        if (stays || count < 1)
            StartSlider(from: 1, to: 0, seconds, action: null);
        else if (seconds > 0)
            StartSlider(from: 1, to: 0, seconds, () =>
            {
                onEnded();
                SceneObject.SetActive(false);
            });
    }

    private void SetProgress(float share) => ProgressFill.LocalScale = new(share, 1, 1);
}
