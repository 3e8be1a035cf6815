using Screens.Shared;
using static ClientLogic.GameCommon.Currency;

namespace Screens.Equipment;

/// <summary>Lets the player set how much of a material goes into a furnace. Each of the three digits has two buttons.</summary>
public sealed partial class ForgeMatItemctrl : Component
{
    private const int MaxAmount = 999;
    private const float RepeatSeconds = 0.2f;
    private const string UsualColor = "5A3A24", MissingColor = "D8342B";

    private static readonly int[] digitValues = [100, 10, 1];

    [View] private Label NameText = null!, ProductText = null!;
    [View] private Image Icon = null!;
    [View] private ButtonCtrl mCurrencyBtn = null!;
    [View] private List<Label> InputText = null!;
    [View] private List<ButtonCtrl> AddBtnList = null!, ReduceBtnList = null!;

    private int material, minAmount, amount;

    /// <summary>Runs when the player has changed the amount.</summary>
    public Action? Changed { get; set; }

    public string Name => Text(material switch { StoneKeys => "石料", WoodKeys => "木材", _ => "锻造石" });

    /// <param name="amount">The amount at first; 0 for the least that a furnace needs.</param>
    public void Init(int material, int amount)
    {
        var minimums = Tables.Smith_smith.GetBeanById(1);
        this.material = material;
        minAmount = material switch { StoneKeys => minimums?.MatLowNum1, WoodKeys => minimums?.MatLowNum2, _ => minimums?.MatLowNum3 } ?? 0;
        NameText.Text = Name;
        SpriteManager.GetUICommonCurrency((CurrencyType)Save.GetCurrencyID(material), Icon);
        RefreshInputText(amount < 1 ? minAmount : amount);
    }

    public int GetInPutNum() => amount;

    public bool IsEnough() => Save.CurrencyData.ElementAtOrDefault(material) >= amount;

    /// <summary>Shows what is made of the material, and how likely the furnace makes such a piece.</summary>
    public void ShowChance(double chance) =>
        ProductText.Text = Text(material switch { StoneKeys => "出防具%s1", WoodKeys => "出武器%s1", _ => "出首饰%s1" }, $"{Math.Round(100 * chance)}%");

    protected override void Awake()
    {
        mCurrencyBtn.onClick = () => CommonNews.ExplainCurrency(material);
        for (var digit = 0; digit < digitValues.Length; digit++)
        {
            BindDigitButton(AddBtnList[digit], digitValues[digit], 1);
            BindDigitButton(ReduceBtnList[digit], digitValues[digit], -1);
        }
    }

    /// <summary>Lets a button change a digit, which stops at 0 and at 9.</summary>
    private void BindDigitButton(ButtonCtrl button, int digitValue, int change) => HoldRepeat.Bind(button, RepeatSeconds, () =>
    {
        if (amount / digitValue % 10 + change is < 0 or > 9)
            return false;
        RefreshInputText(amount + change * digitValue);
        Changed?.Invoke();
        return true;
    });

    private void RefreshInputText(int wanted)
    {
        amount = Math.Min(wanted, MaxAmount);
        RefreshColor();
    }

    /// <summary>Writes the amount. It is red when the player has too little, or when the furnace needs more.</summary>
    private void RefreshColor()
    {
        var color = IsEnough() && amount >= minAmount ? UsualColor : MissingColor;
        foreach (var (index, digit) in InputText.Index())
            digit.Text = AttributeTexts.GetStringColor($"{amount / digitValues[index] % 10}", color);
    }
}
