namespace Screens.Temple;

/// <summary>A dream of the realm, and how much mischief it can have. It opens once the dream before has given its last reward.</summary>
public sealed partial class GodsPunishClause : Component
{
    public const string View = "UIPanel/MainUI/Tribe/GodsPunishClause";

    [View] private Image GodsStage = null!;
    [View] private Label Text_Des = null!, Text_Punish = null!;
    [View] private ButtonCtrl SelectButton = null!;

    private Action<GodsPunishClause>? selectAction;

    public Gods_Punish Dream { get; private set; } = new();

    public void Init(Gods_Punish dream, Action<GodsPunishClause> selected)
    {
        Dream = dream;
        SelectButton.onClick = SelectGodsMap;
        selectAction = selected;
        UpdateItem();
    }

    public void UpdateItem()
    {
        SpriteManager.GetGodsPlace($"punish{Dream.ID}", GodsStage);
        SelectButton.SetEnable(GetUnlock());
        OnLanguageChange();
    }

    /// <summary>Whether the dream before this one has given its last reward.</summary>
    public bool GetUnlock()
    {
        if (Tables.Gods_Punish.GetBeanById(Dream.ID - 1) is not { } previousDream)
            return true;
        return previousDream.Punish <= byte.MaxValue && Save.RunData.SkillCanGodsRewardList[previousDream.Punish - 1];
    }

    public void SelectGodsMap() => selectAction?.Invoke(this);

    public void OnLanguageChange()
    {
        var words = Text("神罚值上限：");
        var limitText = Dream.Punish.ToString();
        Text_Des.Text = Text($"秘境类型{Dream.ID}");
        Text_Punish.Text = LanguageManager.Instance.IsNeedRightToLeft ? limitText + words : words + limitText;
    }
}
