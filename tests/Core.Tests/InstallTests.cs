/*
 * Checks how the files of a package are installed into the writable folder, replaced by a newer
 * package, and recovered after an interruption. Start plays the launch of the game and Restart the
 * end of its process: singletons are dropped, while the disk keeps its contents. CountSteps and
 * KillAt hook into DiskSteps, which calls back before a change on the disk, so a launch can be
 * measured and cut off at a chosen change. The package on offer has version 1.0.3 unless a test
 * sets another.
 */
using Com.Config;
using Com.Res;
using Engine;
using Engine.Tests;
using Game.App;
using Game.Core;

namespace Core.Tests;

public sealed class InstallTests : EngineTest
{
    private readonly PackageFiles package = new();

    public override void Dispose()
    {
        base.Dispose();
        package.Dispose();
    }

    [Fact]
    public void The_first_start_installs_and_the_second_has_nothing_to_do()
    {
        Start();
        Assert.Equal("1.0.3", ServerConfig.LocalAppVersion);
        // After the install these files are still read from the package, not from copies in the
        // writable folder.
        Assert.Equal(ResPackPath.PackageRoot + "ConfigRes/Shop.dat", ResPackPath.Instance.GetDataUpdatePath("ConfigRes/Shop.dat"));
        Assert.Equal(ResPackPath.PackageRoot + "AssetBundles/lua", ResPackPath.Instance.GetResUpdatePath("lua"));

        Restart();
        var steps = CountSteps(Start);
        // With the version already recorded, a second launch must not touch the disk at all.
        Assert.Equal(0, steps);
    }

    /// <summary>
    /// Versions are compared number by number: 1.0.10 is newer than 1.0.3, though as text it would
    /// sort before it.
    /// </summary>
    [Theory]
    [InlineData("1.0.10", true)]
    [InlineData("1.0.3", false)]
    [InlineData("1.0.2", false)]
    public void A_newer_package_replaces_the_older_one_and_its_updates(string version, bool replaced)
    {
        Start();
        // Stands for a downloaded update. It belongs to the old package, so it must vanish with it
        // but survive when the package is the same or older.
        File.WriteAllText(ResPackPath.SandboxRoot + "GameConfig.txt", "from an update");
        Restart();
        package.SetVersion(version);
        Start();
        Assert.Equal(!replaced, File.Exists(ResPackPath.SandboxRoot + "GameConfig.txt"));
        Assert.Equal(replaced ? version : "1.0.3", ServerConfig.LocalAppVersion);
    }

    [Theory]
    [InlineData(PACK_MOD.TOTAL_PACK)]
    [InlineData(PACK_MOD.FIRST_PACK)]
    public void A_package_that_lacks_a_file_is_told_and_nothing_changes(PACK_MOD build)
    {
        GameConfig.PackMod = build;
        package.Write(AssetsPath.FIRST_PACK_LIST, "ConfigRes/Shop.dat");
        // The list for the first pack was just supplied, so in both kinds of build the single
        // error has to name this missing list.
        File.Delete(ResPackPath.PackageRoot + AssetsPath.TOTAL_PACK_LIST);
        Start();
        Assert.Contains(AssetsPath.TOTAL_PACK_LIST, Assert.Single(ResCopyManager.Instance.CopyErrorList));
        // No version may be recorded on failure, or the next launch would take the install for
        // complete.
        Assert.False(File.Exists(ResPackPath.SandboxRoot + AssetsPath.APP_VERSION));
        Assert.Equal("1.0.3", ServerConfig.LocalAppVersion);
        Assert.Equal(ResPackPath.PackageRoot + "ConfigRes/Shop.dat", ResPackPath.Instance.GetDataUpdatePath("ConfigRes/Shop.dat"));
    }

    [Fact]
    public void Files_are_copied_one_after_the_other_and_records_twice()
    {
        Start();
        package.Write("text", "a text");
        var target = ResPackPath.SandboxRoot + "new/text";
        var folder = ResPackPath.SandboxRoot + "new";
        var record = $"{folder}/{AssetsPath.DATA_MANIFEST}";
        var isDone = false;
        // The order matters: the first copy creates the folder "new", which makes the third fail
        // because its target is a directory. The missing source must not stop the copies after it.
        // The manifest is written a second time under the baseline suffix.
        ResCopyManager.Instance.CopyFileFromWWW(
            [new(ResPackPath.PackageRoot + "text", target), new(ResPackPath.PackageRoot + "none", target),
                new(ResPackPath.PackageRoot + "text", folder), new(ResPackPath.PackageRoot + "text", record)],
            () => isDone = true);
        Until(() => isDone);
        Assert.Equal(["a text", "a text", "a text"],
            new[] { target, record, record + ResPackPath.BaselineSuffix }.Select(File.ReadAllText));
        Assert.Collection(ResCopyManager.Instance.CopyErrorList,
            static error => Assert.Contains("none", error), error => Assert.EndsWith(folder, error));
    }

    [Fact]
    public void A_build_can_ship_its_files_in_one_pack()
    {
        ServerConfig.SetGameConfig("IS_READ_STREAM_PACK=1");
        package.Write("source", "shop in a pack");
        // Packing an empty list is reported as a failure.
        Assert.Equal(PackState.Fail, PackResourceManager.StartPackResource([], ResPackPath.PackageRoot, "StreamPack1"));
        Assert.Equal(PackState.Complete,
            PackResourceManager.StartPackResource([new("ConfigRes/Shop.dat", ResPackPath.PackageRoot + "source")],
                ResPackPath.PackageRoot, "StreamPack1"));
        package.Write(AssetsPath.STREAM_PACK_INFO, "StreamPack1");
        Start();
        Run(30);
        PackResourceManager.ReadStreamPack();
        string? found = null;
        // The callback has to run before LoadData returns, since the result is checked without
        // another frame.
        PackedFiles.LoadData("ConfigRes/Shop.dat", bytes => found = System.Text.Encoding.UTF8.GetString(bytes!));
        Assert.Equal("shop in a pack", found);
    }

    [Fact]
    public void Archives_in_the_writable_folder_are_unpacked_once()
    {
        Start();
        // Both archives hold the same version file, so the number read at the end shows that
        // SUB_PACK has the last word.
        foreach (var (name, version) in new[] { ("FIRST_PACK", "1.0.4"), ("SUB_PACK", "1.0.5") })
        {
            var file = AssetsPath.persistentDataPath + AssetsPath.RES_VERSION;
            Utility.FileIO.WriteFile(version, file);
            ZipUtility.Zip([file], $"{AssetsPath.persistentDataPath}{name}.zip");
        }

        var isDone = false;
        ResCopyManager.Instance.UnzipFirstPack(() => isDone = true);
        Until(() => isDone);
        Assert.Equal("1.0.5", ServerConfig.LocalResVersion);
        // Deleting the archives is what keeps the next launch from unpacking them again.
        Assert.Empty(Directory.EnumerateFiles(AssetsPath.persistentDataPath, "*.zip"));
    }

    [Fact]
    public void Killed_at_any_moment_the_next_start_completes_and_the_player_loses_nothing()
    {
        var save = AssetsPath.persistentDataPath + "Save/localsave.txt";
        // A complete first install tells how many changes there are, so the loop below can cut it
        // off before each of them in turn.
        var steps = CountSteps(Start);
        for (var at = 1; at <= steps; at++)
        {
            // Each round starts from a disk without an install but with the player's save, which
            // neither the cut-off launch nor the recovery may touch.
            Directory.Delete(AssetsPath.persistentDataPath, recursive: true);
            Utility.FileIO.WriteFile("the player's", save);
            Restart();
            KillAt(at, Start);
            Restart();
            Start();
            Assert.Equal("1.0.3", ServerConfig.LocalResVersion);
            // Staged files left behind would mean that the recovery had not finished its work.
            Assert.False(Directory.Exists(ResPackPath.SandboxRoot + "Staged/Files"));
            Assert.Equal("the player's", File.ReadAllText(save));
        }
    }

    /// <summary>
    /// The damage ranges from an empty line, junk and zero bytes to a path that climbs out of the
    /// folder and the removal of a record.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("x")]
    [InlineData("\0\0\0\0")]
    [InlineData("+ ../../escaped")]
    [InlineData("- Record")]
    public void A_list_of_waiting_files_that_the_disk_has_spoilt_does_not_keep_the_player_out(string line)
    {
        Start();
        Restart();
        // The second line is well formed but names a file that was not staged. The launch has to
        // drop the list and keep the installed version.
        Utility.FileIO.WriteFile($"{line}\n+ ResVersion.txt\n", ResPackPath.SandboxRoot + "Staged/Ready.txt");
        Start();
        Assert.Equal("1.0.3", ServerConfig.LocalResVersion);
        Assert.False(File.Exists(ResPackPath.SandboxRoot + "Staged/Ready.txt"));
    }

    private static void Start()
    {
        // The paths must be set up before the check uses them. Callers look at the disk right
        // after Start, so the install has to finish within the call.
        ResPackPath.Instance.Init();
        ResCopyManager.Instance.CheckNeedCopyStream(() => { });
    }

    private void Restart()
    {
        // Resetting also discards the log level, the DiskSteps hook and the link to the package,
        // so the level and the package are set again afterwards.
        Singletons.Reset();
        Singletons.Get<LogBook>().ConsoleLevel = LogLevel.Error + 1;
        package.Attach();
    }

    internal static int CountSteps(Action run)
    {
        var steps = 0;
        Singletons.Get<DiskSteps>().BeforeChange = () => steps++;
        run();
        // Unhooked so that later launches are not added to the count.
        Singletons.Get<DiskSteps>().BeforeChange = null;
        return steps;
    }

    /// <summary>Ends a run before one of its changes on the disk.</summary>
    internal static void KillAt(int step, Action run)
    {
        var steps = 0;
        Singletons.Get<DiskSteps>().BeforeChange = () =>
        {
            // Not just the one step: once killed, a process cannot write anything more, so
            // clean-up code that tries to change the disk must fail as well.
            if (++steps >= step)
                throw new Killed();
        };
        // The hook stays in place, so a Restart is needed before the next launch. A step beyond
        // the last change would fail here, as nothing would be thrown.
        Assert.Throws<Killed>(run);
    }

    /// <summary>
    /// A type of its own, so that an ordinary disk error cannot pass for the planned kill.
    /// </summary>
    internal sealed class Killed : Exception;
}
