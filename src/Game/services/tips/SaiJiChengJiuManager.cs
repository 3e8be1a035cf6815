using Game.Save;

namespace Game.Services;

/// <summary>Tells the player above all windows that he has done a task of the season.</summary>
public sealed class SaiJiChengJiuManager : CInstance<SaiJiChengJiuManager>
{
    private readonly Queue<int> waiting = [];
    private readonly RisingTips<SaiJiChengJiuOne> cards;

    public SaiJiChengJiuManager() => cards = new("UIPanel/XinSaiJi/SaiJiChengJiu", step: 120, pause: 0.15f, Sounds.SeasonFeat, ShowNext);

    private static SeasonEdition? Season => SeasonEdition.FindWithOpen(static season => season.Season);

    public void Show(int quest)
    {
        if (Find(quest) is not { } row || !IsAnnounced(row))
            return;
        if (waiting.Contains(quest) || cards.IsShown(card => card.Quest == quest))
            return;
        waiting.Enqueue(quest);
        if (!cards.IsBusy)
            ShowNext();
    }

    /// <summary>Whether a task gets a card. Daily, weekly and eve tasks get none, and star tasks only once the stars are open.</summary>
    private static bool IsAnnounced(EventQuest quest) =>
        quest.Type is not (SeasonEdition.DailyTask or SeasonEdition.WeeklyTask or SeasonEdition.EveTask)
            && (quest.Type != SeasonEdition.StarTask || Season?.CanOpenStars == true);

    private static EventQuest? Find(int quest) => Season?.Quests.Table(LocalModelManager.Instance).GetBeanById(quest);

    private void ShowNext()
    {
        if (!waiting.TryDequeue(out var quest) || Season is not { } season)
            return;
        if (Find(quest) is { } row)
            cards.Begin().InitData(row, season.Quests);
    }
}
