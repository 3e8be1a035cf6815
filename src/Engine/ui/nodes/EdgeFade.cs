using System.Numerics;

namespace Engine.Ui;

/// <summary>Lets a node and all below it fade out towards the edges of a mask around it.</summary>
public sealed class EdgeFade : Component
{
    private readonly UiScreen screen = Singletons.Get<UiScreen>();

    public Mask? Mask { get; set; }

    /// <summary>Over how many units it fades at each edge: left, top, right, bottom.</summary>
    public Vector4 Lengths
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            screen.MarkChanged();
        }
    }
}
