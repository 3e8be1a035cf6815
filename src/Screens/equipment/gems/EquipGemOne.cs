namespace Screens.Equipment;

/// <summary>A socket of a piece of equipment, with the gem in it.</summary>
public sealed partial class EquipGemOne : Component
{
    private const int SetEffect = 10008055;
    private const float Room = 25, ButtonRoom = 146;

    [View] private Label Text_Attr = null!, Button_Text = null!;
    [View] private SceneObject BgImg = null!, BgImg2 = null!, mEffectTran = null!;
    [View] private Image Gem_Icon = null!;
    [View] private ButtonCtrl Com_Button = null!, Icon_Btn = null!;

    private readonly EffectLoader effect = new();
    private int index;
    private bool isCanClick = true, ishaveGem;

    /// <summary>Told the socket when its gem is to come out.</summary>
    public Action<int>? OnClickEvent { get; set; }

    public void SetBtnCanClick(bool value) => isCanClick = value;

    public void SetText(string text) => Text_Attr.Text = text;

    public float GetTextHeight() => Text_Attr.PreferredHeight + Room;

    /// <param name="gemID">0 for an empty socket.</param>
    /// <param name="gemPos">The class of places where the piece is worn.</param>
    /// <param name="showEffect">The gem has just been set.</param>
    public void Init(int gemID, int gemPos, int idx, int equipLevel, bool showEffect)
    {
        index = idx;
        ishaveGem = gemID > 0;
        // Without a button the words have its place.
        Text_Attr.Rect.OffsetMax = new(isCanClick ? -ButtonRoom : -10, 0);
        var takesBright = GemTexts.TakesBright(idx, equipLevel);
        BgImg.SetActive(!takesBright);
        BgImg2.SetActive(takesBright);
        Gem_Icon.SceneObject.SetActive(ishaveGem);
        if (ishaveGem)
            SpriteManager.GetEquip(Tables.Equip_equip.GetBeanById(gemID)?.EquipIcon ?? 0, Gem_Icon);
        SetText(ishaveGem ? Describe(gemID, gemPos) : Text(takesBright ? "可镶嵌宝石和远古宝石" : "可镶嵌宝石"));
        Button_Text.Text = Text(ishaveGem ? "EquipUI_ButtonUnwear" : "镶嵌");
        Com_Button.SceneObject.SetActive(isCanClick);
        Icon_Btn.Interactable = isCanClick;
        Com_Button.SetEnable(ishaveGem || Save.GetProps((int)EquipType.eGem, false).Count > 0);
        effect.Show(showEffect && ishaveGem, SetEffect, mEffectTran.Transform);
    }

    [ForScripts]
    public void onClose() => effect.StopLoad();

    protected override void Awake()
    {
        Icon_Btn.onClick = ChooseGem;
        Com_Button.onClick = () =>
        {
            if (!ishaveGem)
                ChooseGem();
            else if (isCanClick)
                OnClickEvent?.Invoke(index);
        };
    }

    /// <summary>The window of the item has said which item it is.</summary>
    private void ChooseGem()
    {
        if (!isCanClick || GemUIModuleProxy.Given is not { } item)
            return;
        item.type = GemUIModuleProxy.OpenType.eNormal;
        item.SoltIdx = index;
        WindowUI.ShowWindow(WindowID.WindowID_GemPanel);
    }

    private static string Describe(int id, int position)
    {
        if (Tables.Equip_equip.GetBeanById(id) is not { } gem)
            return "";
        var level = Text("%s1级", gem.StepLevel);
        return GemTexts.IsBright(gem)
            ? $"{level}\n{GemTexts.OfBright(gem)}"
            : AttributeTexts.Join(level + " ", string.Join('\n', Tables.Gem_gem.GetGemAttributes(id, position, false)));
    }
}
