/*
 * Shows the pets' basket in the shop with its red count, its free-draw label and a button that
 * opens its window. UpdateNet does the part that depends on the player's state and can be
 * repeated: OnLanguageChange calls it, and so does the countdown at its end. OnDeinit stops the
 * clock and the effect.
 */
using Game.App;
using Screens.Shop;

namespace Screens.Pets;

/// <summary>The entry of the pets' basket in the shop. It says how many draws the player has, and when the next free one comes.</summary>
public sealed partial class ShopChongWuBaoKu : ShopOneBase
{
    private const int BasketEffect = 10008511;

    [View] private Label Text_Title = null!, DescText = null!, mLeftTimeText = null!;
    [View] private ButtonCtrl mButton = null!;
    [View] private RedNodeCtrl mRedNode = null!;
    [View] private Transform mEffectTran = null!;

    private readonly Countdown clock = new();
    private readonly EffectLoader effect = new();

    public override void OnLanguageChange()
    {
        Text_Title.Text = Text("宠物抽奖");
        DescText.Text = Text("宠物抽奖广告语");
        UpdateNet();
    }

    public override void UpdateNet()
    {
        var secondsLeft = Save.PetCare.SecondsToFreeDraw();
        mRedNode.SetType(RedNodeType.eRedCount);
        mRedNode.Value = Save.PetCare.DrawCount();
        // Below 0 the label's parent is hidden, at 0 the text says that a draw is free, and above
        // 0, such as 90, the countdown overwrites that text.
        mLeftTimeText.Transform.Parent!.SceneObject.SetActive(secondsLeft >= 0);
        mLeftTimeText.Text = Text("商店_免费抽取");
        // Stops the previous run first, as UpdateNet may come again while it is still counting.
        clock.Stop();
        if (secondsLeft > 0)
            clock.Start(secondsLeft, seconds => mLeftTimeText.Text = Text("%s1后可免费抽奖一次", Amounts.TimeLeft(seconds, isShort: true)), () =>
            {
                UpdateNet();
                Notice.Send(NotifyConst.MainUI.MainUI_ShopRedCountUpdate);
            });
    }

    protected override void Awake() => mButton.onClick = () => WindowUI.ShowWindow(WindowID.WindowID_ChongWuBaoKuUI);

    protected override void OnInit(int id)
    {
        OnLanguageChange();
        effect.PlayUIEffect(BasketEffect, mEffectTran);
    }

    protected override void OnDeinit()
    {
        clock.Stop();
        effect.StopLoad();
    }
}
