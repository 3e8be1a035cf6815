using System.Numerics;
using Com.Base;
using Engine.Ui;

namespace Com.Core.UI;

/// <summary>A window made of plain controls: a background that fills the screen, and a bar with the title.</summary>
public partial class UWin : BaseUI
{
    /// <summary>Plain texts are white, and so is the background.</summary>
    internal static readonly Color TextColor = new(0.2f, 0.2f, 0.2f);

    public Image panelBackground { get; private set; } = null!;

    public UPanelTitle titlePanel { get; private set; } = null!;

    protected static Vector2 ScreenSize => Singletons.Get<UiScreen>().Size;

    public override void Initialize()
    {
        base.Initialize();
        DrawFrame();
        titlePanel.closeBtn.Click = CloseWin;
    }

    public void CloseWin()
    {
        SetRender(false);
        RemoveChild(this);
    }

    private void DrawFrame()
    {
        panelBackground = CreateUI<Image>();
        AddChild(panelBackground, SceneObject);
        panelBackground.Rect.SizeDelta = ScreenSize;
        panelBackground.BlocksTouches = true;
        titlePanel = CreateUI<UPanelTitle>();
        AddChild(titlePanel, SceneObject);
    }
}

/// <summary>A <see cref="UWin"/> under the name that scripts use for larger windows.</summary>
public sealed class UPanel : UWin;

/// <summary>The bar at the top of a window, with a button that closes it.</summary>
public sealed partial class UPanelTitle : BaseUI
{
    private const float Height = 40, Edge = 5;
    private static readonly Color gray = new(0.5f, 0.5f, 0.5f), yellow = new(1, 235 / 255f, 4 / 255f);

    public Label textField { get; private set; } = null!;

    public Button closeBtn { get; private set; } = null!;

    public override void Initialize()
    {
        base.Initialize();
        var size = Singletons.Get<UiScreen>().Size;
        background = AddStrip(Height + Edge, gray);
        forground = AddStrip(Height, yellow);
        textField = CreateUI<Label>();
        AddChild(textField, SceneObject);
        textField.Align = new(1, 0.5f);
        textField.Color = UWin.TextColor;
        textField.Rect.AnchoredPosition = new(0, (size.Y - textField.Rect.Size.Y) / 2);
        closeBtn = CreateUI<Button>("X");
        AddChild(closeBtn, SceneObject);
        SetSizeDelta(closeBtn.SceneObject, Height, Height);
        SetPosition(closeBtn.SceneObject, (size - new Vector2(Height)) / 2);
    }

    private Image AddStrip(float height, Color color)
    {
        var size = Singletons.Get<UiScreen>().Size;
        var strip = CreateUI<Image>();
        AddChild(strip, SceneObject);
        strip.Color = color;
        SetSizeDelta(strip.SceneObject, size.X, height);
        SetPosition(strip.SceneObject, new(0, (size.Y - height) / 2));
        return strip;
    }
}
