namespace Desktop;

/// <summary>Makes the classes of all projects known by their names.</summary>
public static class Catalogues
{
    public static void Register()
    {
        Engine.Catalogue.Register();
        Game.Catalogue.Register();
        Behaviours.Catalogue.Register();
        Screens.Catalogue.Register();
        LocalServer.Catalogue.Register();
    }
}
