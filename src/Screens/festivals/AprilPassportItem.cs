/*
 * Fills one level of the pass, running the same steps for its free, diamond and gold lanes. The
 * number of a lane is the index into the lists of lanes, gifts, buttons and button texts, and into
 * the cells that Awake builds, so these must share one order. Show needs those cells and can run
 * again for another level, since it overwrites what it set before.
 */
using ClientLogic.Common.ConfigBase;
using ClientLogic.Data;
using ClientNet.Common.Collection;
using Screens.Shared;

namespace Screens.Festivals;

/// <summary>
/// A level of the small festival's pass. Each lane has gifts and a button of its own. Lanes that are not sold are hidden.
/// </summary>
public sealed partial class AprilPassportItem : Component
{
    /// <summary>The lanes of the pass, as claims number them.</summary>
    private enum Lane
    {
        /// <summary>
        /// The number also goes to SmallFestivalPassport_GetReward, so a new order would change
        /// which lane is claimed.
        /// </summary>
        Free, Diamonds, Gold,
    }

    [View] private Label LevelText = null!;
    [View] private List<SceneObject> Lanes = [], Gifts = [];
    [View] private List<ButtonCtrl> GetBtns = [];
    [View] private List<Label> GetBtnTexts = [];
    [View] private RewardZhanShiOne GiftCopy = null!;

    /// <summary>
    /// Empty until Awake makes one entry per row of Gifts.
    /// </summary>
    private RewardCells[] cells = [];

    private static PlayerDBSmallFestivalPassport Pass => Save.base_lg.GetVipBox().SmallFestPassport;

    public void Show(PassLevel level, bool hasDiamonds, bool hasGold)
    {
        LevelText.Text = Text("第%s1级", level.ID + 1);
        Lanes[(int)Lane.Diamonds].SetActive(hasDiamonds);
        Lanes[(int)Lane.Gold].SetActive(hasGold);
        foreach (var lane in Enum.GetValues<Lane>())
        {
            var index = (int)lane;
            var isTaken = TakenIn(lane)[level.ID];
            // Level IDs start at 0 while the label adds 1. With Pass.Level at 3, the IDs 0 to 3
            // are due, which read as levels 1 to 4.
            var isDue = !isTaken && Pass.Level >= level.ID && IsOpen(lane);
            cells[index].Show(GiftsOf(level, lane).Rewards(), isTaken);
            var claimText = isDue ? "可领取" : "领取";
            GetBtnTexts[index].Text = Text(isTaken ? "已领取" : claimText);
            GetBtns[index].SetEnable(isDue);
            // Assigned rather than added, so a reused row drops the claim of its former level. The
            // index is local to each turn of the loop, so each button keeps its own lane.
            GetBtns[index].onClick = () => Save.base_lg.SmallFestivalPassport_GetReward(index, level.ID);
        }
    }

    protected override void Awake() => cells = [.. Gifts.Select(row => new RewardCells(row, GiftCopy))];

    private static DBCKeyValue[]? GiftsOf(PassLevel level, Lane lane) => lane switch
    {
        Lane.Free => level.FreeReward_2,
        Lane.Diamonds => level.CurReward_2,
        _ => level.PayReward_2,
    };

    /// <summary>A bit for each level whose gifts were taken.</summary>
    private static CustomBitArray TakenIn(Lane lane) => lane switch
    {
        Lane.Free => Pass.FreeFlagList,
        Lane.Diamonds => Pass.CurFlagList,
        _ => Pass.PayFlagList,
    };

    private static bool IsOpen(Lane lane) => lane switch
    {
        Lane.Free => true,
        Lane.Diamonds => Pass.CurBuyTime >= 1,
        _ => Pass.BuyTime >= 1,
    };
}
