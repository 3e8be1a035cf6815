namespace Game.App;

/// <summary>Pages that the player sees in the browser.</summary>
public static class WebPages
{
    /// <summary>Opens a web page. Other addresses are refused: one that came over the network must not start a program.</summary>
    public static void Open(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var page) && page.Scheme is ("http" or "https"))
            Singletons.Get<Device>().OpenPage(page);
        else
            Debug.LogWarning($"'{address}' is no address of a web page.");
    }
}
