using Components;
using Engine;

namespace App.Tests;

public sealed class SceneObjectTests : AppTest
{
    [Fact]
    public void Objects_show_together_for_a_moment()
    {
        SceneObject[] things = [new("one"), new("two"), new("gone")];
        foreach (var thing in things)
            thing.AddComponent(new SceneObjectHelper { isAwakeActive = false });
        things[2].Destroy();
        Run(1);
        SceneObjectHelper.SetAllActive(true);
        Assert.Equal([true, true], things[..2].Select(thing => thing.ActiveSelf));
        Run(15);
        Assert.Equal([false, false], things[..2].Select(thing => thing.ActiveSelf));
    }

    [Fact]
    public void The_end_of_an_object_is_told()
    {
        var thing = new SceneObject("thing");
        var ended = "";
        thing.AddComponent<GODestroy>().OnDestroyEvent += gone => ended = gone.Name;
        thing.Destroy();
        Run(1);
        Assert.Equal("thing", ended);
    }
}
