using Screens.Shared;

namespace Screens.Events;

/// <summary>A task of this event, which asks the player to spend an amount of a currency.</summary>
public sealed class TouTaoBaoLiItem : TaskRow
{
    private const int IconSize = 25;

    protected override string Describe(int target, string count) =>
        Quest.CompleteSet is [{ IntArray: [_, var money, ..] }, ..]
            ? Text("累计消耗%s1", Text("货币图标大小2", money, IconSize, target))
            : base.Describe(target, count);

    /// <summary>All that the player has spent, in red until it is enough.</summary>
    protected override string ProgressText(int done, int target)
    {
        var spent = Source.Find(Save.RunData, Quest.ID)?.FlagList[0] ?? 0;
        var text = $"{spent}/{target}";
        return spent < target ? $"<color=#FF0009>{text}</color>" : text;
    }

    protected override void ShowButton(int state, GoTo link)
    {
        if (state is QuestSource.Done or QuestSource.Taken)
            base.ShowButton(state, link);
        else
            ShowButton("未完成", isOn: false, hasBadge: false);
    }
}

public sealed class TouTaoBaoLiItemInfinity : InfinityBase<TouTaoBaoLiItem>;

/// <summary>The page of an event that gives rewards for what the player spends while it lasts.</summary>
public sealed partial class TouTaoBaoLiCode : EventTab
{
    private static readonly QuestSource source = QuestSource.WellSpent;

    [View] private TouTaoBaoLiItemInfinity mInfinity = null!;
    [View] private SceneObject ItemCopyItem = null!;

    /// <summary>Whether the player has not seen this round of the event yet.</summary>
    public static bool IsNew => Round is { } round && Save.CustomData[PlayerSlot.SeenWellSpent] != round;

    protected override EventPage PageInfo { get; } = new(source.Event, "投桃报李", "投桃报李广告语", "投桃报李规则", Effect: 10008227);

    private static int? Round => (int?)Save.carnival_lg.FindCarnivalStatus((ushort)source.Event)?.CarnivalID.GetCarnivalTime();

    protected override void Fill(bool isOpening)
    {
        if (isOpening && IsNew)
            Save.SetCustomData(PlayerSlot.SeenWellSpent, Round!.Value);
        var today = Save.Events.DaysOpen(source.Event);
        mInfinity.Show(ItemCopyItem, source.Sort(Save.RunData, source.Quests.Where(quest => quest.DelayDay <= today)),
            static (row, quest) => row.Show(source, quest, WindowID.WindowID_BlessingUI), isOpening);
    }
}
