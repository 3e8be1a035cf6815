using System.Numerics;
using Engine.Models;

namespace Engine.Tests;

public sealed class ModelTests : EngineTest
{
    private readonly string root = Directory.CreateTempSubdirectory("mirel-models").FullName;

    public ModelTests()
    {
        Singletons.Get<ContentFolder>().Root = root;
        Write("Units/_base", """
            node Turning
              node Hand at=.5,1,0
            clip Idle 1 loop
              Turning.at 0:0 .5:0,1,0 1:0
            clip Strike .25
              Turning.rot 0:0 .25:0,90,0
            clip Fall .5 hold
              Turning.at 0:0 .5:0,-1,0
            """);
        Write("Units/Slime", """
            use _base
            pal skin=8844CC
            in Turning
              ball body at=0,.5,0 size=1 col=skin
            """);
    }

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(root, recursive: true);
        GC.SuppressFinalize(this);
    }

    [Fact]
    public void A_model_is_an_object_with_its_joints_by_name()
    {
        var slime = Singletons.Get<Templates>().Make("units/SLIME");
        Assert.Equal(new(0.5f, 1, 0), slime.Find("Turning/Hand")!.Transform.Position);
        Assert.Null(slime.FindDeep("body"));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Joints_follow_the_clip_and_what_game_code_turns_stays_turned()
    {
        var slime = Singletons.Get<Templates>().Make("Units/Slime");
        var hand = slime.FindDeep("Hand")!.Transform;
        slime.Find("Turning")!.Transform.LocalEulerAngles = new(0, 180, 0);
        slime.GetComponent<ClipPlayer>()!.Play("Idle");
        Run(30);
        AssertNear(new(-0.5f, 2, 0), hand.Position);
        Run(30);
        AssertNear(new(-0.5f, 1, 0), hand.Position);
    }

    [Fact]
    public void Clips_end_loop_hold_and_run_backwards()
    {
        var player = Singletons.Get<Templates>().Make("Units/Slime").GetComponent<ClipPlayer>()!;
        Assert.Equal(0.25f, player.Length("Strike"));
        Assert.False(player.Has("Dance"));

        player["Strike"]!.Speed = 2;
        player.Play("Strike");
        Run(7);
        Assert.True(player.IsPlaying("Strike"));
        Run(1);
        Assert.False(player.IsPlaying("Strike"));

        player.Play("Fall");
        Run(60);
        Assert.True(player.IsPlaying("Fall"));
        Assert.Equal(0.5f, player["Fall"]!.Time);

        player["Strike"]!.Speed = -1;
        player.Play("Strike");
        Run(6);
        Assert.Equal(0.15f, player["Strike"]!.Time, 4);
    }

    [Fact]
    public void A_cross_fade_passes_between_two_clips()
    {
        var slime = Singletons.Get<Templates>().Make("Units/Slime");
        var player = slime.GetComponent<ClipPlayer>()!;
        player.Play("Fall");
        Run(30);
        player.CrossFade("Strike", 0.2f);
        Run(6);
        Assert.Equal(-0.5f, slime.Find("Turning")!.Transform.Position.Y, 4);
    }

    [Theory]
    [InlineData("ball body size=1,x", 1, "'x' is not a number")]
    [InlineData("node a\n\nbal body", 3, "'bal' is no shape")]
    [InlineData("node a colour=FFFFFF", 1, "there is no field 'colour'")]
    [InlineData("ball a col=skin", 1, "'skin' is neither RRGGBB")]
    [InlineData("lathe vase points=1,0", 1, "a lathe needs at least 2 points")]
    [InlineData("in Nowhere", 1, "there is no node 'Nowhere'")]
    [InlineData("use Nothing", 1, "there is no recipe 'Nothing'")]
    [InlineData("node a\nuse Faulty", 2, "'Faulty' uses itself")]
    [InlineData("clip Idle 1\n  Nobody.at 0:0", 2, "there is no node 'Nobody'")]
    [InlineData("clip Idle 1\n  root.at 0", 2, "'0' is not TIME:VALUE")]
    public void A_faulty_recipe_gives_a_plain_box_and_one_line_with_its_place(string text, int line, string fault)
    {
        Write("Faulty", text);
        Assert.True(Singletons.Get<Templates>().Make("Faulty").Exists());
        Singletons.Get<Templates>().Make("Faulty");
        Assert.Contains($"Faulty.txt({line}): {fault}", Assert.Single(Errors));
    }

    [Fact]
    public void What_is_kept_for_another_room_takes_its_colours()
    {
        Write("Rooms/green", "pal wall=00FF00");
        Write("Rooms/green/wall", "box a col=wall");
        Write("Rooms/red", "pal wall=FF0000");
        Write("Rooms/red/wall", "box a col=wall");
        Write("Crate", "use room/wall");
        var library = Singletons.Get<ModelLibrary>();
        library.Room = library.Style("Rooms/green");
        var crate = Singletons.Get<Templates>().Make("Crate");
        uint Colour() => crate.GetComponent<Figure>()!.Model.Recipe.Root.Find("a")!.Paint.Colour;
        Assert.Equal(0x00FF00u, Colour());

        crate.SetActive(false);
        library.Room = library.Style("Rooms/red");
        crate.SetActive(true);
        Assert.Equal(0xFF0000u, Colour());
    }

    [Fact]
    public void Components_get_their_fields_before_they_wake()
    {
        Write("Bomb", """
            node Core at=0,2,0
              +Fuse Seconds=1.5 Target=Tip Ends=Tip,Core Colour=red Missing=1
              +Nonsense
              node Tip
            """);
        var fuse = Singletons.Get<Templates>().Make("Bomb").FindDeep("Core")!.GetComponent<Fuse>()!;
        Assert.Equal("1.5 s to Tip by Tip, Core", fuse.Woke);
        Assert.Equal(3, Errors.Count);
        Assert.All(Errors, e => Assert.Contains("Bomb.txt(", e));
    }

    private void Write(string path, string text)
    {
        var file = Path.Combine(root, "models", path + ".txt");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    private static void AssertNear(Vector3 wanted, Vector3 given) => Assert.True(Vector3.Distance(wanted, given) < 0.001f, $"{given} is not {wanted}");
}

internal sealed class Fuse : Component
{
    public string Woke { get; private set; } = "";

    public float Seconds { get; set; }

    public SceneObject? Target { get; set; }

    public List<Transform> Ends { get; set; } = [];

    public int Colour { get; set; }

    protected override void Awake() => Woke = $"{Seconds} s to {Target?.Name} by {string.Join(", ", Ends.Select(e => e.SceneObject.Name))}";
}
