using Screens.Shared;
using static ClientLogic.GameCommon.Currency;

namespace Screens.Equipment;

/// <summary>How much of a material goes into a furnace: three digits, each with a button for more and one for less.</summary>
public sealed partial class ForgeMatItemctrl : Component
{
    private const int MostAmount = 999;
    private const float RepeatSeconds = 0.2f;

    private static readonly int[] digitWorths = [100, 10, 1];

    [View] private Label NameText = null!;
    [View] private Image Icon = null!;
    [View] private ButtonCtrl mCurrencyBtn = null!;
    [View] private List<Label> InputText = null!;
    [View] private List<ButtonCtrl> AddBtnList = null!, ReduceBtnList = null!;

    private int matType, minNum, amount;

    /// <summary>Runs when the player has turned a digit.</summary>
    public Action? Changed { get; set; }

    public string Name => Text(matType switch { StoneKeys => "石料", WoodKeys => "木材", _ => "锻造石" });

    /// <param name="matNum">The amount; 0 for the least that a furnace takes.</param>
    public void Init(int matType, int matNum)
    {
        var minimums = Tables.Smith_smith.GetBeanById(1);
        this.matType = matType;
        minNum = matType switch { StoneKeys => minimums?.MatLowNum1, WoodKeys => minimums?.MatLowNum2, _ => minimums?.MatLowNum3 } ?? 0;
        NameText.Text = Name;
        SpriteManager.GetUICommonCurrency((CurrencyType)Save.GetCurrencyID(matType), Icon);
        RefreshInputText(matNum < 1 ? minNum : matNum);
    }

    public int GetInPutNum() => amount;

    public bool IsEnough() => Save.CurrencyData.ElementAtOrDefault(matType) >= amount;

    protected override void Awake()
    {
        mCurrencyBtn.onClick = () => CommonNews.Explain(matType);
        for (var digit = 0; digit < digitWorths.Length; digit++)
        {
            Bind(AddBtnList[digit], digitWorths[digit], 1);
            Bind(ReduceBtnList[digit], digitWorths[digit], -1);
        }
    }

    /// <summary>Lets a button change a digit, which stops at 0 and at 9.</summary>
    private void Bind(ButtonCtrl button, int worth, int change) => HoldRepeat.On(button, RepeatSeconds, () =>
    {
        if (amount / worth % 10 + change is < 0 or > 9)
            return false;
        RefreshInputText(amount + change * worth);
        Changed?.Invoke();
        return true;
    });

    private void RefreshInputText(int inputNum)
    {
        amount = Math.Min(inputNum, MostAmount);
        RefreshColor();
    }

    /// <summary>Writes the amount. It is red when the player has too little, or when the furnace needs more.</summary>
    private void RefreshColor()
    {
        var color = IsEnough() && amount >= minNum ? "5A3A24" : "D8342B";
        foreach (var (index, digit) in InputText.Index())
            digit.Text = AttributeTexts.GetStringColor($"{amount / digitWorths[index] % 10}", color);
    }
}
