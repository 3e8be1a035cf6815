using Screens.Shared;

namespace Screens.Seasons;

/// <summary>The packs on sale on the eve of a season, one after another. Each adds points to the tally of the eve.</summary>
public sealed class SaiJiQianXiLiBaoCode : WareTab, ISeasonPage
{
    public SeasonEdition Edition { get; set; } = SeasonEdition.A;

    protected override EventPage PageInfo => new(Edition.Eve, "赛季前夕礼包", Rules: "赛季前夕礼包规则");

    protected override Ware? Ware => Pack.Next(Tuning.EvePacks);
}

/// <summary>The card of a pack. The points that it adds to the tally are named in a line of their own, not among its contents.</summary>
public sealed partial class SaiJiPackCard : WareCard
{
    private const int IconSize = 50;

    [View] private Label ExtraRewardText = null!;

    protected override IEnumerable<LocalSave.RewardData> ShownRewards(Ware ware)
    {
        var points = ware.Rewards.Where(IsSeasonLoot).Sum(static reward => reward.count);
        ExtraRewardText.Text = points > 0 ? Text("额外获得%s1", Text("货币图标大小", points, Currency.SeasonLoot, IconSize)) : "";
        return ware.Rewards.Where(static reward => !IsSeasonLoot(reward));
    }

    private static bool IsSeasonLoot(LocalSave.RewardData reward) =>
        reward.type == (int)PropType.eCurrency && reward.id == Currency.SeasonLoot;
}
