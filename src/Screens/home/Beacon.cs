using Game.Battle;
using Screens.Shared;

namespace Screens.Home;

/// <summary>
/// Shows only a few badges of the home screen at a time: those that lead to what brings most for the fewest presses. The next ones come when
/// these are gone; gifts come before what has its price or is only new. Behind the first one shines a light. When nothing waits, the large
/// button to the adventures beckons.
/// </summary>
internal sealed class Beacon
{
    /// <summary>The pages update their badges a little after the news.</summary>
    private const float DelaySeconds = 0.2f;

    /// <summary>As many as one takes in at a glance.</summary>
    private const int MostGifts = 4;

    /// <summary>If several buttons of the bar had badges, none would say where to go first.</summary>
    private const int MostPages = 1;

    /// <summary>What has its price or is only new waits until no more badges than this are left.</summary>
    private const int MostWithNews = 2;

    private readonly DelayedCall update;
    private SceneObject? light;

    public Beacon() => update = new(DelaySeconds, Update);

    public void Schedule() => update.Schedule();

    public void Cancel() => update.Cancel();

    private void Update()
    {
        if (Singletons.Get<HomeScreen>().mDownCtrl is not { } bar || Singletons.Find<MainUIPageTribeCtrl>() is not { } village)
            return;
        var openPage = (PAGE_TYPE)Save.MainUICurrPage;
        var pageBadges = Enum.GetValues<PAGE_TYPE>().Except([openPage]).Select(bar.BadgeOf).OfType<RedNodeCtrl>().ToList();
        List<RedNodeCtrl> badges = [.. pageBadges, .. BadgesOn(openPage, village)];
        bar.BadgeOf(openPage)?.IsWaiting = true; // it has marks of its own
        if (Save.GetLevel() == 1)
        {
            LeadIntoFirstBattle(bar, badges);
            return;
        }

        // Buttons that still rest in the menu of the village have their turn when they come beside the map.
        var dueBadges = Gain.DueFrom(openPage).Select(gain => FindBadge(gain, openPage, bar, village))
            .Where(badge => badge is null || badge.IsShown && badges.Contains(badge)).ToList();
        var ranking = dueBadges.OfType<RedNodeCtrl>().Concat(badges).Where(static badge => badge.IsShown)
            .Distinct().Except(BadgesOfSameNews(bar, village)).ToList();
        var gifts = ranking.FindAll(static badge => badge.PromisesGift);
        var laterPages = gifts.Where(pageBadges.Contains).Skip(MostPages);
        var shownBadges = gifts.Except(laterPages).Take(MostGifts).ToList();
        shownBadges.AddRange(ranking.Except(gifts).Take(MostWithNews - shownBadges.Count));
        foreach (var badge in badges)
            badge.IsWaiting = !shownBadges.Contains(badge);
        ShowLight(Save.IsGuideNow ? null : dueBadges.Find(badge => badge is null || shownBadges.Contains(badge))?.Transform.Parent);
        bar.LetAdventureBeckon(dueBadges.Count == 0);
    }

    /// <summary>Nothing calls a newcomer away from his first battle.</summary>
    private void LeadIntoFirstBattle(MainDownCtrl bar, List<RedNodeCtrl> badges)
    {
        badges.ForEach(static badge => badge.IsWaiting = true);
        ShowLight(null);
        bar.LetAdventureBeckon(true);
    }

    /// <summary>Lets a light shine behind a button.</summary>
    private void ShowLight(Transform? button)
    {
        if (!light.Exists())
            light = Singletons.Get<Templates>().Make("UIPanel/ACommon/Beacon");
        light.SetActive(button is not null);
        if (button is null)
            return;
        GameTools.SetParentNormal(light, button);
        light.Transform.SetAsFirstSibling();
    }

    /// <summary>The badges on the open page that have their turn one after the other. Those of other pages lie on what they tell of.</summary>
    private static IEnumerable<RedNodeCtrl> BadgesOn(PAGE_TYPE page, MainUIPageTribeCtrl village) => page switch
    {
        PAGE_TYPE.TRIBE => village.Badges,
        PAGE_TYPE.WORD => Singletons.Find<MainUIPageBattleCtrl>()?.Badges ?? [],
        _ => [],
    };

    /// <summary>The badges of houses to which a button with a badge leads, too.</summary>
    private static IEnumerable<RedNodeCtrl> BadgesOfSameNews(MainDownCtrl bar, MainUIPageTribeCtrl village)
    {
        (RedNodeCtrl? Button, int Building)[] ways =
        [
            (bar.BadgeOf(PAGE_TYPE.PET), Building.PetHouse),
            (village.SeasonBadge, Building.SeasonSquare),
            (village.DefenceBadge, Building.Lookout),
        ];
        return ways.Where(static way => way.Button?.IsShown == true).Select(way => village.BadgeOf(way.Building)).OfType<RedNodeCtrl>();
    }

    /// <summary>Null when it waits on the open page itself, which has marks of its own.</summary>
    private static RedNodeCtrl? FindBadge(Gain gain, PAGE_TYPE openPage, MainDownCtrl bar, MainUIPageTribeCtrl village) =>
        gain.Page == openPage ? gain.BadgeInVillage?.Invoke(village) : bar.BadgeOf(gain.Page);
}
