using Game.Save;

namespace Game.Services;

/// <summary>Tells the player, wherever he is, that he has done a quest of the season.</summary>
public sealed class SaiJiChengJiuManager : CInstance<SaiJiChengJiuManager>
{
    private const int QuestSound = 1060147;

    /// <summary>The two kinds of season: the event that opens one, its mode, its quests, and how their texts begin.</summary>
    private static readonly (int Carnival, int Mode, string Table, string Text)[] editions =
        [(40, 4, "QuestActivity", "赛季任务ID_"), (45, 5, "QuestActivity2", "赛季B任务ID_")];

    private readonly Queue<int> mShowQuestIDList = [];
    private readonly RisingTips<SaiJiChengJiuOne> cards;

    public SaiJiChengJiuManager() => cards = new("UIPanel/XinSaiJi/SaiJiChengJiu", step: 120, apart: 0.15f, QuestSound, Next);

    public void Show(int quest)
    {
        if (Find(quest) is not { } found || !IsTold(found.Row, found.Mode) || mShowQuestIDList.Contains(quest) || cards.IsShown(card => card.Quest == quest))
            return;
        mShowQuestIDList.Enqueue(quest);
        if (!cards.IsBusy)
            Next();
    }

    private static bool IsTold(RowData row, int mode) => row.GetInt("Type", -1) switch
    {
        >= 100 and <= 102 => false,
        103 => LocalSave.Instance.IsCanOpenSaiJiStar(mode), // quests for stars
        _ => true,
    };

    private static (RowData Row, int Mode, string Text)? Find(int quest)
    {
        foreach (var (carnival, mode, table, text) in editions)
            if (LocalSave.Instance.IsCarnivalOpen(carnival))
                return LocalSave.Instance.GetTableRowData(table, quest) is { } row ? (row, mode, text + quest) : null;
        return null;
    }

    private void Next()
    {
        if (mShowQuestIDList.TryDequeue(out var quest) && Find(quest) is { } found)
            cards.Begin().InitData(quest, found.Row, found.Text);
    }
}
