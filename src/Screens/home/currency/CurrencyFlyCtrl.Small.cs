using System.Numerics;
using Game.Battle;

namespace Screens.Home;

/// <summary>Flights of icons that change no amount, such as those for a key that is used.</summary>
public sealed partial class CurrencyFlyCtrl
{
    private const int MaxIcons = 10;
    private const float Spread = 70;

    private static readonly CurrencyType[] shownTypes = [CurrencyType.Gold, CurrencyType.Exp, CurrencyType.Scroll];

    private readonly List<(SceneObject Icon, Sequence Flight)> swarm = [];

    /// <summary>Asks for icons that fly from the bar to a place.</summary>
    public sealed record CurrencyUseStruct(CurrencyType type, long count, Vector3 endpos, Action? callback);

    /// <summary>Asks for icons that fly from a place to the bar.</summary>
    public sealed record CurrencyGetStruct(CurrencyType type, long count, Vector3 startpos);

    public static void PlayRanGet(Vector3 start, Vector3 end) => PlayRanFlyAnimation(GameRandom.Range(5, 10), start, end);

    /// <summary>Lets an icon with an amount fly from one place to another. Which currency it shows is left to chance.</summary>
    public static void PlayRanFlyAnimation(long total, Vector3 start, Vector3 end)
    {
        if (total == 0)
            return;
        var icon = GetObject(shownTypes[GameRandom.Range(0, shownTypes.Length)], start, total, isReward: false);
        var group = icon.SceneObject.GetOrAddComponent<CanvasGroup>();
        var aside = start + new Vector3(GameLogic.Random(-30f, 30f), GameLogic.Random(-30f, 30f), 0);
        Tweens.New().InRealTime().Change(0.1f, progress => icon.Position = Vector3.Lerp(start, aside, progress))
            .AlsoChange(0.2f, progress => group.Alpha = progress)
            .Change(0.6f, progress => icon.Position = Vector3.Lerp(aside, end, progress), Ease.InBack)
            .Call(() => icon.SceneObject.Destroy());
    }

    /// <summary>Lets up to ten icons fly from one place to another. Does nothing while earlier ones are still flying.</summary>
    public void UseAction(CurrencyType type, Transform? parent, Vector3 start, Vector3 end, long count, Action? callback)
    {
        swarm.RemoveAll(static flyer => !flyer.Flight.IsAlive);
        if (!parent.Exists() || swarm.Count > 0)
            return;
        var iconsLeft = (int)Math.Clamp(count, 1, MaxIcons);
        for (var i = iconsLeft; i > 0; i--)
            FlyAside(GetObject(type, start, amount: 0, isReward: false), start, end, () =>
            {
                if (--iconsLeft == 0)
                    callback?.Invoke();
            });
    }

    /// <summary>Removes the icons that are still flying when the bar closes. Their callback is not called.</summary>
    public void DeInit()
    {
        foreach (var (icon, flight) in swarm)
        {
            flight.Kill();
            icon.Destroy();
        }

        swarm.Clear();
    }

    private void FlyAside(RectTransform icon, Vector3 start, Vector3 end, Action onLanded)
    {
        icon.SceneObject.Find("Text")?.SetActive(false);
        var group = icon.SceneObject.GetOrAddComponent<CanvasGroup>();
        var aside = start + new Vector3(GameLogic.Random(-Spread, Spread), GameLogic.Random(-Spread, Spread), 0);
        var burstSeconds = GameLogic.Random(0.5f, 0.8f);
        group.Alpha = 0;
        swarm.Add((icon.SceneObject, Tweens.New()
            .Change(burstSeconds - 0.1f, progress => icon.Position = Vector3.Lerp(start, aside, progress))
            .AlsoChange(0.3f, progress => group.Alpha = progress).Wait(0.1f)
            .Change(GameLogic.Random(0.6f, 0.9f), progress => icon.Position = Vector3.Lerp(aside, end, progress), Ease.InOutQuad)
            .Call(() =>
            {
                icon.SceneObject.Destroy();
                onLanded();
            })));
    }
}
