using Game.Battle;
using Screens.Shared;

namespace Screens.Home;

/// <summary>
/// Lets one badge of the home screen shine: the one that leads to what brings most for the fewest presses. All others stand back behind it.
/// </summary>
internal sealed class Beacon
{
    /// <summary>The pages update their badges a little after the news.</summary>
    private const float DelaySeconds = 0.2f;

    /// <summary>What can wait for the player, beginning with what is worth most.</summary>
    private static readonly Gain[] gains =
    [
        new(PAGE_TYPE.EQUIP, static () => Save.Equip_GetCanWearCount() || Save.Upgrades.HasBetterItem()),
        new(PAGE_TYPE.TRIBE, static () => Save.Village.HasFreeSite(), static village => village.SiteBadge),
        new(PAGE_TYPE.PET, static () => Save.PetCare.CanTakeAnyAlong()),
        new(PAGE_TYPE.EQUIP, static () => Save.Furnaces.IsDone()),
        new(PAGE_TYPE.TRIBE, static () => Save.Packs.HasFirstPurchaseGift(), static village => village.FirstGiftBadge),
        new(PAGE_TYPE.WORD, static () => Save.Badges.HasChapterBox() || Save.Badges.HasBoxOfOtherJourney()),
        new(PAGE_TYPE.TRIBE, static () => Save.Hunters.ShouldCollect(forWindow: true), BadgeOf(Building.HuntingGround)),
        new(PAGE_TYPE.WORD, static () => Save.Talents.HasHarvest()),
        new(PAGE_TYPE.EQUIP, static () => Save.Upgrades.CanRaiseAnyStar() || Save.Upgrades.CanInsertGem()),
        new(PAGE_TYPE.TRIBE, static () => Save.Village.Has(Building.TalentAltar) && Save.Village.CanRaiseTalent(),
            BadgeOf(Building.TalentAltar)),
        new(PAGE_TYPE.PET, static () => Save.PetCare.HasNews()),
        new(PAGE_TYPE.EQUIP, static () => Save.Upgrades.HasUnopenedBox()),
        new(PAGE_TYPE.SHOP, static () => ChestKind.Oak.HasGift || ChestKind.Wicker.HasGift),
        new(PAGE_TYPE.TRIBE, static () => Save.Badges.HasGoal(), static village => village.GoalBadge),
        new(PAGE_TYPE.TRIBE, static () => Save.Badges.HasElitePass(), static village => village.PassBadge),
        new(PAGE_TYPE.TRIBE, static () => Save.Badges.HasGiftToTake(), static village => village.EventBadge),
    ];

    private readonly DelayedCall update;
    private SceneObject? light;

    public Beacon() => update = new(DelaySeconds, Update);

    public void Schedule() => update.Schedule();

    public void Cancel() => update.Cancel();

    private void Update()
    {
        if (Singletons.Get<HomeScreen>().mDownCtrl is not { } bar || Singletons.Find<MainUIPageTribeCtrl>() is not { } village)
            return;
        var brightest = Save.IsGuideNow ? null : FindBrightest((PAGE_TYPE)Save.MainUICurrPage, bar, village);
        foreach (var badge in Enum.GetValues<PAGE_TYPE>().Select(bar.BadgeOf).Concat(village.Badges))
            badge?.IsQuiet = badge != brightest;
        ShowLight(brightest?.Transform.Parent);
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

    private static Func<MainUIPageTribeCtrl, RedNodeCtrl?> BadgeOf(int building) => village => village.BadgeOf(building);

    /// <summary>Null when what is worth most waits on the open page itself, which has marks of its own, and when nothing waits.</summary>
    private static RedNodeCtrl? FindBrightest(PAGE_TYPE openPage, MainDownCtrl bar, MainUIPageTribeCtrl village)
    {
        foreach (var gain in gains)
        {
            if (!gain.IsDue())
                continue;
            if (gain.Page == openPage && gain.BadgeInVillage is null)
                return null;
            var badge = gain.Page == openPage ? gain.BadgeInVillage!(village) : bar.BadgeOf(gain.Page);
            if (badge?.IsShown == true)
                return badge;
        }

        return null;
    }

    private sealed record Gain(PAGE_TYPE Page, Func<bool> IsDue, Func<MainUIPageTribeCtrl, RedNodeCtrl?>? BadgeInVillage = null);
}
