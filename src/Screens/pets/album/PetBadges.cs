namespace Screens.Pets;

/// <summary>Badges on pages that open and close. While a page is open, the badges that depend on it are renewed with them.</summary>
internal static class PetBadges
{
    public static void Watch(params ReadOnlySpan<RedNodeCtrl> badges)
    {
        foreach (var badge in badges)
        {
            badge.SetType(RedNodeType.eWarning);
            badge.IsShowChanged = Save.Badges.Renew;
        }
    }

    public static void Forget(params ReadOnlySpan<RedNodeCtrl> badges)
    {
        foreach (var badge in badges)
        {
            badge.IsShowChanged = null;
            badge.SetType(RedNodeType.eInvalid);
            badge.Value = 0;
        }
    }
}
