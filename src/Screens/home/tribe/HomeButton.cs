using Game.Core;

namespace Screens.Home;

/// <summary>Where a button of the tribe's page leads, and when the button is shown.</summary>
/// <param name="Window">The window that the button opens.</param>
/// <param name="Name">The text id of the caption; empty if the clock takes its place, or none is needed.</param>
public sealed record TribeLink(WindowID Window, [TextId] string Name)
{
    /// <summary>Whether the button is shown.</summary>
    public Func<bool> IsLive { get; init; } = static () => true;

    /// <summary>Seconds until the destination closes; below 1 once it has. Null if it never closes.</summary>
    public Func<int>? SecondsLeft { get; init; }

    /// <summary>Writes the text of the clock from the seconds that are left.</summary>
    public Func<int, string> Clock { get; init; } = static seconds => Amounts.TimeLeft(seconds);

    /// <summary>Whether something waits there. The button then has a badge.</summary>
    public Func<bool>? IsDue { get; init; }

    /// <summary>Whether a house on the map has the same badge. A button that rests in the menu does not come out for it then.</summary>
    public bool HasHouse { get; init; }

    /// <summary>How many things wait there, if the badge shows a number.</summary>
    public Func<int>? Count { get; init; }

    /// <summary>The name and the picture of the present offer, which replace those of the button.</summary>
    public Func<(string? Name, string? Icon)>? NameAndIcon { get; init; }

    /// <summary>The light around the button; 0 for none.</summary>
    [IdOf("Fx_fx")] public int Effect { get; init; }

    /// <summary>Whether the light shines while the button is shown.</summary>
    public Func<bool> IsLit { get; init; } = static () => true;

    /// <summary>What a press does instead of opening the window.</summary>
    public Action? Open { get; init; }
}

/// <summary>A button beside the map of the tribe. It is shown only while its destination is open.</summary>
public sealed partial class HomeButton : Component
{
    private const SoundButtonType PageTurnSound = (SoundButtonType)Sounds.Page;
    private const float IconHeight = 86, LineHeight = 22;

    /// <summary>The width of the button in the row beside the map.</summary>
    public const float Width = 104;

    [View] private ButtonCtrl Press = null!;
    [View] private Image Picture = null!;
    [View] private Label Caption = null!, Clock = null!;

    private readonly Countdown countdown = new();
    private readonly EffectLoader light = new();
    private TribeLink? link;
    private bool isShining;

    [View] internal RedNodeCtrl Badge { get; private set; } = null!;

    /// <summary>Whether the destination is open.</summary>
    public bool IsLive => SceneObject.ActiveSelf;

    /// <summary>Whether something waits there of which only this button tells.</summary>
    public bool IsCalling => IsLive && link is { HasHouse: false, IsDue: { } isDue } && isDue();

    public void Open() => Press.onClick?.Invoke();

    public void SetDestination(TribeLink destination)
    {
        link = destination;
        Press.Button_ClickSound = PageTurnSound;
        Press.onClick = destination.Open ?? (() => WindowUI.ShowWindow(destination.Window));
        SceneObject.SetActive(false);
    }

    public void Refresh()
    {
        countdown.Stop();
        if (link is null)
            return;
        var isLive = link.IsLive();
        var secondsLeft = isLive && link.SecondsLeft is not null ? link.SecondsLeft() : 0;
        if (link.SecondsLeft is not null && secondsLeft < 1)
            isLive = false;
        SceneObject.SetActive(isLive);
        SetShining(isLive && link.IsLit());
        if (!isLive)
            return;
        ShowNameAndIcon(link);
        ShowBadge(link);
        if (link.SecondsLeft is null)
            return;
        var clock = link.Name.Length > 0 ? Clock : Caption;
        countdown.Start(secondsLeft, seconds => clock.Text = link.Clock(seconds), Refresh);
    }

    /// <summary>Stops the clock and the light when the page closes.</summary>
    public void StopUpdates()
    {
        countdown.Stop();
        SetShining(false);
    }

    private void ShowNameAndIcon(TribeLink link)
    {
        var (name, icon) = link.NameAndIcon?.Invoke() ?? default;
        if (link.Name.Length > 0)
        {
            Caption.Text = Text(name is { Length: > 0 } ? name : link.Name);
            Clock.Rect.AnchoredPosition = new(0, -IconHeight - Caption.LineCount * LineHeight);
        }

        if (icon is { Length: > 0 })
            SpriteManager.GetMain(icon, Picture);
    }

    private void ShowBadge(TribeLink link)
    {
        if (link.Count is null)
        {
            Badge.ShowWarning(link.IsDue?.Invoke() == true);
            return;
        }

        Badge.SetType(RedNodeType.eRedCount);
        Badge.Value = link.Count();
    }

    /// <summary>Turns the light around the button on or off. A light that already shines is not started again.</summary>
    private void SetShining(bool isOn)
    {
        if (isOn == isShining)
            return;
        isShining = isOn;
        if (!isOn)
            light.StopLoad();
        else if (link is { Effect: > 0 })
            light.PlayUIEffect(link.Effect, Press.Transform);
    }
}
