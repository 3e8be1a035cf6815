using System.Numerics;
using Engine.Ui;

/// <summary>
/// Shows how many frames the game really makes in a second, in a small window that can be dragged: blue from 30 on, red for fewer,
/// yellow for 10 or fewer. A driven run always makes 60.
/// </summary>
public sealed class FPSBehaviour : Component, IUpdate
{
    private static readonly Color goodColor = new(0, 0, 1), poorColor = new(1, 0, 0), badColor = new(1, 235 / 255f, 4 / 255f);

    private Label? label;
    private int frameCount;
    private double measurementStart;
    private float nextMeasurement;

    /// <summary>Left, top, width and height, in units of the screen.</summary>
    public Vector4 startRect { get; set; } = new(UiScreen.Width - 180, 20, 150, 50);

    public bool updateColor { get; set; } = true;

    public bool allowDrag { get; set; } = true;

    /// <summary>Seconds of game time between two measurements.</summary>
    public float frequency { get; set; } = 0.5f;

    public float cur_fps { get; private set; }

    /// <summary>The colour for a rate.</summary>
    public static Color ColorOf(float rate) => rate switch
    {
        >= 30 => goodColor,
        > 10 => poorColor,
        _ => badColor,
    };

    protected override void Start()
    {
        label = FrameLabel.Add(SceneObject, startRect, size: 26);
        label.SceneObject.AddComponent(new DragHandle(this));
        measurementStart = GameTime.Elapsed;
        Measure();
    }

    void IUpdate.Update()
    {
        frameCount++;
        if (GameTime.Now >= nextMeasurement)
            Measure();
    }

    private void Measure()
    {
        var seconds = GameTime.Elapsed - measurementStart;
        cur_fps = seconds > 0 ? MathF.Truncate((float)(frameCount / seconds) + 0.01f) : 0;
        frameCount = 0;
        measurementStart = GameTime.Elapsed;
        nextMeasurement = GameTime.Now + frequency;
        label!.SetText($"{cur_fps} FPS");
        label.Color = updateColor ? ColorOf(cur_fps) : Color.White;
    }

    private sealed class DragHandle(FPSBehaviour owner) : Component, IDrag
    {
        public void OnDrag(PointerEvent e)
        {
            if (!owner.allowDrag)
                return;
            ((RectTransform)Transform).AnchoredPosition += e.Delta;
            owner.startRect += new Vector4(e.Delta.X, -e.Delta.Y, 0, 0);
        }
    }
}

namespace FC.Tool
{
    /// <summary>Shows in the corner how long a frame takes, smoothed over some of them.</summary>
    public sealed class FPSDisplay : Component, IUpdate
    {
        private const float NewestFrameShare = 0.1f; // in the average

        private Label? label;
        private float deltaTime;
        private double lastFrame;

        public string Text => $"{deltaTime * 1000:0.0} ms ({1 / deltaTime:0.} fps)";

        protected override void Start()
        {
            lastFrame = GameTime.Elapsed;
            var height = Singletons.Get<UiScreen>().Height * 2 / 100;
            label = FrameLabel.Add(SceneObject, new(0, 0, UiScreen.Width, height), height);
            label.Align = Vector2.Zero;
            label.Color = new(0, 0, 0.5f);
        }

        void IUpdate.Update()
        {
            var now = GameTime.Elapsed;
            deltaTime += ((float)(now - lastFrame) - deltaTime) * NewestFrameShare;
            lastFrame = now;
            label?.SetText(Text);
        }
    }
}

/// <summary>Makes a label that lies above all windows.</summary>
internal static class FrameLabel
{
    private const int TopSortingOrder = 10_000;

    /// <param name="area">Left, top, width and height.</param>
    public static Label Add(SceneObject owner, Vector4 area, float size)
    {
        var canvas = new SceneObject("FrameRate", new RectTransform(), owner);
        canvas.AddComponent<Canvas>().SortingOrder = TopSortingOrder;
        var corner = new Vector2(0, 1);
        var rect = new RectTransform
        {
            AnchorMin = corner,
            AnchorMax = corner,
            Pivot = corner,
            SizeDelta = new(area.Z, area.W),
            AnchoredPosition = new(area.X, -area.Y),
        };
        var label = new SceneObject("Text", rect, canvas).AddComponent<Label>();
        label.FontSize = size;
        label.MinFontSize = size / 2;
        return label;
    }
}
