using System.Numerics;

namespace Screens.Shared;

/// <summary>Lists rewards with their names. The view has a hidden line to copy, whose nodes are found by their names.</summary>
public sealed class RewardLines
{
    private readonly SceneObject parent, template;
    private readonly List<SceneObject> lines = [];

    /// <summary>Whether names have the colour of their quality.</summary>
    public bool ShowsQuality { get; init; }

    public RewardLines(SceneObject parent, SceneObject template)
    {
        this.parent = parent;
        this.template = template;
        template.SetActive(false);
    }

    /// <param name="describe">Gives the text below a name, by the index of the reward; null for the amount.</param>
    public void Show(IReadOnlyList<LocalSave.RewardData> rewards, Func<int, string>? describe = null)
    {
        while (lines.Count < rewards.Count)
            lines.Add(template.Copy(parent));
        foreach (var (index, line) in lines.Index())
        {
            line.SetActive(index < rewards.Count);
            if (index < rewards.Count)
                Fill(line, rewards[index], describe?.Invoke(index) ?? Text("数量：%s1", rewards[index].count));
        }
    }

    private void Fill(SceneObject line, LocalSave.RewardData reward, string description)
    {
        line.FindDeep("Num")?.GetComponent<Label>()?.Text = description;
        var icon = line.FindDeep("Icon");
        var frame = line.FindDeep("bg")?.GetComponent<Image>();
        if (icon is null || frame is null || !reward.TryShowIcon(frame, icon.GetComponent<Image>()!))
            return;
        var name = line.FindDeep("Name")?.GetComponent<Label>();
        name?.Text = reward.NameOf();
        if (ShowsQuality)
            name?.Color = LocalSave.QualityColors(reward.Quality());
        icon.GetComponent<Button>()?.Click = () => reward.Explain();
        icon.GetComponent<ButtonCtrl>()?.onClick = () => reward.Explain();
    }
}

/// <summary>
/// A small sheet that names the rewards of one box or day. The back key closes it. The page has to hide it when it closes itself.
/// </summary>
public sealed class RewardTips
{
    private const float ScreenWidth = 720, Margin = 6, TipHeight = 160;
    private const int Columns = 3;

    /// <summary>How far the pointer stays from the sheet's corners, and how much of it covers the sheet's edge.</summary>
    private const float PointerMargin = 46, PointerOverlap = 3;

    private readonly SceneObject panel;
    private readonly Sheet cover;
    private readonly RewardLines lines;
    private readonly GridLayout? grid;

    /// <summary>The sheet itself, which is as high as its rewards, and the tip with which it points at its box. Some views have none.</summary>
    private readonly RectTransform? sheet, pointer;

    /// <summary>How far from the middle of the screen the sheet can lie without leaving the screen.</summary>
    private float MaxX =>
        Math.Max(0, (ScreenWidth - ((RectTransform)panel.Transform).Size.X) / 2 - Margin) * Game.Battle.GameLogic.WidthScaleAll;

    public RewardTips(SceneObject panel, ButtonCtrl close, SceneObject parent, SceneObject template, bool showsQuality = false)
    {
        this.panel = panel;
        lines = new(parent, template) { ShowsQuality = showsQuality };
        grid = parent.GetComponent<GridLayout>();
        sheet = panel.FindDeep("Sheet")?.Transform as RectTransform;
        pointer = panel.FindDeep("Pointer")?.Transform as RectTransform;
        cover = new(panel, close);
    }

    public void Hide() => cover.Close();

    /// <param name="anchor">The object beside which the sheet opens; null to leave the sheet where it is.</param>
    /// <param name="shift">The distance from that object, in units of the world.</param>
    public void Show(IReadOnlyList<LocalSave.RewardData> rewards, Transform? anchor = null, Vector2 shift = default)
    {
        cover.Open();
        if (anchor is not null && anchor.Position.Y + shift.Y > Singletons.Get<UiScreen>().Height / 2 - TipHeight)
            shift.Y = -shift.Y; // there is no room above the anchor
        if (anchor is not null)
            panel.Transform.Position = new(Math.Clamp(anchor.Position.X + shift.X, -MaxX, MaxX),
                anchor.Position.Y + shift.Y, panel.Transform.Position.Z);
        PointAt(anchor, isBelow: shift.Y < 0);
        grid?.Columns = Math.Clamp(rewards.Count, 1, Columns);
        lines.Show(rewards);
    }

    /// <summary>Moves the sheet close to the anchor, and its pointer right above or below that, though the sheet ends at the screen's edge.</summary>
    private void PointAt(Transform? anchor, bool isBelow)
    {
        if (sheet is null || pointer is null)
            return;
        pointer.SceneObject.SetActive(anchor is not null);
        if (anchor is null)
            return;
        var edge = new Vector2(0.5f, isBelow ? 1 : 0);
        var outwards = isBelow ? 1 : -1;
        sheet.Pin(edge);
        sheet.AnchoredPosition = Vector2.Zero;
        pointer.AnchorMin = pointer.AnchorMax = edge;
        pointer.LocalScale = new(1, outwards, 1);
        var maxX = sheet.Size.X / 2 - PointerMargin;
        pointer.AnchoredPosition = new(Math.Clamp(anchor.Position.X - panel.Transform.Position.X, -maxX, maxX), -PointerOverlap * outwards);
    }
}
