/*
 * Follows resources from the request to their removal, through the loaders, request queues and
 * script functions that sit on top of ResourceManager. Each test writes small bundles into a
 * PackageFiles folder, asks for them by number and moves time on by calling Tick, as nothing waits
 * for a real clock. The class is itself the listener: its two callbacks add a line to told, so the
 * order of the answers can be compared as text. Loading and ageing are driven apart, by
 * ResourceManager.Tick and EngineObjectManager.Tick.
 */
using System.IO.Compression;
using Com.Res;
using Engine;
using Engine.Tests;
using Engine.Ui;
using Game.App;
using LuaInterfaces;

namespace Core.Tests;

/// <summary>Resources by their number: what is loaded when, and how long it stays.</summary>
public sealed class ResourceTests : EngineTest, IResourceLoadEvent, ISceneObjectRequester
{
    private static readonly byte[] picture =
        Convert.FromBase64String("iVBORw0KGgoAAAANSUhEUgAAAAMAAAACCAIAAAASFvFNAAAAEElEQVR4nGP438AAQQxwFgBf0gj7joAKVQAAAABJRU5ErkJggg==");

    private readonly PackageFiles package = new();
    private readonly List<string> told = [];

    private static ResourceManager Manager => ResourceManager.Instance;

    public override void Dispose()
    {
        // The base class winds up first, so the folder stays as long as that may need it.
        base.Dispose();
        package.Dispose();
    }

    [Fact]
    public void The_urgent_come_first_behind_all_they_need_and_what_others_need_stays()
    {
        // 1 needs 2 and 3, and 4 needs 2 as well.
        Needs("""{"1":["2","3"],"4":["2"]}""");
        foreach (var id in (int[])[1, 2, 3, 4, 5, 6])
            Write(id, ("text.txt", "text"u8.ToArray()));
        Manager.SetOnceLoadAmount(1);
        // Only the request that brings in a new resource returns 1. Number 0 returns 0 and is
        // answered with nothing, and the second request for 1 joins the first.
        Assert.Equal((0, 1, 0),
            (Manager.StartLoad(0, 7, this), Manager.StartLoad(1, 1, this, priority: 5), Manager.StartLoad(1, 2, this, priority: 5)));
        Manager.StartLoad(5, 0, this);
        Manager.StartLoad(6, 0, this, priority: 6);
        Tick(12);
        // With one load at a time, 6 with priority 6 comes before 1 with priority 5, and 5 without
        // priority comes last. 2 and 3 are loaded for 1 but not told of, since nobody asked for
        // them.
        Assert.Equal(["0/7 ", "6/0 text", "1/1 text", "1/2 text", "5/0 text"], told);
        Manager.StartLoad(1, 3, this);
        // What is already loaded is answered within StartLoad, without a tick.
        Assert.Equal("1/3 text", told[^1]);

        Manager.StartLoad(4, 0, null);
        Tick(3);
        Manager.Unload(2); // nobody has asked for it by itself
        Manager.Unload(1);
        // Unloading 1 takes 3 along, but 2 stays because 4 needs it; it goes with 4 below.
        Assert.Equal([2, 4, 5, 6], Manager.Collection.Keys.Order());
        Manager.Unload(4);
        Assert.Equal([5, 6], Manager.Collection.Keys.Order());
    }

    [Fact]
    public void An_urgent_resource_does_not_keep_out_what_it_waits_for()
    {
        Needs("""{"1":["2"]}""");
        foreach (var id in (int[])[1, 2, 3])
            Write(id, ("text.txt", "text"u8.ToArray()));
        Manager.SetOnceLoadAmount(1);
        Manager.StartLoad(3, 0, this);
        Manager.StartLoad(2, 0, this);
        Manager.StartLoad(1, 0, this, priority: 5);
        // There is one place for loading, and 1 is the most urgent but has to wait for 2. If it
        // held the place while waiting, 2 could never load. So 3 and 2 go in the order asked, and
        // 1 follows.
        Tick(5);
        Assert.Equal(["3/0 text", "2/0 text", "1/0 text"], told);
    }

    [Fact]
    public void Requests_for_pictures_of_one_atlas_share_it_until_the_last_is_given_back()
    {
        // Each line holds a picture number, the number of its atlas and a name. "star" is listed
        // but missing from the atlas, and 77 is not listed at all.
        Write(9, ("atlas.txt", "first"u8.ToArray()), ("sun.png", picture), ("moon.png", picture));
        package.Write(AssetsPath.CONFIG_RES + AssetsPath.SPRITE_MANIFEST, "100|9|sun\n101|9|moon\n102|9|star");
        ManifestConfig.Instance.LoadManifest();
        var requests = new List<int>();
        foreach (var id in (int[])[100, 101, 102, 77])
            requests.Add(SpritRequestManager.Instance.GetRequest(id,
                (resource, found, mark) => told.Add($"{mark}:{resource} {(found as Sprite)?.Name}"), id));
        var withdrawn = SpritRequestManager.Instance.GetRequest(100, (_, _, _) => told.Add("withdrawn"));
        SpritRequestManager.Instance.ReturnRequest(ref withdrawn);
        Tick(3);
        // An unlisted number is taken as the number of the resource itself, hence "77:77 " with no
        // picture. Failed requests are answered as well.
        Assert.Equal(["100:9 sun.png", "101:9 moon.png", "102:9 ", "77:77 "], told);
        // Returning a request sets it to 0 and silences its callback. The pictures of the atlas
        // count as one use together.
        Assert.Equal((0, 1), (withdrawn, Manager.GetInstance(9)!.UseCount));

        requests.ForEach(SpritRequestManager.Instance.ReturnRequest);
        EngineObjectManager.Instance.Tick(4);
        // Without a user the atlas still stays for a while, and 4 is too short for it to go;
        // ClearAllUnUsedAssets does not wait.
        Assert.NotNull(Manager.GetLoadedObject(9));
        Manager.ClearAllUnUsedAssets();
        Assert.Empty(Manager.Collection);
    }

    [Fact]
    public void What_is_held_or_static_outlives_a_clearing()
    {
        foreach (var id in (int[])[1, 2, 3])
            Write(id, ("text.txt", "text"u8.ToArray()));
        ResourceRequestManager.Instance.GetRequest(1, (_, found, _) => told.Add($"{found}"));
        Manager.StartLoad(2, 0, null);
        Manager.StartLoad(3, 0, null);
        Manager.SetResStatic(this, 2, true);
        Manager.ClearAllUnUsedAssets(); // nothing is loading yet: the waiting ones go
        Tick(3);
        // Asked for anew, so that the second clearing finds 3 loaded and unused. 2 is just as
        // unused then and stays only because it is marked static.
        Manager.StartLoad(3, 0, null);
        Tick(3);
        Manager.ClearAllUnUsedAssets(null, () => told.Add("cleared"));
        Assert.DoesNotContain(3, Manager.Collection.Keys);
        Assert.Contains(2, Manager.Collection.Keys);
        // The callback has run by the time ClearAllUnUsedAssets returns, as there is no tick in
        // between.
        Assert.Equal("cleared", told[^1]);
    }

    [Fact]
    public void Who_turns_to_another_resource_no_longer_hears_of_the_first()
    {
        foreach (var id in (int[])[1, 2])
            Write(id, ("text.txt", "text"u8.ToArray()));
        var other = AssetsLoadManager.Instance.CreatSingleLoader();
        var answer = new ResourceRequestTempData((id, mark) => told.Add($"{mark} {id}"));
        var first = AssetsLoadManager.Instance.CreatSingleLoader();
        // Both loaders wait for 1. The callback of the first one turns the other to 2 while 1 is
        // being announced, so the other must not be told of 1 any more.
        first.Load(1, 0, "first", new ResourceRequestTempData((id, _) => other.Load(2, 0, "then", answer)));
        other.Load(1, 0, "never", answer);
        Tick(6);
        Assert.Equal(["then 2"], told);
    }

    [Fact]
    public void Objects_are_made_in_their_turn_and_hold_what_they_are_made_of()
    {
        Write(1, ("View.xml", "<view size='30,40'><node name='Inner'/></view>"u8.ToArray()));
        Write(2, ("text.txt", "text"u8.ToArray()));
        var queue = SceneObjectRequestManager.Instance;
        queue.StartCreatSceneObject(1, 1, this);
        queue.StartCreatSceneObject(8, 2, this); // there is none
        queue.StartCreatSceneObject(2, 0, this); // it makes no objects
        queue.StartCreatSceneObject(1, 3, this);
        var stopped = queue.StartCreatSceneObject(1, 9, this);
        queue.StopCreat(ref stopped);
        // The queue asks for resources and the manager loads them, so both have to move on in
        // turn.
        for (var i = 0; i < 8; i++)
        {
            queue.Tick(0.1f);
            Tick(1);
        }

        // The expected order is that of a falling second argument: 3, 2, 1, 0. The stopped request
        // had 9 and gets no answer.
        Assert.Equal(["1 View", "8 none", "1 View", "2 none"], told);
        // Each of the two objects made from 1 holds it once. The text made no object, so nothing
        // holds it.
        Assert.Equal((2, 0), (Manager.GetInstance(1)!.UseCount, Manager.GetInstance(2)!.UseCount));
    }

    [Fact]
    public void A_build_without_all_resources_refuses_what_it_lacks()
    {
        GameConfig.PackMod = PACK_MOD.FIRST_PACK;
        Com.Config.ServerConfig.ResInfoString("false|0||||32");
        Com.Config.ServerConfig.SetGameConfig("LOSE_RESOURCE_MAX_NUM=2");
        for (var id = 1; id <= 4; id++)
            Manager.StartLoad(id, 0, this);
        Tick(5);
        // With the limit set to 2, two missing resources fail and the rest stay waiting. The
        // listeners hear nothing in either case.
        Assert.Equal([ResourceInstance.STATE.LOADFAIL, ResourceInstance.STATE.LOADFAIL,
            ResourceInstance.STATE.WAIT_LOADING, ResourceInstance.STATE.WAIT_LOADING],
            Manager.Collection.Values.Select(static instance => instance.State));
        Assert.True(Manager.WaitLoadResource);
        Assert.Empty(told);

        // The rest comes: nobody who waits for it is forgotten.
        for (var id = 1; id <= 4; id++)
            Write(ResPackPath.SandboxRoot, id, ("text.txt", "text"u8.ToArray()));
        // The files now lie in the sandbox and not in the package. LoadMissing takes up the failed
        // and the waiting ones alike; their order does not matter here, so the answers are sorted.
        Manager.LoadMissing();
        Tick(3);
        Assert.Equal(["1/0 text", "2/0 text", "3/0 text", "4/0 text"], told.Order());
    }

    [Fact]
    public void Scripts_get_pictures_and_give_them_back()
    {
        Write(9, ("atlas.txt", "first"u8.ToArray()), ("sun.png", picture), ("moon.png", picture));
        Write(5, ("gray.mat", "Gray"u8.ToArray()));
        package.Write(AssetsPath.CONFIG_RES + AssetsPath.SPRITE_MANIFEST, "100|9|sun");
        ManifestConfig.Instance.LoadManifest();
        var image = new SceneObject("image", new RectTransform()).AddComponent<Image>();
        var other = new SceneObject("other", new RectTransform()).AddComponent<Image>();
        var asked = ResourceInterface.LinkSprite(100, image);
        ResourceInterface.LinkSprite(77, other, ResourceInterface.GetDefaultSprite());
        ResourceInterface.LinkMaterial(5, image);
        Tick(3);
        // 77 has no picture, so the other image keeps the default that was passed along. Linking
        // the material "Gray" shows in PaintMode.
        Assert.Equal(("sun.png", PaintMode.Gray, ResourceInterface.GetDefaultSprite()), (image.Sprite?.Name, image.PaintMode, other.Sprite));

        ResourceInterface.RecycleSprit(asked);
        Assert.Equal(0, Manager.GetInstance(9)!.UseCount);
        Tick(3);
        // Two ticks of 5 without a user are enough for the atlas to be dropped.
        for (var i = 0; i < 2; i++)
            EngineObjectManager.Instance.Tick(5);
        Assert.Null(Manager.GetInstance(9));
    }

    [Fact]
    public void A_resource_is_read_where_its_loader_says()
    {
        Action<ResourceInstance>[] sources = [static resource =>
            resource.SetLoadFromStreamAssets(), static resource => resource.SetLoadFromSandBox(),
            static resource => resource.SetLoadFromStreamPack(),
            static resource => resource.SetLoadFromResourcePack(), static resource => resource.SetLoadFromServer()];
        foreach (var (i, from) in sources.Index())
        {
            Write(i + 1, ("text.txt", "packaged"u8.ToArray()));
            Manager.StartLoad(i + 1, 0, this);
            // The source is set after StartLoad but before the first tick, while nothing has been
            // read yet. Numbers start at 1, because 0 stands for no resource.
            from(Manager.GetInstance(i + 1)!);
        }

        var persistentPath = ResPackPath.Instance.GetPersistentResPath("2");
        Directory.CreateDirectory(Path.GetDirectoryName(persistentPath)!);
        // Moved rather than copied, so that 2 can only have come from the sandbox path.
        File.Move(ResPackPath.PackageRoot + AssetsPath.ASSET_BUNDLES + 2, persistentPath);
        Tick(3);
        Assert.Equal(["1/0 packaged", "2/0 packaged", "3/0 ", "4/0 ", "5/0 "], told);
        // Hands over the bundle as a finished download would; until then 5 has no content.
        Manager.GetInstance(5)!.LoadAssetsBundleFromServerCallBack(AssetBundle.Open(persistentPath));
        Assert.Equal("packaged", Manager.GetLoadedObject(5));

        var steps = Manager.GetInstance(4)!.LoadAssetAtPathAsync("nothing.txt");
        Assert.True(steps.MoveNext());
        // The first step leaves the resource unfinished. It counts as loaded only when the steps
        // have run out, even though the file asked for does not exist.
        Assert.Null(Manager.GetLoadedInstance(4));
        Assert.False(steps.MoveNext());
        Assert.NotNull(Manager.GetLoadedInstance(4));
    }

    [Fact]
    public void What_was_claimed_once_stays_for_half_a_minute()
    {
        Write(9, ("text.txt", "text"u8.ToArray()));
        Manager.StartLoad(9, 0, null);
        Tick(3);
        var claim = EngineObjectManager.Instance.GetEngineObject(9, out object? _);
        EngineObjectManager.Instance.ReturnEngineObject(ref claim);
        // 29 and 1 make exactly 30, the age at which a resource that was claimed and given back is
        // dropped.
        EngineObjectManager.Instance.Tick(29);
        Assert.NotNull(Manager.GetInstance(9));
        EngineObjectManager.Instance.Tick(1);
        Assert.Null(Manager.GetInstance(9));
    }

    [Fact]
    public void What_is_claimed_most_often_is_kept_without_a_claim()
    {
        var keeper = new EngineObjectCreator();
        for (var id = 1; id <= 22; id++)
        {
            Write(id, ("text.txt", "text"u8.ToArray()));
            Manager.StartLoad(id, 0, null);
        }

        Tick(3);
        for (var id = 1; id <= 22; id++)
        {
            // Only 21 is claimed twice; the others are claimed once.
            for (var times = id == 21 ? 2 : 1; times > 0; times--)
            {
                var claim = keeper.GetEngineObject(id, out object? _);
                keeper.ReturnEngineObject(ref claim);
            }

            keeper.AddToCached(keeper.Collection[id]);
        }

        // The first had to make room; the last had no better claim than the others.
        Assert.Equal([.. Enumerable.Range(2, 20)], keeper.CachedList.Select(static held => held.Resource.ResID));
        for (var i = 0; i < 4; i++)
            keeper.Tick(10);
        // 40 in all is past the 30 that an unclaimed resource is kept, so 1 and 22 are gone and
        // the cached ones remain until ClearNoUse.
        Assert.Equal(20, keeper.Collection.Count);
        keeper.ClearNoUse();
        Assert.Empty(Manager.Collection);
    }

    /// <summary>
    /// An answer without content ends in a space, as in "0/7 ".
    /// </summary>
    void IResourceLoadEvent.OnResourceLoaded(int type, object? resource, int resID, object? par) => told.Add($"{resID}/{type} {resource}");

    void ISceneObjectRequester.OnGetSceneObject(SceneObject? go, int id) => told.Add($"{id} {(go is null ? "none" : "View")}");

    private static void Tick(int times)
    {
        for (var i = 0; i < times; i++)
            Manager.Tick(0.1f);
    }

    private void Needs(string manifest)
    {
        package.Write(AssetsPath.ASSET_BUNDLES + "AssetBundles", manifest);
        // The manifest has to be read again, as it has only now been written.
        ManifestConfig.Instance.LoadManifest();
    }

    private static void Write(int id, params (string Name, byte[] Bytes)[] files) => Write(ResPackPath.PackageRoot, id, files);

    private static void Write(string root, int id, params (string Name, byte[] Bytes)[] files)
    {
        Directory.CreateDirectory(root + AssetsPath.ASSET_BUNDLES);
        // A bundle is a zip archive named after its number. Each entry is closed before the next
        // is made, because an archive being created allows only one open entry at a time.
        using var archive = new ZipArchive(File.Create(root + AssetsPath.ASSET_BUNDLES + id), ZipArchiveMode.Create);
        foreach (var (name, bytes) in files)
            using (var entry = archive.CreateEntry(name).Open())
                entry.Write(bytes);
    }
}
