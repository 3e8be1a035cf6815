namespace Screens.Pets;

/// <summary>Connects the badges of a page while the page is open. When one of them changes, all badges of the game are updated.</summary>
internal static class PetBadges
{
    public static void AddListeners(params ReadOnlySpan<RedNodeCtrl> badges)
    {
        foreach (var badge in badges)
        {
            badge.SetType(RedNodeType.eWarning);
            badge.IsShowChanged = Save.Badges.Refresh;
        }
    }

    public static void RemoveListeners(params ReadOnlySpan<RedNodeCtrl> badges)
    {
        foreach (var badge in badges)
        {
            badge.IsShowChanged = null;
            badge.SetType(RedNodeType.eInvalid);
            badge.Value = 0;
        }
    }
}
