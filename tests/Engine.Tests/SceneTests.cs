using System.Numerics;

namespace Engine.Tests;

public sealed class SceneTests : EngineTest
{
    [Fact]
    public void A_component_lives_through_its_callbacks_in_order()
    {
        var sceneObject = new SceneObject("thing");
        var recorder = sceneObject.AddComponent<Recorder>();
        Run(1);
        sceneObject.SetActive(false);
        Run(1);
        sceneObject.SetActive(true);
        sceneObject.Destroy();
        Assert.True(sceneObject.Exists());
        Run(1);

        Assert.Equal("Awake OnEnable Start Fixed Update Late OnDisable OnEnable Fixed Update Late OnDisable OnDestroy",
            string.Join(' ', recorder.Calls));
        Assert.False(sceneObject.Exists());
        Assert.False(recorder.Exists());
        Assert.Equal(0, Singletons.Get<Scene>().Count);
    }

    [Fact]
    public void A_fault_in_one_component_leaves_the_others_running()
    {
        var sceneObject = new SceneObject("thing");
        sceneObject.AddComponent<Faulty>();
        var recorder = sceneObject.AddComponent<Recorder>();
        Run(2);

        Assert.Equal(2, recorder.Calls.Count(c => c == "Update"));
        Assert.Equal(2, Errors.Count);
    }

    [Fact]
    public void Time_stands_still_in_a_pause_but_frames_go_on()
    {
        var recorder = new SceneObject("thing").AddComponent<Recorder>();
        GameTime.Scale = 0;
        Run(1);
        Assert.Equal("Awake OnEnable Start Update Late", string.Join(' ', recorder.Calls));
        Assert.Equal(0, GameTime.Delta);
    }

    [Fact]
    public void Reparenting_keeps_the_place_in_the_world_or_the_place_in_the_parent()
    {
        var parent = new SceneObject("parent");
        parent.Transform.LocalPosition = new(1, 2, 3);
        parent.Transform.LocalEulerAngles = new(0, 90, 0);
        parent.Transform.LocalScale = new(2, 2, 2);
        var kept = new SceneObject("kept");
        kept.Transform.LocalPosition = new(5, 0, 0);
        kept.Transform.SetParent(parent.Transform);
        var moved = new SceneObject("moved");
        moved.Transform.LocalPosition = new(0, 0, 1);
        moved.Transform.SetParent(parent.Transform, keepWorldPlace: false);

        Near(new(5, 0, 0), kept.Transform.Position);
        Near(new(3, 2, 3), moved.Transform.Position);
        parent.Transform.LocalPosition += Vector3.UnitX;
        Near(new(6, 0, 0), kept.Transform.Position);
        Assert.Same(moved, Singletons.Get<Scene>().Find("parent/moved"));
    }

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(10, 200, 30)]
    [InlineData(300, 45, 270)]
    [InlineData(90, 30, 0)]
    public void Angles_survive_the_way_through_a_rotation(float x, float y, float z) =>
        Near(new(x, y, z), Angles.ToEuler(Angles.ToRotation(new(x, y, z))), 0.1f);

    [Fact]
    public void Components_come_by_name_and_a_wrong_name_is_said_once()
    {
        Engine.Tests.Catalogue.Register();
        var sceneObject = new SceneObject("thing");
        Assert.IsType<Recorder>(sceneObject.AddComponent("Recorder"));
        Assert.Null(sceneObject.AddComponent("Nobody"));
        Assert.Null(sceneObject.AddComponent("Nobody"));
        Assert.Single(Errors);
    }

    private static void Near(Vector3 expected, Vector3 actual, float by = 1e-3f) =>
        Assert.True(Vector3.Distance(expected, actual) < by, $"expected {expected}, got {actual}");
}

internal sealed class Recorder : Component, IFixedUpdate, IUpdate, ILateUpdate
{
    public List<string> Calls { get; } = [];

    public void FixedUpdate() => Calls.Add("Fixed");

    public void Update() => Calls.Add("Update");

    public void LateUpdate() => Calls.Add("Late");

    protected override void Awake() => Calls.Add("Awake");

    protected override void OnEnable() => Calls.Add("OnEnable");

    protected override void Start() => Calls.Add("Start");

    protected override void OnDisable() => Calls.Add("OnDisable");

    protected override void OnDestroy() => Calls.Add("OnDestroy");
}

internal sealed class Faulty : Component, IUpdate
{
    public void Update() => throw new InvalidOperationException("broken");
}
