namespace Screens.Equipment;

/// <summary>Shows a mark for each stage of a place for artifacts. The marks of stages that were taken are lit.</summary>
public sealed class StageMarks(IReadOnlyList<RectTransform> anchors, SceneObject template)
{
    private const int LitEffect = 10008274, TakenEffect = 10008273;

    private readonly List<SceneObject> marks = [];
    private readonly AnchorEffects litEffects = new(LitEffect);
    private readonly EffectLoader takenEffect = new();
    private List<int> stages = [];

    public void InitSlotGemInfo(int slot, int topLevel)
    {
        stages = [.. Artifacts.StagesOf(slot).Take(anchors.Count)];
        while (marks.Count < stages.Count)
            marks.Add(template.Copy(anchors[marks.Count].SceneObject));
        foreach (var (index, mark) in marks.Index())
        {
            mark.SetActive(index < stages.Count);
            ((RectTransform)mark.Transform).AnchoredPosition = default;
            mark.FindDeep("Check")?.SetActive(index < stages.Count && stages[index] <= topLevel);
        }

        litEffects.Show(marks.Take(stages.Count(stage => stage <= topLevel)).Select(static mark => mark.Transform));
    }

    /// <summary>Celebrates a stage that has just been taken.</summary>
    public void Burst(int stage)
    {
        var index = stages.IndexOf(stage);
        if (index >= 0)
            takenEffect.PlayUIEffect(TakenEffect, marks[index].Transform);
    }

    public void HideBurst() => takenEffect.StopLoad();

    public void Hide()
    {
        litEffects.Hide();
        takenEffect.StopLoad();
    }
}
