namespace Screens.Tribe;

/// <summary>A line of what a talent gives, which pops up.</summary>
public abstract class CardLevelUpRow : Component
{
    private const float Grow = 0.2f, Settle = 0.1f, Most = 1.3f;

    /// <param name="index">Which of the things that it gives.</param>
    public abstract void UpdateUI(LocalSave.CardOne data, int index);

    public void GetTweener(Sequence after) =>
        after.Change(Grow, part => Transform.LocalScale = new(Most * part))
            .Change(Settle, part => Transform.LocalScale = new(Most + (1 - Most) * part));
}

/// <summary>What a talent gave, and what it gives now.</summary>
public sealed partial class CardLevelUpAttCtrl : CardLevelUpRow
{
    [View] private Label Text_Name = null!, Text_Before = null!, Text_After = null!;
    [View] private Image Image_Arrow = null!;

    public override void UpdateUI(LocalSave.CardOne data, int index)
    {
        Image_Arrow.SceneObject.SetActive(true);
        Text_Name.Text = data.GetTypeName(index);
        Text_Before.Text = "+" + data.GetCurrentAttributeDesc(index);
        Text_After.Text = "+" + data.GetNextAttributeDesc(index);
    }
}

/// <summary>What a new talent gives.</summary>
public sealed partial class CardLevelUpAtt2Ctrl : CardLevelUpRow
{
    [View] private Label Text_Value = null!;

    public override void UpdateUI(LocalSave.CardOne data, int index) =>
        Text_Value.Text = $"{data.GetTypeName(index)} {data.GetCurrentAttributeDesc(index)}";
}
