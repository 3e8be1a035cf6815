using Game.Save;

namespace Game.Services;

/// <summary>Tells the player, wherever he is, that he has done a quest of the season.</summary>
public sealed class SaiJiChengJiuManager : CInstance<SaiJiChengJiuManager>
{
    private readonly Queue<int> waiting = [];
    private readonly RisingTips<SaiJiChengJiuOne> cards;

    public SaiJiChengJiuManager() => cards = new("UIPanel/XinSaiJi/SaiJiChengJiu", step: 120, apart: 0.15f, Sounds.SeasonFeat, Next);

    private static SeasonEdition? Season => SeasonEdition.With(static season => season.Season);

    public void Show(int quest)
    {
        if (Find(quest) is not { } found || !IsTold(found))
            return;
        if (waiting.Contains(quest) || cards.IsShown(card => card.Quest == quest))
            return;
        waiting.Enqueue(quest);
        if (!cards.IsBusy)
            Next();
    }

    private static bool IsTold(EventQuest quest) =>
        quest.Type is not (SeasonEdition.Daily or SeasonEdition.Weekly or SeasonEdition.EveTask)
            && (quest.Type != SeasonEdition.StarTask || Season?.CanOpenStars == true);

    private static EventQuest? Find(int quest) => Season?.Quests.Table(LocalModelManager.Instance).GetBeanById(quest);

    private void Next()
    {
        if (waiting.TryDequeue(out var quest) && Season is { } season && Find(quest) is { } found)
            cards.Begin().InitData(found, season.Quests);
    }
}
