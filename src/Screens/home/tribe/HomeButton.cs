using Game.Core;

namespace Screens.Home;

/// <summary>Where a button of the tribe's page leads, and when the button is there.</summary>
/// <param name="Window">What it opens.</param>
/// <param name="Name">The text id below it; empty where its clock says it all.</param>
public sealed record TribeWay(WindowID Window, [TextId] string Name)
{
    public Func<bool> IsLive { get; init; } = static () => true;

    /// <summary>Seconds until it closes; below 1 when it has. Null for what stays.</summary>
    public Func<int>? Left { get; init; }

    /// <summary>What the clock says about the seconds that are left.</summary>
    public Func<int, string> Clock { get; init; } = static left => Amounts.TimeLeft(left, false);

    /// <summary>Whether something waits there.</summary>
    public Func<bool>? IsDue { get; init; }

    /// <summary>How many things wait there, where that is told.</summary>
    public Func<int>? Count { get; init; }

    /// <summary>An offer brings its own name and picture.</summary>
    public Func<(string? Name, string? Icon)>? Face { get; init; }

    /// <summary>The light around it; 0 for none.</summary>
    [IdOf("Fx_fx")] public int Effect { get; init; }

    /// <summary>What a press does instead of opening the window.</summary>
    public Action? Open { get; init; }
}

/// <summary>A button beside the map of the tribe. It comes and goes with what it leads to.</summary>
public sealed partial class HomeButton : Component
{
    private const SoundButtonType PageSound = (SoundButtonType)Sounds.Page;
    private const float Width = 104, IconHeight = 86, LineHeight = 22;

    [View] private ButtonCtrl Press = null!;
    [View] private Image Picture = null!;
    [View] private Label Caption = null!, Clock = null!;
    [View] private RedNodeCtrl Badge = null!;

    private readonly Countdown countdown = new();
    private readonly EffectLoader light = new();
    private TribeWay? destination;
    private bool isLit;

    public void Lead(TribeWay to)
    {
        destination = to;
        Press.Button_ClickSound = PageSound;
        Press.onClick = to.Open ?? (() => WindowUI.ShowWindow(to.Window));
        SceneObject.SetActive(false);
    }

    public void Refresh()
    {
        countdown.Stop();
        if (destination is null)
            return;
        var isLive = destination.IsLive();
        var left = isLive && destination.Left is { } clock ? clock() : 0;
        isLive &= destination.Left is null || left > 0;
        SceneObject.SetActive(isLive);
        Shine(isLive);
        if (!isLive)
            return;
        var (name, icon) = destination.Face?.Invoke() ?? default;
        if (destination.Name.Length > 0)
        {
            Caption.Text = Text(name is { Length: > 0 } ? name : destination.Name);
            Clock.Rect.AnchoredPosition = new(0, -IconHeight - Caption.LineCount * LineHeight);
        }

        if (icon is { Length: > 0 })
            SpriteManager.GetMain(icon, Picture);
        Badge.SetType(destination.Count is null ? RedNodeType.eWarning : RedNodeType.eRedCount);
        Badge.Value = destination.Count?.Invoke() ?? (destination.IsDue?.Invoke() == true ? 1 : 0);
        if (destination.Left is not null)
            countdown.Start(left, seconds => (destination.Name.Length > 0 ? Clock : Caption).Text = destination.Clock(seconds), Refresh);

        // Only as high as its words, so that many ways find room below each other.
        var lines = Caption.LineCount + (destination.Left is not null && destination.Name.Length > 0 ? 1 : 0);
        ((RectTransform)Transform).SizeDelta = new(Width, IconHeight + LineHeight * lines + 4);
    }

    /// <summary>The page closes: nothing counts or shines behind it.</summary>
    public void Leave()
    {
        countdown.Stop();
        Shine(false);
    }

    /// <summary>The light begins once, however often the button is refreshed.</summary>
    private void Shine(bool on)
    {
        if (on == isLit)
            return;
        isLit = on;
        if (!on)
            light.StopLoad();
        else if (destination is { Effect: > 0 })
            light.PlayUIEffect(destination.Effect, Press.Transform);
    }
}
