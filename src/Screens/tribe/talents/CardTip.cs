using Screens.Shared;

namespace Screens.Tribe;

/// <summary>The bubble below a talent: what its next point will give.</summary>
internal sealed class CardTip(SceneObject panel, ButtonCtrl close, Label title, Label words)
{
    private const float Below = 145;

    private readonly Sheet sheet = new(panel, close);

    public void Show(CardOneCtrl cell)
    {
        var card = cell.carddata;
        title.Text = Text($"天赋名称{card.CardID}");
        words.Text = card.IsMaxLevel ? Text("天赋技能_达到最大等级") : Text($"天赋详情{card.CardID}", card.data?.GetContDestByLevel(Math.Max(0, card.level) + 1) ?? []);
        ((RectTransform)panel.Transform).PutBelow(cell.Transform, Below);
        sheet.Open();
    }

    public void Close() => sheet.Close();
}
