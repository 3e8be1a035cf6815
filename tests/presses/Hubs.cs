using System.Reflection;
using Game.Ui;
using Screens.Shared;

namespace Presses;

/// <summary>The windows that hold the pages of events.</summary>
public static class Hubs
{
    public static readonly WindowID[] All =
    [
        .. typeof(EventHub).Assembly.GetTypes().Where(static type => type.IsSubclassOf(typeof(EventHub)))
            .Select(static type => type.GetCustomAttribute<WindowAttribute>()?.Id).OfType<WindowID>(),
    ];
}
