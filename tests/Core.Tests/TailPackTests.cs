/*
 * Each test starts from a package whose list names only two resources, with a local server for the
 * remainder. The tests follow a download from its start to the reading of a bundle, the choice
 * between package and writable folder, progress reports, the quick file sum and the refusal of
 * damaged packs. Much of the state sits in static classes and singletons, so the constructor sets
 * it up before each test.
 */
using System.Text;
using Com.Config;
using Com.Res;
using Engine;
using Engine.Tests;
using Game.App;
using Utility;

namespace Core.Tests;

/// <summary>Builds that ship with a part of their resources and fetch the rest while the player plays.</summary>
public sealed class TailPackTests : EngineTest
{
    private readonly PackageFiles package = new();
    private readonly ResourceServer server = new();

    /// <summary>
    /// The order matters: the server's key must be known before anything signed is fetched, and the
    /// package list must be written before the resource paths are initialised from it.
    /// </summary>
    public TailPackTests()
    {
        Singletons.Get<UpdateSignature>().PublicKey = server.PublicKey;
        // No pause between attempts, so a retry does not slow the tests.
        Singletons.Get<UpdateState>().RetryPause = TimeSpan.Zero;
        GameConfig.PackMod = PACK_MOD.FIRST_PACK;
        package.Write(AssetsPath.FIRST_PACK_LIST, "AssetBundles/lua\nConfigRes/Shop.dat");
        ServerConfig.ResInfoString($"false|0|{server.Url}|||32");
        ResCopyManager.Instance.CheckNeedCopyStream(() => { });
        ResPackPath.Instance.Init();
    }

    public override void Dispose()
    {
        base.Dispose();
        package.Dispose();
        server.Dispose();
    }

    [Fact]
    public async Task The_missing_bundles_come_when_the_player_wants_them_and_only_once()
    {
        server.PublishTail("1.0.3", new() { ["p1"] = ["101", "102"], ["p2"] = ["103"] });
        // With the wait flag the download counts as running but holds until WaitDownLoad is set to
        // false; only then can Running be awaited to its end.
        ResUpdateManager.StartUpdateTailPack(server.Url, needWaitToContinueDownload: true);
        Assert.True(ResUpdateManager.IsInTailDownLoading);
        ResUpdateManager.WaitDownLoad = false;
        await Singletons.Get<UpdateState>().Running;
        Assert.Equal("", ResUpdateManager.FailedDes);
        Assert.True(ResUpdateManager.TailPackUpdateComplete);

        string? found = null;
        // Bundle 102 lies inside pack p1 and is asked for by its own name. The callback has to run
        // before the call returns, since found is checked on the next line.
        PackResourceManager.GetAssetBundleFromPack("102", (bytes, _, _) => found = Encoding.UTF8.GetString(bytes!), isStream: false);
        Assert.Equal("bundle 102", found);
        // An unknown bundle still gets its callback, with null bytes and the caller's mark, so a
        // caller is not left waiting.
        PackResourceManager.GetAssetBundleFromPack("999",
            (bytes, mark, _) => found = bytes is null ? $"none {mark}" : "", isStream: false, 1);
        Assert.Equal("none 1", found);

        // Forgets the requests of the first run, so that a request for p1 seen below can only come
        // from the second.
        server.Requests.Clear();
        ResUpdateManager.StartUpdateTailPack(server.Url, needWaitToContinueDownload: false);
        await Singletons.Get<UpdateState>().Running;
        Assert.DoesNotContain(server.Requests, name => name.EndsWith("p1", StringComparison.Ordinal));
    }

    [Fact]
    public void What_the_package_lacks_is_read_from_the_writable_folder()
    {
        // lua is in the list that the constructor wrote; 101 and Skill.dat are not, so their paths
        // lead to the sandbox.
        Assert.StartsWith(ResPackPath.PackageRoot, AssetsPath.GetResPackPath("lua"));
        Assert.StartsWith(ResPackPath.SandboxRoot, AssetsPath.GetResPackPath("101"));
        Assert.StartsWith(ResPackPath.SandboxRoot, AssetsPath.GetDataPackPath("ConfigRes/Skill.dat"));
    }

    [Fact]
    public void New_progress_is_told_once_and_nobody_hears_of_the_next_update()
    {
        var state = Singletons.Get<UpdateState>();
        var heard = new List<(long, long)>();
        ResUpdateManager.ProgressChangedCall2 = (loaded, total) => heard.Add((loaded, total));
        state.NeedUpdate = true;
        state.AllDownLoadSize = 10;
        state.AddLoadedBytes(4);
        state.ReportProgress();
        // The numbers are still 4 of 10, so the second report must stay silent.
        state.ReportProgress();
        Assert.Equal([(4, 10)], heard);
        state.NeedUpdate = false;
        // A report after the update is over drops the callback, so a later update does not call a
        // listener of this one.
        state.ReportProgress();
        Assert.Null(ResUpdateManager.ProgressChangedCall2);
    }

    [Theory]
    [InlineData(0, null)]
    [InlineData(100, 100)]
    [InlineData(101, 200)]
    [InlineData(5000, 200)]
    public void The_quick_sum_of_a_file_looks_at_its_ends(int size, int? looked)
    {
        // Up to 100 bytes the whole file is hashed; beyond that, the first 100 and the last 100.
        // At 101 bytes the two parts overlap, and 99 bytes are hashed twice. An empty file has no
        // sum, but null.
        var path = ResPackPath.SandboxRoot + "file";
        var bytes = Enumerable.Range(0, size).Select(static i => (byte)(i * 7)).ToArray();
        FileIO.WriteBytes(bytes, path);
        byte[] ends = looked == 200 ? [.. bytes[..100], .. bytes[^100..]] : bytes;
        Assert.Equal(looked is null ? null : System.Convert.ToHexStringLower(System.Security.Cryptography.MD5.HashData(ends)),
            ResUpdateManager.GetFileMD5(path));
    }

    [Fact]
    public void A_damaged_pack_is_not_used()
    {
        var source = ResPackPath.SandboxRoot + "source";
        var pack = ResPackPath.SandboxRoot + "pack";
        FileIO.WriteFile("content", source);
        // The second entry climbs out of the target folder. Unpacking must report failure and must
        // not write beside "out".
        PackFile.Write(pack, [("AssetBundles/a", source), ("../escaped", source)]);
        Assert.False(PackResourceManager.StartUnPack(pack, "pack", ResPackPath.SandboxRoot + "out"));
        Assert.False(File.Exists(ResPackPath.SandboxRoot + "escaped"));

        var whole = File.ReadAllBytes(pack);
        // Tries the pack at each shorter length. A failed attempt must not register the name
        // either, or the read of the whole pack below would be refused.
        for (var length = 0; length < whole.Length; length++)
        {
            File.WriteAllBytes(pack, whole[..length]);
            Assert.False(PackResourceManager.ReadPackInfo(pack, "pack", isStream: true));
        }

        File.WriteAllBytes(pack, whole);
        Assert.True(PackResourceManager.ReadPackInfo(pack, "pack", isStream: true));
        // The same pack name is accepted only once.
        Assert.False(PackResourceManager.ReadPackInfo(pack, "pack", isStream: true));
        // The bundle is known by its name without the AssetBundles folder.
        Assert.True(PackResourceManager.IsInStreamPackList("a"));
    }
}
