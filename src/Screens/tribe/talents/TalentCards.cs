using Screens.Shared;

namespace Screens.Tribe;

/// <summary>All talents as cards, and the bubble below one of them: what its next point will give.</summary>
internal sealed class TalentCards(SceneObject parent, SceneObject bubble, ButtonCtrl close, Label title, Label words)
{
    private const float Turn = 0.01f, Below = 145;

    private readonly CopiedCells<CardOneCtrl> cells = new(Singletons.Get<Templates>()
        .Make("UIPanel/CardUI/CardOne", parent).GetComponent<CardOneCtrl>()!);
    private readonly Sheet tip = new(bubble, close);

    public IEnumerable<CardOneCtrl> Shown => cells.Shown;

    /// <param name="fresh">Set: they come one by one, and a newcomer is taught.</param>
    public void Show(Action<CardOneCtrl, LocalSave.CardOne> fill, bool fresh = false)
    {
        // News in the meantime begins the list anew.
        if (fresh || cells.IsComing)
            cells.ShowInTurn(Save.Talents.Sorted(), Turn, (cell, card) =>
            {
                Fill(cell, card);
                cell.Guide();
            });
        else
            cells.Show(Save.Talents.Sorted(), Fill);

        void Fill(CardOneCtrl cell, LocalSave.CardOne card)
        {
            cell.opentips = Explain;
            fill(cell, card);
        }
    }

    public void Close()
    {
        tip.Close();
        foreach (var cell in Shown)
            cell.onClose();
    }

    private void Explain(CardOneCtrl cell)
    {
        var card = cell.carddata;
        title.Text = Text($"天赋名称{card.CardID}");
        words.Text = card.IsMaxLevel
            ? Text("天赋技能_达到最大等级")
            : Text($"天赋详情{card.CardID}", card.data?.GetContDestByLevel(Math.Max(0, card.level) + 1) ?? []);
        ((RectTransform)bubble.Transform).PutBelow(cell.Transform, Below);
        tip.Open();
    }
}
