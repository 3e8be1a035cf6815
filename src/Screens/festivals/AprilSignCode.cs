/*
 * Supplies the sign-in page with its days, states, texts, rewards and claims, nearly all from one
 * quest source. A "day" here is the ID of a quest and not a place in the calendar: Days hands out
 * the IDs, and the other methods take them back.
 */
using Screens.Shared;

namespace Screens.Festivals;

public sealed class AprilSignItem : KaiFuSignItem;

public sealed class AprilFestSignItemInfinity : KaiFuSignItemInfinity;

/// <summary>The page with a gift for each day of the small festival. The server decides which days have come.</summary>
public sealed class AprilSignCode : SignTab
{
    private static readonly QuestSource source = QuestSource.BlossomMornings;

    protected override EventPage PageInfo { get; } = new(GameEvent.BlossomMornings, "小节日登录活动", "小节日登录广告语", "小节日登录规则");

    protected override bool NeedsRoom => true;

    /// <summary>
    /// Quests of another Type than 0 are left out, and Sort sets the order, not the ID.
    /// </summary>
    protected override IReadOnlyList<int> Days =>
        [.. source.Quests.Where(static quest => quest.Type == 0).OrderBy(static quest => quest.Sort).Select(static quest => quest.ID)];

    protected override string Describe(int index, int day) => Text(string.Format(source.Words, day));

    protected override bool IsBigGiftLit(int state) => state == QuestSource.Done;

    protected override int StateOf(int day) => source.StateOf(Save.RunData, day);

    /// <summary>
    /// An ID without a row gives a null list, which Rewards receives.
    /// </summary>
    protected override IReadOnlyList<LocalSave.RewardData> RewardsOf(int day) =>
        (Tables.QuestSmallFestival.GetBeanById(day)?.RewardList).Rewards();

    protected override void RequestGift(int day)
    {
        SoundManager.Instance?.PlayUI(source.ClaimSound);
        source.Claim(Save.base_lg, day);
    }
}
