/*
 * Passes one text, one size and a set of colours to three labels below its object. The labels are
 * looked up by name at each use, and a layer that is not found is skipped. Text and size reach the
 * labels as soon as they are set, while the colours are read in Awake.
 */
using Engine.Ui;
using Qel.UI;

namespace Game.Ui;

/// <summary>A text made of three layers: the letters, an edge below them, and a shadow. All three get the same text and size.</summary>
public sealed class TextColorCtrl : Component
{
    /// <summary>
    /// Holds what was last set through text; words that the labels already had are not read.
    /// </summary>
    private string content = "";
    private int fontSize = -1;

    public Color topColor1 { get; set; } = new(0.9490196f, 0.9882353f, 0.8901961f);

    public Color topColor2 { get; set; } = new(0.6392157f, 0.88235295f, 0.40392157f);

    public Color topoutlineColor { get; set; } = Color.Black;

    public Color middleoutlineColor { get; set; } = Color.Black;

    public Color shadowColor { get; set; } = new(0.43529412f, 0.43529412f, 0.43529412f);

    public Label? text_top => FindLayer("Text_Top");

    public Label? text_middle => FindLayer("Text_Middle");

    public Label? text_shadow => FindLayer("Text_Shadow");

    [ForScripts]
    public string text
    {
        get => content;
        set
        {
            content = value;
            foreach (var label in Labels)
                label.Text = value;
        }
    }

    [ForScripts]
    public int FontSize
    {
        // A negative size means not known yet, so the top layer is asked and its size kept without
        // the fraction. If that layer is missing, the result is -1 and the next call asks again.
        get => fontSize >= 0 ? fontSize : fontSize = (int)(text_top?.FontSize ?? -1);
        set
        {
            fontSize = value;
            foreach (var label in Labels)
                label.FontSize = value;
            // The offsets grow with the letters: at size 50 the edge lies 5 units down and the
            // shadow 10.
            text_middle?.Transform.LocalPosition = new(0, -value / 10f, 0);
            text_shadow?.Transform.LocalPosition = new(0, -value / 5f, 0);
        }
    }

    private IEnumerable<Label> Labels => new[] { text_top, text_middle, text_shadow }.OfType<Label>();

    protected override void Awake()
    {
        if (text_top is { } top)
        {
            top.SetColors(topColor1, topColor2);
            top.SceneObject.GetComponent<OutLineQel>()?.effectColor = topoutlineColor;
        }

        text_middle?.SceneObject.GetComponent<OutLineQel>()?.effectColor = middleoutlineColor;
        text_shadow?.Color = shadowColor;
    }

    private Label? FindLayer(string name) => SceneObject.Find(name)?.GetComponent<Label>();
}
