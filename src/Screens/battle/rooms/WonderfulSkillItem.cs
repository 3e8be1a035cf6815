namespace Screens.Battle;

/// <summary>A skill of wonder in the list. The player can choose it when he has to give one away.</summary>
public sealed partial class WonderfulSkillItem : Component
{
    [View] private Button btn_self = null!;
    [View] private Image skillIcon = null!;
    [View] private SceneObject select = null!;

    public int SkillID { get; private set; }

    public Action<WonderfulSkillItem>? OnClick { get; set; }

    public void Init(int skillID, bool canSelect)
    {
        SceneObject.SetActive(true);
        SetSelect(false);
        SkillID = skillID;
        btn_self.Enabled = canSelect;
        SpriteManager.GetSkillIconByID(skillID, skillIcon);
    }

    public void SetSelect(bool isSelected) => select.SetActive(isSelected);

    protected override void Awake() => btn_self.Click = () => OnClick?.Invoke(this);
}
