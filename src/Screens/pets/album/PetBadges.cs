namespace Screens.Pets;

/// <summary>The badges of pages that open and close. While such a page is open, a change of its badges renews all others.</summary>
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
