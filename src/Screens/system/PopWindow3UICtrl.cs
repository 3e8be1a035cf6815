using Mvc.Patterns;
using Screens.Shared;

namespace Screens.Systems;

/// <summary>Asks how many of something the player wants to buy, and shows the price of that number.</summary>
[Window(WindowID.WindowID_PopWindow3, "popwindowui03panel", State = WindowState.Anywhere)]
public sealed partial class PopWindow3UICtrl : MediatorCtrlBase
{
    private const int MaxAtOnce = 99, IconSize = 30;

    [View] private SceneObject mCanvas = null!;
    [View] private RectTransform PanelRectTran = null!;
    [View] private Label TitleText = null!, DescText = null!, SureText = null!, RefuseText = null!, InputTipsText = null!;
    [View] private ButtonCtrl SureBtn = null!, RefuseBtn = null!, AddBtn = null!, ReduceBtn = null!;
    [View] private InputField NumInput = null!;

    private PopWindow3Proxy.Transfer transfer = new();
    private NumberInput number = null!;

    /// <summary>The price of one piece. Currencies of which it takes nothing are left out.</summary>
    private IEnumerable<LocalSave.RewardData> Costs => transfer is { mCurrencyType: >= 0, PriceNum: > 0 }
        ? [new((int)PropType.eCurrency, transfer.mCurrencyType, transfer.PriceNum)]
        : JoinPrices(transfer.mCurrTypeArray, transfer.PriceNumArray);

    public override void OnLanguageChange()
    {
        RefuseText.Text = Text("取消");
        InputTipsText.Text = Text("输入数量");
        UpdatePriceText();
    }

    /// <summary>The largest number that the player can pay and the offer allows; at least 1, even if he cannot pay that.</summary>
    public int GetBuyMaxNum()
    {
        var payable = Costs.Select(static cost => Save.OwnedCount(cost) / cost.count).DefaultIfEmpty(1).Min();
        var maxCount = (int)Math.Clamp(payable, 1, MaxAtOnce);
        return transfer.BuyLimitNum > 0 ? Math.Min(maxCount, transfer.BuyLimitNum) : maxCount;
    }

    public void UpdatePriceText()
    {
        var gains = JoinPrices(transfer.mRewardCurrTypeArray, transfer.RewardNumArray).Select(gain => gain.Times(number.Value));
        var gainsText = string.Concat(gains.Select(static gain =>
            Text("货币图标大小", gain.count, Save.GetFestivalCurrencyType(gain.id), IconSize)));
        if (gainsText.Length > 0)
            DescText.Text = Text("是否购买%s1？", gainsText);
        var costs = Costs.Select(cost => cost.Times(number.Value)).ToList();
        SureText.Text = costs.Count > 0 ? Prices.Write(costs) : Text("确定");
        SureBtn.SetEnable(Save.Missing(costs).Count == 0, costs);
    }

    protected override void OnInit()
    {
        number = new(NumInput, AddBtn, ReduceBtn, GetBuyMaxNum, _ => UpdatePriceText(),
            maxCount => TipsUIManager.Instance.ShowByTID(maxCount >= MaxAtOnce ? "超过可输入数值上限" : "超过可兑换数值上限"), repeats: false);
        ClosePanelAction = RefuseBtn.onClick = CloseWindow;
        SureBtn.onClick = () =>
        {
            var asked = transfer;
            var count = number.Value;
            CloseWindow();
            asked.OnClickCall?.Invoke(count);
        };
    }

    protected override void OnOpen()
    {
        transfer = PopWindow3Proxy.Arguments ?? new();
        SetLayer(mCanvas, transfer.LayerNum);
        PanelRectTran.LocalPosition = PanelRectTran.LocalPosition with { Z = transfer.PanelPosZ };
        TitleText.Text = transfer.title;
        DescText.Text = transfer.DescStr;
        number.Value = 1;
        UpdatePriceText();
    }

    protected override void OnClose() => Facade.Instance.RemoveProxy(PopWindow3Proxy.NAME);

    private static void CloseWindow() => WindowUI.CloseWindow(WindowID.WindowID_PopWindow3);

    /// <summary>Joins currencies with their amounts; empty when there are too few amounts.</summary>
    private static IEnumerable<LocalSave.RewardData> JoinPrices(int[] currencies, int[] amounts)
    {
        if (amounts.Length < currencies.Length)
            return [];
        return currencies
            .Zip(amounts, static (currency, amount) => new LocalSave.RewardData((int)PropType.eCurrency, currency, amount))
            .Where(static pair => pair.count > 0);
    }
}
