namespace Screens.Pets;

/// <summary>Badges of pages that come and go: others hear when one of them appears.</summary>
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
