/*
 * Checks the object pools, the list pool, the tween pool and the id generator. Most tests put
 * objects into a pool, take some out again and compare identities, because a pool shows its order
 * only by which instance comes back. Item writes down the calls that a pool makes on it, so its
 * Calls text tells whether it was recycled, spawned again or given up.
 */
using ClientLogic.Common;
using Common;
using Engine;
using Engine.Tests;
using Qel;
using Qel.Util;

namespace Core.Tests;

public sealed class PoolTests : EngineTest
{
    [Fact]
    public void A_full_pool_gives_up_what_comes_and_hands_out_the_newest()
    {
        var pool = new GeneralPool<Item>(2);
        var items = Enumerable.Range(0, 3).Select(_ => pool.Create()).ToList();
        // Empty Calls show that Create does not call Spwan on an object it has just made.
        Assert.All(items, item => Assert.Equal("", item.Calls));
        pool.Release([.. items]);
        // The pool has room for two, so the third object is released instead of recycled. The next
        // Create then returns items[1], the last one that found room.
        Assert.Equal(["recycle", "recycle", "release"], items.Select(item => item.Calls));
        Assert.Same(items[1], pool.Create());
        Assert.Equal("recycle spawn", items[1].Calls);
    }

    [Fact]
    public void A_pool_is_warmed_and_emptied()
    {
        var pool = new GeneralPool<Item>(3);
        pool.PreWarm(5);
        Assert.Equal(3, pool.Count);
        // A heartbeat of 30000 leaves all three in place; the next one, of 30001, empties the pool
        // at once.
        pool.HeartBeat(30000);
        Assert.Equal(3, pool.Count);
        pool.HeartBeat(30001);
        Assert.Equal(0, pool.Count);
    }

    [Theory]
    [InlineData(9, 0)]
    [InlineData(10, 10)]
    [InlineData(12, 10)]
    public void A_pool_is_filled_ahead_when_that_is_worth_it(int count, int expected)
    {
        // Init fills only if the count reaches the capacity of 10, and then no further than that:
        // 9 gives 0 objects and 12 gives 10. With isFilled the constructor fills the pool by
        // itself.
        var pool = new ClientObjectPool<Item>(10, isFilled: false, 1);
        pool.Init(count);
        Assert.Equal((expected, 10), (pool.GetSize(), new ClientObjectPool<Item>(10, isFilled: true, 1).GetSize()));
    }

    [Fact]
    public void An_object_goes_back_to_the_room_of_its_own_class()
    {
        var pool = new AbstractPool();
        IPoolObject? other = new OtherItem();
        var same = other;
        pool.ReleaseT(ref other);
        Assert.Null(other);
        // Asking for the base class while an OtherItem is waiting shows that objects are sorted by
        // their run-time class, not by the declared type of the variable.
        Assert.NotSame(same, pool.Create<Item>());
        Assert.Same(same, pool.Create<OtherItem>());
        Assert.Null(pool.Create(typeof(string)));
        Assert.Equal("该类型需要继承IPoolObject,类型:String", Assert.Single(Errors));
    }

    [Fact]
    public void Waiting_scene_objects_go_one_at_a_time()
    {
        var pool = new SimpleTimerGOPool<Recorder>(5);
        pool.SetMaxLife(0.1f);
        pool.PreWarm(2);
        var first = pool.PoolLst[0];
        // Both waiting objects have outlived 0.1, yet one tick removes only the one at the front.
        // Run then lets the engine finish the removal before Exists is asked.
        pool.Tick(0.2f);
        Run(1);
        Assert.False(first.Exists());
        Assert.Single(pool.PoolLst);
        var item = pool.Creat();
        Assert.True(item.IsRunning);
        pool.Release(ref item!);
        Assert.Null(item);
        Assert.False(pool.PoolLst[0].SceneObject.ActiveSelf);
    }

    [Fact]
    public void Lists_come_empty_and_never_twice()
    {
        var list = ListPool<int>.Get();
        list.Add(1);
        ListPool<int>.Release(list);
        // The second release is refused with an error. If it were taken, the two Get calls below
        // would hand the same list to two owners.
        ListPool<int>.Release(list);
        Assert.Single(Errors);
        Assert.Same(list, ListPool<int>.Get());
        Assert.Empty(list);
        Assert.NotSame(list, ListPool<int>.Get());
    }

    [Fact]
    public void No_tween_runs_on_after_its_owner()
    {
        var pool = new SequencePool();
        var calls = 0;
        pool.Get().Wait(0.01f).Call(() => calls++).Loop();
        Run(2);
        pool.Clear();
        // Counted after Clear, so that only calls made by a tween that is still running can change
        // the number.
        var before = calls;
        Run(5);
        Assert.Equal(before, calls);
    }

    [Fact]
    public void Numbers_that_mean_nothing_are_left_out()
    {
        var ids = new IDGenerator();
        // int.MinValue is passed over in the first number, and zero is passed over after the reset
        // and in the unsigned numbers.
        Assert.Equal(int.MinValue + 1, ids.GeneratIntID());
        ids.ResetIntID();
        Assert.Equal(1, ids.GeneratIntID());
        Assert.Equal(1u, ids.GenerateUintID());
    }

    public class Item : IPoolObject
    {
        public string Calls { get; private set; } = "";

        /// <summary>
        /// The leading space separates the word from an earlier "recycle", which gives "recycle
        /// spawn".
        /// </summary>
        public void Spwan() => Calls += " spawn";

        public void Recycle() => Calls += "recycle";

        public void Release() => Calls += "release";

        public void SetActive(bool isactive)
        {
        }
    }

    public sealed class OtherItem : Item;

    public sealed class Recorder : Component;
}
