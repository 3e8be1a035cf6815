namespace Screens.Equipment;

/// <summary>An outfit in the list, with its level. Marks tell whether it is worn, helps, was promoted or can be raised.</summary>
public sealed partial class FashionItemOne : Component
{
    [View] private ButtonCtrl mBtn = null!;
    [View] private Image Image_Icon = null!;
    [View] private Label LevelText = null!, WearText = null!, qualityText = null!, AssistText = null!;
    [View] private SceneObject WearParent = null!, Choose = null!, mLockObj = null!, qualityTipObj = null!, Assist = null!;
    [View] private RedNodeCtrl mRedNode = null!;

    public Action? OnClickCall { get; set; }

    /// <param name="isLocked">Whether the player doesn't have the outfit.</param>
    public void InitData(int fashionID, bool isLocked, int nowLevel)
    {
        if (Tables.Fashion_fashion.GetBeanById(fashionID) is not { } row)
            return;
        SpriteManager.GetEquip(row.Icon ?? "", Image_Icon);
        Image_Icon.PaintMode = isLocked ? PaintMode.Gray : PaintMode.Normal;
        LevelText.Text = $"{nowLevel}/{Math.Min(Save.GetLevel(), row.BaseAttributes?.Length ?? 0)}";
        WearParent.SetActive(Save.RunData.FashionBox.UseFashionID == fashionID);
        mRedNode.SetType(RedNodeType.eWarning);
        mRedNode.SetValue(false);
        if (!isLocked)
            InitLevelRed(row, nowLevel, Save.GetLevel());
        OnLanguageChange();
    }

    /// <summary>Marks an outfit that can be raised.</summary>
    public void InitLevelRed(Fashion_fashion row, int nowLevel, int playerLevel) =>
        mRedNode.SetValue(Save.Wardrobe.CanRaise(row.LevelUpConsume, nowLevel, playerLevel));

    /// <summary>Marks an outfit that can be promoted.</summary>
    public void InitQualityRed(int fashionID)
    {
        if (Tables.Fashion_fashion.GetBeanById(fashionID) is { } row && Save.Wardrobe.CanPromote(row.ComsumeLevelUp))
            mRedNode.SetValue(true);
    }

    public void SetChoose(bool isChosen) => Choose.SetActive(isChosen);

    public void SetQualityTip(bool isQualityUp, int quality)
    {
        qualityTipObj.SetActive(isQualityUp);
        qualityText.Text = quality.ToString();
    }

    /// <param name="slotIndex">The place of an outfit that helps.</param>
    public void SetAssist(bool isShown, int slotIndex)
    {
        Assist.SetActive(isShown);
        AssistText.Text = AttributeTexts.Numbered("辅助", slotIndex + 1);
    }

    public void OnLanguageChange() => WearText.Text = Text("已穿戴");

    protected override void Awake()
    {
        mBtn.onClick = () => OnClickCall?.Invoke();
        Choose.SetActive(false);
        mLockObj.SetActive(false);
    }
}
