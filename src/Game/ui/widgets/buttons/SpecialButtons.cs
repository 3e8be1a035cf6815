using Engine.Ui;
using Game.Services;

namespace Game.Ui;

/// <summary>A button with a price. The price is red while the player cannot pay it.</summary>
public sealed partial class ButtonGoldCtrl : ButtonCtrl
{
    [View(Optional = true)] public GoldTextCtrl? mGoldCtrl;

    private bool canBeRed = true;

    public void SetGold(int gold)
    {
        mGoldCtrl?.SetValue(gold);
        if (canBeRed)
            mGoldCtrl?.SetButtonEnable(Enable);
    }

    public void SetCurrency(CurrencyType type) => mGoldCtrl?.SetCurrencyType(type);

    [ForScripts]
    public void SetCurrency(int type) => SetCurrency((CurrencyType)type);

    [ForScripts]
    public void SetCanRed(bool value) => canBeRed = value;

    public override void SetEnable(bool value)
    {
        base.SetEnable(value);
        if (canBeRed)
            mGoldCtrl?.SetButtonEnable(value);
    }
}

/// <summary>A button that shows whether something is switched on.</summary>
public sealed partial class ButtonSwitchCtrl : ButtonCtrl
{
    [View] public Image Image_Icon = null!;
    [View] public Label Text_Value = null!;
    [View] public string Sprite_Open = "", Sprite_Close = "";
    [View] public string LanguageTID_Open = "", LanguageTID_Close = "";

    [ForScripts]
    public void SetSwitch(bool value)
    {
        SpriteManager.GetUICommon(value ? Sprite_Open : Sprite_Close, Image_Icon);
        Text_Value.Text = LanguageManager.Instance.GetLanguageByTID(value ? LanguageTID_Open : LanguageTID_Close);
    }
}

/// <summary>Plays a motion when a toggle is switched: "IsOn" or "IsOff" of the theme.</summary>
public sealed class ToggleCtrl : Engine.Component
{
    private Toggle? toggle;

    public bool useAnimation { get; set; } = true;

    protected override void Awake()
    {
        toggle = SceneObject.GetComponent<Toggle>();
        toggle?.ValueChanged += OnValueChange;
    }

    private void OnValueChange(bool isOn)
    {
        if (useAnimation)
            SceneObject.GetOrAddComponent<MotionPlayer>().Play(isOn ? "IsOn" : "IsOff");
    }
}
