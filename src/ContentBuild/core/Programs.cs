using System.Collections.Frozen;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;

namespace ContentBuild;

/// <summary>The game's own programs, whose classes content calls by name.</summary>
internal static class Programs
{
    public static readonly string[] Names = ["Engine", "Game", "Behaviours", "Screens"];

    private static readonly Lock once = new();

    /// <summary>Content that names classes is checked again when they change.</summary>
    public static IEnumerable<string> Files => Names.Select(static name => Path.Combine(AppContext.BaseDirectory, name + ".dll"));

    /// <summary>All texts that stand in their code: content that is to be told apart by a word needs one of them.</summary>
    public static FrozenSet<string> Texts => field ??= Files.SelectMany(TextsIn).ToFrozenSet();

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

    private static List<string> TextsIn(string file)
    {
        using var program = new PEReader(File.OpenRead(file));
        var reader = program.GetMetadataReader();
        var texts = new List<string>();
        // The first place of all is empty.
        for (var at = reader.GetNextHandle(default(UserStringHandle)); !at.IsNil; at = reader.GetNextHandle(at))
            texts.Add(reader.GetUserString(at));
        return texts;
    }
}
