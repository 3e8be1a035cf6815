using System.IO.Compression;
using Lua;

namespace ContentBuild;

/// <summary>
/// The files that ship inside the application and that the first start installs: versions, records of what is installed, the
/// configuration and the scripts in one bundle. The tables are there already: their own kind writes them into the package.
/// </summary>
public static class Package
{
    public const string Bundle = "scripts";

    /// <summary>Builds the package, unless a script has a fault.</summary>
    /// <returns>The faults in the scripts.</returns>
    public static List<string> Build(string content, string output)
    {
        var newFolder = Path.Combine(output, "package.new");
        var root = Path.Combine(output, "package", "Android");
        var fixedFiles = Path.Combine(content, "package");
        BuiltFiles.Begin(newFolder);
        foreach (var file in Directory.EnumerateFiles(fixedFiles, "*", SearchOption.AllDirectories))
            Copy(file, Path.Combine(newFolder, Path.GetRelativePath(fixedFiles, file)));
        foreach (var name in (string[])["Platform.txt", "GameConfig.txt"])
            Copy(Path.Combine(content, "config", name), Path.Combine(newFolder, name));

        Directory.CreateDirectory(Path.Combine(newFolder, "AssetBundles"));
        var errors = PackScripts([Path.Combine(content, "scripts"), Path.Combine(root, "ConfigRes", ScriptTables.Folder)],
            Path.Combine(newFolder, "AssetBundles", Bundle));
        if (errors.Count == 0)
            BuiltFiles.MoveIntoPlace(newFolder, root, deletesOthers: false);
        return errors;
    }

    private static List<string> PackScripts(string[] folders, string target)
    {
        var errors = new List<string>();
        using var lua = LuaState.Create();
        using var archive = new ZipArchive(File.Create(target), ZipArchiveMode.Create);
        var scripts = from folder in folders.Where(Directory.Exists)
                      from file in Directory.EnumerateFiles(folder, "*.lua", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
                      select (folder, file);
        foreach (var (folder, file) in scripts)
        {
            try
            {
                lua.Load(File.ReadAllText(file), "@" + file);
            }
            catch (LuaCompileException e)
            {
                errors.Add($"{file}({e.Position.Line},{e.Position.Column}): error CONTENT: {e.MessageWithNearToken}");
            }

            archive.CreateEntryFromFile(file, Path.GetRelativePath(folder, file).Replace('\\', '/'));
        }

        return errors;
    }

    private static void Copy(string file, string target)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(target)!);
        File.Copy(file, target);
    }
}
