using Game.Core;
using Mvc.Interfaces;
using Screens.Shared;

namespace Screens.Events;

/// <summary>Pearls from a lost necklace fill a box, and another after it. Each Monday it starts again.</summary>
public sealed partial class ZhenZhuXunHuiCode : EventTab
{
    private const int FirstGifts = 2, FlyAtOnce = 1000, BoxLight = 10008556, OpenedLight = 10008557, FullLight = 10008558;

    /// <summary>Set until the player has seen that a box is full.</summary>
    private const string IsNew = "ZhenZhuXunHuiShowRed";

    [View] private Image GiftBoxImg = null!;
    [View] private ProgressTextCtrl mProgress = null!;
    [View] private SceneObject ProgressEffectTran = null!, EnergyParent = null!, DisCountObj = null!;
    [View] private ButtonCtrl BuyBtn = null!;
    [View] private Label StageText = null!, DescText2 = null!, DescText3 = null!,
        BuyBtnText = null!, PriceText = null!, DisCountText = null!;
    [View] private RedNodeCtrl BuyBtnRed = null!;

    private readonly EffectLoader boxLight = new(), openedLight = new(), fullLight = new();
    private readonly EnergyTag energy = new();

    /// <summary>For those who have taken the gifts for their first purchase.</summary>
    public static bool IsOpen =>
        Save.Badges.ArePearlsOpen() && Save.base_lg.GetVipBox().FirstCharge.LastFirstChargeRewardIndex is >= FirstGifts and < uint.MaxValue;

    protected override EventPage About { get; } = new(0, "珍珠寻回", "珍珠寻回广告语", RuleText: "珍珠寻回活动规则文字描述") { Running = "活动重置时间：%s1" };

    protected override int SecondsLeft => TimeAPI.UntilMonday();

    private static int Stage => Save.RunData.CollectPearl.PearlIndex;

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        DescText3.Text = Text("伊哈纳珍珠提示");
        DisCountText.Text = Text("折后");
    }

    public override void OnHandleNotification(INotification notification)
    {
        base.OnHandleNotification(notification);
        if (notification.Name == NotifyConst.On_CollectPearlBuyUpdate_OnCall)
            openedLight.PlayUIEffect(OpenedLight, GiftBoxImg.Transform);
    }

    protected override void OnClose()
    {
        base.OnClose();
        if (Save.Badges.HasPearlBox())
            PlayerPrefsEncrypt.SetBool(IsNew, false);
        foreach (var light in (ReadOnlySpan<EffectLoader>)[boxLight, openedLight, fullLight])
            light.StopLoad();
    }

    protected override void Fill(bool isOpening)
    {
        var boxes = Save.Badges.PearlBoxes();
        var boxIndex = Math.Min(Stage, boxes.Count - 1);
        if (boxIndex < 0 || Tables.Shop_Shop.GetBeanById(boxes[boxIndex]) is not { } product)
            return;
        if (Tables.CollectPearl.GetBeanById(1)?.ScoreRewardList.At(boxIndex) is not { } box)
            return;
        var need = Math.Max(1, box.IntValue);
        var isDone = Stage > boxIndex; // the last one was opened, too
        var found = isDone ? need : Math.Clamp(Save.CurrencyData[Currency.Pearls], 0, need);
        SpriteManager.GetMain($"ZhenZhuXiang0{boxIndex + 1}", GiftBoxImg);
        StageText.Text = Text("第%s1阶段", boxIndex + 1);
        DescText2.Text = Text("珍珠寻回活动文字描述", box.IntArray is [_, var worth, ..] ? worth : 1);
        BuyBtnText.Text = Text(isDone ? "已购买" : "开启宝箱");
        PriceText.Text = PriceTag.Of(product).Now;
        mProgress.Value = found / (float)need;
        mProgress.SetText($"{found}/{need}");
        var isFull = !isDone && found >= need;
        BuyBtn.SetEnable(isFull);
        BuyBtn.onClick = () =>
        {
            Fly(box.IntArray is [var diamonds, ..] ? diamonds : 0);
            new StallWare(product).Buy();
        };
        UpdateRedNode(BuyBtnRed, isFull && PlayerPrefsEncrypt.GetBool(IsNew, false), RedNodeType.eWarning);
        DisCountObj.SetActive(!isDone && Save.Packs.HasFallenPrice(product.ID));
        energy.Show(EnergyParent, isDone ? null : product.OtherReward);
        boxLight.PlayUIEffect(BoxLight, GiftBoxImg.Transform, playSound: isOpening);
        fullLight.Show(found >= need, FullLight, ProgressEffectTran.Transform, playSound: isOpening);
    }

    /// <summary>The diamonds of a box leave it in heaps.</summary>
    private void Fly(int diamonds)
    {
        Save.Purse.AwaitNothing();
        for (; diamonds > 0; diamonds -= FlyAtOnce)
            Save.Purse.AwaitGain(new(Currency.Diamonds, Math.Min(diamonds, FlyAtOnce).ToString(), GiftBoxImg.Transform.Position));
    }
}
