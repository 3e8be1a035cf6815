/*
 * Covers what Instance returns over the life of three kinds of singleton: a plain object, a
 * component that may already be placed in the scene, and a pool component that is told of its
 * creation. Destroying a scene object is followed by Run(1), so that the removal has taken effect
 * before Instance is asked again.
 */
using Engine;
using Engine.Tests;

namespace Core.Tests;

public sealed class SingletonFormTests : EngineTest
{
    [Fact]
    public void A_service_that_was_let_go_is_made_anew()
    {
        var first = Plain.Instance;
        Assert.Same(first, Plain.Instance);
        first.Destroy();
        Assert.NotSame(first, Plain.Instance);
    }

    [Fact]
    public void A_component_in_the_scene_is_taken()
    {
        var placed = new SceneObject("placed").AddComponent<Placed>();
        Assert.Same(placed, Placed.Instance);
        Assert.Equal("placed", Placed.Instance.SceneObject.Name);
    }

    [Fact]
    public void A_destroyed_service_does_not_come_back_while_the_game_ends()
    {
        Placed.Instance.SceneObject.Destroy();
        Run(1);
        // Asking must give null and must not put a new object into the scene, hence the count of
        // 0.
        Assert.Null(Placed.Instance);
        Assert.Equal(0, Singletons.Get<Scene>().Count);
    }

    [Fact]
    public void A_template_pool_is_made_again_and_told()
    {
        Again.Instance.SceneObject.Destroy();
        Run(1);
        // The counter belongs to the instance, so 1 means that the new component was told exactly
        // once.
        Assert.Equal(1, Again.Instance.Created);
        Assert.Equal("Again", Again.Instance.trans.SceneObject.Name);
    }

    private sealed class Plain : Common.Singleton<Plain>;

    public sealed class Placed : Common.SingletonComponent<Placed>;

    public sealed class Again : Qel.SingletonComponent<Again>
    {
        public int Created { get; private set; }

        public override void OnInstanceCreate() => Created++;
    }
}
