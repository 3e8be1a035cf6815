using ClientLogic.Common.ConfigBase;
using ClientLogic.Data;
using ClientNet.Common.Collection;
using Screens.Shared;

namespace Screens.Festivals;

/// <summary>
/// A level of the small festival's pass. Each lane has gifts and a button of its own; those that are not sold are not shown.
/// </summary>
public sealed partial class AprilPassportItem : Component
{
    /// <summary>In the order in which claims number them.</summary>
    private static readonly Lane[] all =
    [
        new(static level => level.FreeReward_2, static pass => pass.FreeFlagList, static _ => true),
        new(static level => level.CurReward_2, static pass => pass.CurFlagList, static pass => pass.CurBuyTime >= 1),
        new(static level => level.PayReward_2, static pass => pass.PayFlagList, static pass => pass.BuyTime >= 1),
    ];

    [View] private Label LevelText = null!;
    [View] private List<SceneObject> Lanes = [], Gifts = [];
    [View] private List<ButtonCtrl> GetBtns = [];
    [View] private List<Label> GetBtnTexts = [];
    [View] private RewardZhanShiOne GiftCopy = null!;

    private RewardCells[] cells = [];

    private static PlayerDBSmallFestivalPassport Pass => Save.base_lg.GetVipBox().SmallFestPassport;

    public void Show(PassLevel level, bool hasDiamonds, bool hasGold)
    {
        LevelText.Text = Text("第%s1级", level.ID + 1);
        foreach (var (type, (gifts, taken, isOpen)) in all.Index())
        {
            Lanes[type].SetActive(type switch { 1 => hasDiamonds, 2 => hasGold, _ => true });
            var isTaken = taken(Pass)[level.ID];
            var isDue = !isTaken && Pass.Level >= level.ID && isOpen(Pass);
            cells[type].Show(gifts(level).Rewards(), isTaken);
            GetBtnTexts[type].Text = Text(isTaken ? "已领取" : isDue ? "可领取" : "领取");
            GetBtns[type].SetEnable(isDue);
            GetBtns[type].onClick = () => Save.base_lg.SmallFestivalPassport_GetReward(type, level.ID);
        }
    }

    protected override void Awake() => cells = [.. Gifts.Select(row => new RewardCells(row, GiftCopy))];

    private sealed record Lane(Func<PassLevel, DBCKeyValue[]?> Gifts,
        Func<PlayerDBSmallFestivalPassport, CustomBitArray> Taken, Func<PlayerDBSmallFestivalPassport, bool> IsOpen);
}
