/*
 * Covers the two timer services, the keyed priority queue and the two heaps. Timers run as Run
 * advances frames at 60 a second, and their callbacks add to a list that the test then compares,
 * which proves order and count alike. The collections are filled out of order and emptied, to
 * check the sequence in which they give up their items.
 */
using Engine;
using Engine.Tests;
using Game.Battle;
using Qel.Collections;
using Qel.Util;
using Utility;

namespace Core.Tests;

public sealed class TimerServiceTests : EngineTest
{
    private readonly List<string> calls = [];

    [Fact]
    public void A_timer_calls_so_many_times_and_then_sleeps()
    {
        // Due after 1 second and then each half second. After 59 frames nothing has happened;
        // after 121 the calls of 1.0, 1.5 and 2.0 seconds have, and the limit of 3 is reached.
        TimerUI.Register("a", 1, 0.5f, () => calls.Add("a"), times: 3);
        Run(59);
        Assert.Empty(calls);
        Run(62);
        Assert.Equal(["a", "a", "a"], calls);
        Assert.Equal((0, false), (TimerUI.GetInstance().GetTimers(), TimerUI.GetInstance().Enabled));
    }

    [Fact]
    public void A_second_registration_of_a_name_takes_the_place_of_the_first()
    {
        TimerUI.Register("a", 0.1f, () => calls.Add("first"), () => calls.Add("cancelled"));
        // Taking over the name drops the first callback and calls its cancel action at once, so
        // "cancelled" comes before "second".
        TimerUI.Register("a", 0.2f, () => calls.Add("second"));
        var id = TimerUI.Register(0.1f, () => calls.Add("nameless"));
        Assert.True(TimerUI.Unregister(id));
        // The number is used up by the first call, so the second finds nothing.
        Assert.False(TimerUI.Unregister(id));
        Run(60);
        Assert.Equal(["cancelled", "second"], calls);
        Assert.Throws<ArgumentNullException>(() => TimerUI.Register(null!, 0.1f, () => calls.Add("nobody")));
    }

    [Fact]
    public void Timers_of_the_battle_wait_for_it_and_make_up_for_what_they_missed()
    {
        var late = new List<float>();
        // Zero times means no limit. The callback receives how late it is called.
        Qel.Util.Timer.Register(0.5f, 0.5f, seconds => late.Add(MathF.Round(seconds, 1)), times: 0);
        Run(121);
        Assert.Empty(late);
        Singletons.Get<BattleState>().mInGame = true;
        Run(1);
        // Some 2 seconds have passed, so the calls of 0.5, 1.0, 1.5 and 2.0 are made up in a
        // single frame, oldest and latest first.
        Assert.Equal([1.5f, 1, 0.5f, 0], late);
        Qel.Util.Timer.Unregister();
        Run(60);
        Assert.Equal(4, late.Count);
    }

    [Fact]
    public void The_queue_gives_the_least_first_and_of_equals_the_earlier()
    {
        var queue = new KeyedPriorityQueue<string, int, int>();
        foreach (var (key, priority) in new[] { ("c", 3), ("a", 1), ("d", 3), ("b", 1), ("e", 0), ("f", 3) })
            queue.Enqueue(key, 0, priority);
        Assert.Throws<ArgumentException>(() => queue.Enqueue("a", 0, 9));
        // Takes d from between its equals c and f, whose order must survive it.
        Assert.True(queue.RemoveFromQueue("d"));
        Assert.False(queue.RemoveFromQueue("d"));
        var order = "";
        while (queue.Count > 0)
        {
            queue.Dequeue(out var key, out _);
            order += key;
        }

        // Priority 0 gives e, 1 gives a and b, 3 gives c and f, each group in the order of
        // arrival.
        Assert.Equal("eabcf", order);
        Assert.Throws<InvalidOperationException>(() => queue.Peek());
    }

    [Fact]
    public void Heaps_give_the_smallest_first_also_after_a_look_at_all()
    {
        int[] numbers = [20, 3, 21, 1, 4, 2, 5];
        var heap = new BinaryHeap<int>();
        var least = new BinaryHeapMin<int>();
        foreach (var number in numbers)
        {
            heap.Add(number);
            least.Enqueue(number);
        }

        Assert.Equal((8, true), (heap.Capacity, heap.Remove(4)));
        heap.Add(0);
        // Enumerating yields sorted order, and the removals on the next line show that it leaves
        // the heap intact.
        Assert.Equal([0, 1, 2, 3, 5, 20, 21], heap);
        Assert.Equal([0, 1, 2, 3, 5, 20, 21], Enumerable.Range(0, 7).Select(_ => heap.Remove()));
        Assert.Equal(numbers.Order(), numbers.Select(_ => least.DequeueMin()));
        // An empty heap gives the default value 0, unlike the queue above, which throws.
        Assert.Equal((0, 0), (heap.Remove(), least.DequeueMin()));
    }
}
