using Game.Save;

namespace Game.Services;

/// <summary>Tells the player above all windows that he has done a task of the season.</summary>
public sealed class SaiJiChengJiuManager : CInstance<SaiJiChengJiuManager>
{
    private readonly Queue<int> waiting = [];
    private readonly RisingTips<SaiJiChengJiuOne> cards;

    public SaiJiChengJiuManager() =>
        cards = new("UIPanel/XinSaiJi/SaiJiChengJiu", moveUpDistance: 120, pauseSeconds: 0.15f, Sounds.SeasonFeat, ShowNext);

    private static SeasonEdition? Season => SeasonEdition.FindWithOpen(static season => season.Season);

    public void Show(int questID)
    {
        if (Find(questID) is not { } row || !IsAnnounced(row))
            return;
        if (waiting.Contains(questID) || cards.IsShown(card => card.Quest == questID))
            return;
        waiting.Enqueue(questID);
        if (!cards.IsBusy)
            ShowNext();
    }

    /// <summary>Whether a task gets a card. Daily, weekly and eve tasks get none, and star tasks only once the stars are open.</summary>
    private static bool IsAnnounced(EventQuest quest) =>
        quest.Type is not (SeasonEdition.DailyTask or SeasonEdition.WeeklyTask or SeasonEdition.EveTask)
            && (quest.Type != SeasonEdition.StarTask || Season?.CanOpenStars == true);

    private static EventQuest? Find(int questID) => Season?.Quests.Table(LocalModelManager.Instance).GetBeanById(questID);

    private void ShowNext()
    {
        if (!waiting.TryDequeue(out var questID) || Season is not { } season)
            return;
        if (Find(questID) is not { } row)
            return;
        cards.Begin().InitData(row, season.Quests);
        cards.FindRoom();
    }
}
