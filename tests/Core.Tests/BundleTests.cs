using System.IO.Compression;
using System.Numerics;
using Com.Define;
using Com.Main;
using Com.Res;
using Engine;
using Engine.Tests;
using Engine.Ui;
using Game.App;

namespace Core.Tests;

public sealed class BundleTests : EngineTest
{
    private static readonly byte[] silence =
        [.. "RIFF\0\0\0\0WAVEfmt \x10\0\0\0"u8, 1, 0, 1, 0, 64, 31, 0, 0, 128, 62, 0, 0, 2, 0, 16, 0, .. "data\x04\0\0\0\0\0\0\0"u8];

    private readonly PackageFiles package = new();
    private readonly ResManager manager;
    private readonly List<string> told = [];

    public BundleTests()
    {
        Write("a", "asset a");
        Write("b", "asset b");
        Write("c", "asset c");
        manager = new SceneObject("Main").AddComponent<ResManager>();
        manager.GetAllDependencies = id => id == "a" ? ["b", "c"] : [];
    }

    public override void Dispose()
    {
        base.Dispose();
        package.Dispose();
    }

    [Fact]
    public void A_bundle_comes_once_with_all_it_needs()
    {
        manager.StartLoad("a", Tell, 1, typeof(string));
        var second = manager.StartLoad("a", Tell, 2);
        var third = 0;
        third = manager.StartLoad("a", (_, _) => manager.StopLoad("a", third));
        manager.StartLoad("a", Tell, 3);
        manager.StopLoad("a", second);
        Run(2);
        Assert.Equal(["1 asset a", "3 asset a"], told);
        Assert.NotNull(manager.GetResPackInfo("c"));
        Assert.Equal(ResManager.None, manager.StartLoad("a", Tell, 4));
        Assert.Equal("4 asset a", told[^1]);
    }

    [Fact]
    public void The_start_waits_for_its_bundles_and_others_come_when_they_are_due()
    {
        ReadTable("ResCache", "INT\tINT\tINT\nID\tCacheType\tResID\n-\t-\t-\n1\t0\t11\n2\t0\t12\n3\t1\t13\n4\t3\t14\n");
        Com.Config.ServerConfig.SetGameConfig("IsResSync=0");
        AppFacade.getInstance().AddManager(ManagerConst.Resource, manager);
        var cache = manager.SceneObject.AddComponent<ResCacheManager>();
        cache.StartCache(() => told.Add("started"));
        Assert.Empty(told);
        Run(10);
        Assert.Equal(["started"], told);
        Assert.Equal(["11", "12"], manager.GetResList().Keys.Order());
        cache.CacheResBack(3);
        cache.CacheResBack(1); // its time is over
        Assert.Equal(["11", "12", "14"], manager.GetResList().Keys.Order());
    }

    [Fact]
    public void A_bundle_that_was_loaded_ahead_gives_whatever_is_wanted_of_it_later()
    {
        Write("v", "New.xml", "<view size='30,40'/>"u8);
        Write("s", "New.wav", silence);
        manager.StartLoad("v", null);
        manager.StartLoad("s", null, resourceType: typeof(byte[]));
        manager.StartLoad("s", null);
        Run(2);
        SceneObject? made = null;
        manager.StartLoad("v", (info, _) => made = manager.CreateInstantiateObj(info), resourceType: typeof(SceneObject));
        manager.StartLoad("s", (info, _) => Assert.IsType<SoundClip>(info.Obj), resourceType: typeof(SoundClip));
        Assert.NotNull(made);
        manager.DeleteObject("s");
        Assert.Null(manager.GetResPackInfo("s"));
    }

    [Fact]
    public void A_bundle_that_cannot_be_read_answers_without_an_object()
    {
        File.WriteAllText(ResPackPath.PackageRoot + AssetsPath.ASSET_BUNDLES + "bad", "no archive");
        manager.StartLoad("bad", Tell, 1, typeof(string));
        Write("tune", "tune.ogg", "OggS and nothing more"u8);
        manager.StartLoad("tune", Tell, 5, typeof(SoundClip));
        Write("scene", "Valley.scene", "<view/>"u8);
        manager.StartLoad("scene", Tell, 4);
        manager.StartLoad("missing", Tell, 2, typeof(string));
        manager.StartLoadNewPath<string>("Assets/unknown.txt", Tell, 3);
        Run(2);
        Assert.Equal(["1 ", "2 ", "3 ", "4 ", "5 "], told.Order());
        Assert.Equal((true, false), (manager.IsStreamedSceneAssetBundle("scene"), manager.IsStreamedSceneAssetBundle("bad")));
    }

    [Fact]
    public void A_bundle_can_be_fetched_packed_from_where_its_file_lies()
    {
        foreach (var id in (string[])["a", "b"])
        {
            var file = ResPackPath.PackageRoot + AssetsPath.ASSET_BUNDLES + id;
            var bytes = File.ReadAllBytes(file);
            File.WriteAllBytes(file, [0x4E, .. BitConverter.GetBytes(bytes.Length + 9), .. BitConverter.GetBytes(bytes.Length), .. bytes]);
        }

        Write("bad", "unpacked");
        foreach (var id in (string[])["a", "bad"])
            manager.StartLoad(id, Tell, 1, typeof(string));
        foreach (var id in (string[])["a", "b", "bad"])
            manager.GetResPackInfo(id)!.LoadAssetBundle();
        Run(6);
        Assert.Equal(["1 ", "1 asset a"], told.Order());
        Assert.Equal("asset b", manager.GetLoaded("b"));
    }

    [Fact]
    public void What_another_bundle_still_needs_stays()
    {
        Write("a", "a.wav", silence);
        manager.StartLoad("b", null);
        manager.StartLoad("a", null, resourceType: typeof(SoundClip));
        Run(2);
        manager.DeleteObject("b");
        Assert.NotNull(manager.GetLoadedObj("b"));
        manager.DeleteObject("a");
        Assert.Null(manager.GetResPackInfo("a"));
        Assert.Null(manager.GetResPackInfo("c"));
        Assert.NotNull(manager.GetResPackInfo("b"));
    }

    [Fact]
    public void An_update_can_bring_a_view()
    {
        Write("v", "UIPanel/New.xml", "<view size='30,40'><node name='Inner'/></view>"u8);
        SceneObject? first = null, second = null;
        manager.StartLoad("v",
            (info, _) => (first, second) = (manager.CreateInstantiateObj(info), manager.CreateInstantiateObj(info)),
            resourceType: typeof(SceneObject));
        Run(2);
        Assert.NotNull(second!.Find("Inner"));
        Assert.Same(first, manager.GetInstantiateObj(first!.InstanceID));
        Assert.True(manager.DelInstantiateObj(first.InstanceID));
        Assert.False(manager.DelInstantiateObj(first.InstanceID));
        Run(1);
        Assert.False(first.Exists());
        Assert.True(second.Exists());
    }

    [Fact]
    public void A_sound_on_the_list_comes_from_its_bundle()
    {
        AppFacade.getInstance().AddManager(ManagerConst.Resource, manager);
        var id = ResManager.GetResIDByAssetsPath<SoundClip>("Sound/New");
        Write(id, "new.wav", silence);
        package.Write(AssetsPath.ASSET_CONFIG, $$"""{"{{id}}":"{{AssetsPath.GetPackPath<SoundClip>("Sound/New")}}"}""");
        AssetsConfig.Instance.Load();
        var heard = "";
        Game.Services.ResourceManager.LoadSound("Sound/New", (clip, bundle) => heard = $"{clip?.Name} {bundle}");
        Run(2);
        Assert.Equal($"new.wav {id}", heard);
        Game.Services.ResourceManager.Release(id);
        Assert.Null(manager.GetResPackInfo(id));
    }

    [Fact]
    public void Music_that_comes_late_does_not_replace_what_was_asked_for_since()
    {
        ReadTable("Sound_sound",
            "INT\tSTRING\tBOOL\tFLOAT\nID\tPath\tLoop\tVolumn\n-\t-\t-\t-\n1010001\tlogin\t1\t1\n1010002\thome\t1\t1\n");
        AppFacade.getInstance().AddManager(ManagerConst.Resource, manager);
        foreach (var name in (string[])["login", "home"])
        {
            var id = ResManager.GetResIDByAssetsPath<SoundClip>($"Sound/{name}");
            Write(id, $"{name}.wav", silence);
            AssetsConfig.Instance.AssetsList[id] = name;
        }

        var sounds = manager.SceneObject.AddComponent<Game.Services.SoundManager>();
        sounds.PlayBackgroundMusic(Game.Services.BackgroundMusicType.eAccount);
        sounds.PlayBackgroundMusic(Game.Services.BackgroundMusicType.eMain);
        Run(3);
        Assert.Equal("home.wav", sounds.SceneObject.Find("Music")!.GetComponent<AudioSource>()!.Clip?.Name);
    }

    [Fact]
    public void An_update_can_bring_a_picture()
    {
        Write("p", "new.png",
            Convert.FromBase64String(
                "iVBORw0KGgoAAAANSUhEUgAAAAMAAAACCAIAAAASFvFNAAAAEElEQVR4nGP438AAQQxwFgBf0gj7joAKVQAAAABJRU5ErkJggg=="));
        Write("q", "new.png", "no picture"u8);
        var sizes = new List<Vector2?>();
        foreach (var id in (string[])["p", "q"])
            manager.StartLoad(id, (info, _) => sizes.Add((info.Obj as Sprite)?.Size), resourceType: typeof(Sprite));
        Run(2);
        Assert.Equal([null, new Vector2(3, 2)], sizes.OrderBy(size => size?.X));
    }

    private void Tell(ResPackInfo info, object? mark) => told.Add($"{mark} {info.Obj}");

    /// <summary>Gives the game a single table.</summary>
    private void ReadTable(string name, string lines)
    {
        var tables = Directory.CreateDirectory(Path.Combine(Folder, "tables")).FullName;
        File.WriteAllText(Path.Combine(tables, "TableConfig.txt"), $"STRING\tBOOL\nType\tCombine\nname\tread\n{name}\t1\n");
        File.WriteAllText(Path.Combine(tables, $"{name}.txt"), lines);
        ClientLogic.LogicClientConfig.Instance.Init(tables);
    }

    private static void Write(string id, string text) => Write(id, "asset.txt", System.Text.Encoding.UTF8.GetBytes(text));

    private static void Write(string id, string name, ReadOnlySpan<byte> bytes)
    {
        using var archive = new ZipArchive(File.Create(ResPackPath.PackageRoot + AssetsPath.ASSET_BUNDLES + id), ZipArchiveMode.Create);
        using var entry = archive.CreateEntry(name).Open();
        entry.Write(bytes);
    }
}
