namespace Screens.Equipment;

/// <summary>A socket of a piece of equipment, with the gem in it.</summary>
public sealed partial class EquipGemOne : Component
{
    private const int GemSetEffect = 10008055;
    private const float TextMargin = 10, ButtonWidth = 146;
    private const float HeightMargin = 25;

    [View] private Label Text_Attr = null!, Button_Text = null!;
    [View] private SceneObject BgImg = null!, BgImg2 = null!, mEffectTran = null!;
    [View] private Image Gem_Icon = null!;
    [View] private ButtonCtrl Com_Button = null!, Icon_Btn = null!;

    private readonly EffectLoader effect = new();
    private int index;
    private bool canClick = true, hasGem;

    /// <summary>Runs when the player wants to take the gem out; gets the index of the socket.</summary>
    public Action<int>? OnClickEvent { get; set; }

    public void SetBtnCanClick(bool isEnabled) => canClick = isEnabled;

    public void SetText(string text) => Text_Attr.Text = text;

    public float GetTextHeight() => Text_Attr.PreferredHeight + HeightMargin;

    /// <param name="gemID">The gem in the socket; 0 for none.</param>
    /// <param name="placeKind">The kind of the place where the piece is worn. What a gem gives depends on it.</param>
    /// <param name="showEffect">Whether the gem has just been set.</param>
    public void Init(int gemID, int placeKind, int socket, int equipLevel, bool showEffect)
    {
        index = socket;
        hasGem = gemID > 0;
        // Without a button, the text takes its place too.
        Text_Attr.Rect.OffsetMax = new(canClick ? -ButtonWidth : -TextMargin, 0);
        var takesBright = Gem_gemModel.TakesColoured(socket, equipLevel);
        BgImg.SetActive(!takesBright);
        BgImg2.SetActive(takesBright);
        Gem_Icon.SceneObject.SetActive(hasGem);
        if (hasGem)
            SpriteManager.GetEquip(Tables.Equip_equip.GetBeanById(gemID)?.EquipIcon ?? 0, Gem_Icon);
        SetText(hasGem ? Describe(gemID, placeKind) : Text(takesBright ? "可镶嵌宝石和远古宝石" : "可镶嵌宝石"));
        Button_Text.Text = Text(hasGem ? "EquipUI_ButtonUnwear" : "镶嵌");
        Com_Button.SceneObject.SetActive(canClick);
        Icon_Btn.Interactable = canClick;
        Com_Button.SetEnable(hasGem || Save.GetProps((int)EquipType.eGem, withWorn: false).Count > 0);
        effect.Show(showEffect && hasGem, GemSetEffect, mEffectTran.Transform);
    }

    [ForScripts]
    public void onClose() => effect.StopLoad();

    protected override void Awake()
    {
        Icon_Btn.onClick = ChooseGem;
        Com_Button.onClick = () =>
        {
            if (!hasGem)
                ChooseGem();
            else if (canClick)
                OnClickEvent?.Invoke(index);
        };
    }

    /// <summary>Opens the window to choose a gem. The window of the item has already stored which item it is.</summary>
    private void ChooseGem()
    {
        if (!canClick || GemUIModuleProxy.Arguments is not { } item)
            return;
        item.type = GemUIModuleProxy.OpenType.eNormal;
        item.SoltIdx = index;
        WindowUI.ShowWindow(WindowID.WindowID_GemPanel);
    }

    private static string Describe(int id, int placeKind)
    {
        if (Tables.Equip_equip.GetBeanById(id) is not { } gem)
            return "";
        var level = Text("%s1级", gem.StepLevel);
        return GemTexts.IsBright(gem)
            ? $"{level}\n{GemTexts.DescribeBright(gem)}"
            : AttributeTexts.Join(level + " ", string.Join('\n', Tables.Gem_gem.GetGemAttributes(id, placeKind, showTitle: false)));
    }
}
