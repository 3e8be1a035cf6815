using Game.Battle;

namespace Game.Services;

/// <summary>Shows what new skills do during a battle, on one card after another.</summary>
public sealed class TipsManager : CInstance<TipsManager>
{
    private readonly Queue<(string Title, string Text)> waiting = [];
    private readonly List<TipsCtrl> cards = [];
    private TipsCtrl? shownCard;

    /// <summary>Shows a card when the ones before it are over.</summary>
    /// <param name="atOnce">Whether the card that is shown now is sent away, so that the next one comes at once.</param>
    public void Show(string title, string text, bool atOnce)
    {
        if (shownCard is null)
        {
            ShowMust(title, text);
            return;
        }

        waiting.Enqueue((title, text));
        if (atOnce)
            shownCard.PlayMiss();
    }

    /// <summary>Shows a card at once, even beside another one.</summary>
    public void ShowMust(string title, string text)
    {
        shownCard = GetTipsCtrl();
        shownCard.Init(title, text, CanShowNext);
    }

    /// <summary>Finds a card that is not shown now, or makes one.</summary>
    public TipsCtrl GetTipsCtrl()
    {
        if (cards.Find(static card => !card.IsShown) is { } free)
            return free;
        var card = Singletons.Get<Templates>().Make("Game/UI/TipsOne", TipsLayer.Get()).GetOrAddComponent<TipsCtrl>();
        cards.Add(card);
        return card;
    }

    /// <summary>Shows the next card. Called when the present one has left, or is sent away.</summary>
    public void CanShowNext()
    {
        shownCard = null;
        if (waiting.TryDequeue(out var tip))
            ShowMust(tip.Title, tip.Text);
    }

    public void ShowSkill(int skill, bool atOnce)
    {
        var language = LanguageManager.Instance;
        var level = GameLogic.Self?.GetSkillLevel(skill, 1) ?? 1;
        var args = LocalModelManager.Instance.Skill_skill.GetBeanById(skill)?.ArgsDescText.GetValueOrDefault(level) ?? [];
        Show(language.GetSkillName(skill), language.GetSkillDesc(skill, args), atOnce);
    }

    /// <summary>Removes all cards when the battle is over.</summary>
    public void Clear()
    {
        waiting.Clear();
        foreach (var card in cards)
            if (card.Exists())
                card.SceneObject.Destroy();
        cards.Clear();
        shownCard = null;
    }
}
