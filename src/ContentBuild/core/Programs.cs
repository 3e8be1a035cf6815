namespace ContentBuild;

/// <summary>The game's own programs, whose classes content calls by name.</summary>
internal static class Programs
{
    public static readonly string[] Names = ["Engine", "Game", "Behaviours", "Screens"];

    private static readonly Lock once = new();

    /// <summary>Content that names classes is checked again when they change.</summary>
    public static IEnumerable<string> Files => Names.Select(static name => Path.Combine(AppContext.BaseDirectory, name + ".dll"));

    /// <summary>Makes the classes known by their names. Several kinds of content ask at the same time.</summary>
    public static void Register()
    {
        lock (once)
        {
            Engine.Catalogue.Register();
            Game.Catalogue.Register();
            Behaviours.Catalogue.Register();
            Screens.Catalogue.Register();
        }
    }
}
