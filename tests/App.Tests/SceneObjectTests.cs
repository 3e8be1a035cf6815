/*
 * Checks two components that follow a scene object: SceneObjectHelper, which shows objects for a
 * moment, and GODestroy, which tells of their end. Frames are run by hand, since both effects need
 * them.
 */
using Components;
using Engine;

namespace App.Tests;

public sealed class SceneObjectTests : AppTest
{
    [Fact]
    public void Objects_show_together_for_a_moment()
    {
        SceneObject[] sceneObjects = [new("one"), new("two"), new("gone")];
        foreach (var sceneObject in sceneObjects)
            sceneObject.AddComponent(new SceneObjectHelper { isAwakeActive = false });
        // The destroyed object had a helper too, and showing them all must cope with that.
        sceneObjects[2].Destroy();
        Run(1);
        SceneObjectHelper.SetAllActive(true);
        Assert.Equal([true, true], sceneObjects[..2].Select(sceneObject => sceneObject.ActiveSelf));
        // Nobody hides the objects here; within 15 frames they do so themselves.
        Run(15);
        Assert.Equal([false, false], sceneObjects[..2].Select(sceneObject => sceneObject.ActiveSelf));
    }

    [Fact]
    public void The_end_of_an_object_is_told()
    {
        var sceneObject = new SceneObject("thing");
        var ended = "";
        // The listener receives the object and can still read its name.
        sceneObject.AddComponent<GODestroy>().OnDestroyEvent += gone => ended = gone.Name;
        sceneObject.Destroy();
        Run(1);
        Assert.Equal("thing", ended);
    }
}
