using Game.App;
using Screens.Shared;

namespace Screens.Offers;

/// <summary>A page of the stall, as large as its window leaves it.</summary>
public abstract class WelfareBaseCtrl : MediatorCtrlBase
{
    protected WelfareBaseCtrl() => bInitSize = false;

    protected static LocalSave Save => LocalSave.Instance;
}

/// <summary>One card: its button buys it, and then takes the gift of each day.</summary>
public sealed partial class WelfareCardItem : WareCard
{
    [View] private Label LastDay = null!, TipsDesc = null!;
    [View] private RedNodeCtrl mRedNode = null!;

    private MonthCard? Card => Ware as MonthCard;

    protected override (string Text, bool IsOn) Face => Card switch
    {
        { CanClaim: true } => (Text("领取"), true),
        { Left: 0 } => (Text("已领取"), false),
        _ => base.Face,
    };

    public override void Refresh()
    {
        base.Refresh();
        LastDay.Text = Card?.Days ?? "";
        TipsDesc.Text = Card?.Daily ?? "";
        mRedNode.SetType(RedNodeType.eWarning);
        mRedNode.SetValue(Card?.CanClaim == true);
    }

    protected override void Buy()
    {
        if (Card is { CanClaim: true } card)
            card.Claim(SceneObject);
        else
            base.Buy();
    }
}

/// <summary>Cards that pay day by day.</summary>
public sealed partial class WelfareCard : WelfareBaseCtrl
{
    private const int HasLittleCard = 10071;

    [View] private List<WelfareCardItem> Cards = [];

    public override void OnLanguageChange() => Show();

    public override void OnHandleNotification(Mvc.Interfaces.INotification notification) => Show();

    private void Show()
    {
        foreach (var (type, cell) in Cards.Index())
        {
            var card = type < 2 || GameConfig.GetValue<int>(HasLittleCard) == 1 ? MonthCard.Of(type) : null;
            cell.SceneObject.SetActive(card is not null);
            if (card is not null)
                cell.Show(card);
        }
    }
}

/// <summary>A code from the village can be exchanged for a gift.</summary>
public sealed partial class WelfareGiftCode : WelfareBaseCtrl
{
    [View] private Label TieleText = null!, InputFieldText = null!, SendBtnText = null!, DescText = null!;
    [View] private InputField Name_InputField = null!;
    [View] private ButtonCtrl SendButton = null!;

    public override void OnLanguageChange() =>
        (TieleText.Text, SendBtnText.Text, InputFieldText.Text, DescText.Text) = (Text("礼品码"), Text("发送"), Text("请输入礼品码"), Text("有惊喜哦"));

    protected override void OnInit() => SendButton.onClick = () =>
    {
        if (Name_InputField.Text.Length == 0)
            TipsUIManager.Instance.Show(Text("请输入礼品码"));
        else
            Save.base_lg.InvateCode_Use(Name_InputField.Text);
    };
}

/// <summary>What the village keeps for somebody who was here before.</summary>
public sealed partial class ReturnReward : WelfareBaseCtrl
{
    private const int None = 0, Waiting = 2;

    [View] private Label TitleText = null!, InfoText = null!, RewardText = null!, RewardDesc = null!, GetBtnText = null!;
    [View] private ButtonCtrl GetButton = null!;

    public override void OnLanguageChange() =>
        (TitleText.Text, InfoText.Text, RewardText.Text, RewardDesc.Text) = (Text("超值返利"), Text("详情"), Text("删档返还标题"), Text("删档返还详情"));

    public override void OnHandleNotification(Mvc.Interfaces.INotification notification) => InitFlag();

    protected override void OnInit() => GetButton.onClick = static () => Save.base_lg.Refund_GetRefundReward();

    protected override void OnOpen()
    {
        Save.Refund_QueryRefund();
        InitFlag();
    }

    private void InitFlag()
    {
        var flag = Save.base_lg.GetRefundFlag();
        GetButton.SceneObject.SetActive(flag != None);
        GetButton.SetEnable(flag == Waiting);
        GetBtnText.Text = Text(flag == Waiting ? "领取" : "已领取");
    }
}
