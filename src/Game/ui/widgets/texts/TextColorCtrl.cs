using Engine.Ui;

namespace Game.Ui;

/// <summary>A text of several layers that is written and sized as one.</summary>
public sealed class TextColorCtrl : Component
{
    private readonly List<Label> labels = [];
    private string mText = "";

    public string text
    {
        get => mText;
        set
        {
            mText = value;
            foreach (var label in Labels)
                label.Text = value;
        }
    }

    public int FontSize
    {
        get => Labels is [var top, ..] ? (int)top.FontSize : -1;
        set
        {
            foreach (var label in Labels)
                label.FontSize = value;
        }
    }

    private List<Label> Labels
    {
        get
        {
            if (labels.Count == 0)
                SceneObject.GetComponentsInChildren(labels, alsoInactive: true);
            return labels;
        }
    }
}
