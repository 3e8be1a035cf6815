namespace Screens.Tribe;

/// <summary>A line about an attribute that a talent gives. It pops up when it is shown.</summary>
public abstract class CardLevelUpRow : Component
{
    private const float GrowSeconds = 0.2f, SettleSeconds = 0.1f, MaxScale = 1.3f;

    /// <param name="index">The index of the attribute that the line is about.</param>
    public abstract void UpdateUI(LocalSave.CardOne card, int index);

    /// <summary>Adds the animation of the line to a sequence.</summary>
    public void GetTweener(Sequence steps) =>
        steps.Change(GrowSeconds, progress => Transform.LocalScale = new(MaxScale * progress))
            .Change(SettleSeconds, progress => Transform.LocalScale = new(MaxScale + (1 - MaxScale) * progress));
}

/// <summary>An attribute of a talent, before and after a new point.</summary>
public sealed partial class CardLevelUpAttCtrl : CardLevelUpRow
{
    [View] private Label Text_Name = null!, Text_Before = null!, Text_After = null!;
    [View] private Image Image_Arrow = null!;

    public override void UpdateUI(LocalSave.CardOne card, int index)
    {
        Image_Arrow.SceneObject.SetActive(true);
        Text_Name.Text = card.GetTypeName(index);
        Text_Before.Text = "+" + card.GetCurrentAttributeDesc(index);
        Text_After.Text = "+" + card.GetNextAttributeDesc(index);
    }
}

/// <summary>An attribute that a new talent gives.</summary>
public sealed partial class CardLevelUpAtt2Ctrl : CardLevelUpRow
{
    [View] private Label Text_Value = null!;

    public override void UpdateUI(LocalSave.CardOne card, int index) =>
        Text_Value.Text = $"{card.GetTypeName(index)} {card.GetCurrentAttributeDesc(index)}";
}
