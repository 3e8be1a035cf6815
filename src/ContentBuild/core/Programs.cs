using System.Collections.Frozen;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;

namespace ContentBuild;

/// <summary>The game's own programs, whose classes content calls by name.</summary>
internal static class Programs
{
    public static readonly string[] Names = ["Engine", "Game", "Behaviours", "Screens"];

    private static readonly Lock registration = new();

    /// <summary>The programs' files. Kinds of content that name classes are built again when one of them changes.</summary>
    public static IEnumerable<string> Files => Names.Select(static name => Path.Combine(AppContext.BaseDirectory, name + ".dll"));

    /// <summary>All texts that stand in the programs' code. A word in content to which none of them is equal has no effect.</summary>
    public static FrozenSet<string> Texts => field ??= Files.SelectMany(TextsIn).ToFrozenSet();

    /// <summary>Makes the classes known by their names. The lock is there as several kinds of content are built at the same time.</summary>
    public static void Register()
    {
        lock (registration)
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
        // The default handle is that of the empty text with which each program begins: the search starts behind it.
        for (var handle = reader.GetNextHandle(default(UserStringHandle)); !handle.IsNil; handle = reader.GetNextHandle(handle))
            texts.Add(reader.GetUserString(handle));
        return texts;
    }
}
