/*
 * Checks XRandom against known draws of java.util.Random, and the weighted pickers by their
 * statistics. The draws must agree number by number, because a server that starts from the same
 * seed has to reach the same results. That is why the tests also watch the state of the generator:
 * what a new seed resets and which calls leave the sequence untouched.
 */
using Engine.Tests;
using Game.Battle;
using Game.Core;
using Qel.Util;

namespace Core.Tests;

public sealed class RandomTests : EngineTest
{
    [Fact]
    public void A_seed_gives_the_draws_that_a_java_server_gets()
    {
        var zero = new XRandom(0);
        Assert.Equal([-1155484576, -723955400, 1033096058], [zero.nextInt(), zero.nextInt(), zero.nextInt()]);
        Assert.Equal(0.730967787376657, new XRandom(0).nextDouble(), 15);

        var answer = new XRandom(42);
        Assert.Equal([30, 63, 48, 84, 70], Enumerable.Range(0, 5).Select(_ => answer.nextInt(100)));
        answer.setSeed(42);
        Assert.Equal([5035, 85527, 44799], Enumerable.Range(0, 3).Select(_ => answer.nextInt(0, 100000)));
    }

    [Fact]
    public void A_new_seed_forgets_the_second_gaussian()
    {
        var random = new XRandom(7);
        var first = random.nextGaussian();
        // Gaussians are made in pairs and the second is kept for the next call. Were it to survive
        // the new seed, the next result would be that one and not first.
        random.setSeed(7);
        Assert.Equal(first, random.nextGaussian());
    }

    [Fact]
    public void An_empty_range_takes_no_draw()
    {
        var random = new XRandom(5);
        Assert.Equal(5, random.nextInt(5, 5));
        Assert.Equal(7, random.nextInt(7, 3));
        // A fresh generator with the same seed is still at the same place, so the two calls above,
        // which return their lower bound, have used up no draw.
        Assert.Equal(new XRandom(5).nextInt(), random.nextInt());
        Assert.Throws<ArgumentException>(() => random.nextInt(0));
    }

    [Fact]
    public void Weights_decide_and_nothing_weighs_nothing()
    {
        var list = new WeightRandom();
        Assert.Throws<InvalidOperationException>(() => list.GetRandom());
        list.Add(7, 0);
        list.Add(9, 1);
        list.Add(10, 3);
        var drawn = Enumerable.Range(0, 4000).Select(_ => list.GetRandom()).CountBy(id => id).ToDictionary();
        Assert.False(drawn.ContainsKey(7));
        // Weights of 3 and 1 should give a ratio near 3; the range allows for chance in 4000
        // draws.
        Assert.InRange(drawn[10] / (double)drawn[9], 2.5, 3.5);
    }

    [Theory]
    [InlineData(1, 3)]
    [InlineData(2, 2)]
    public void Nothing_comes_more_often_in_a_row_than_allowed(int most, int ids)
    {
        GameLogic.nRandom.setSeed(1);
        var list = new WeightRandomCount(most, ids);
        var drawn = Enumerable.Range(0, 1000).Select(_ => list.GetRandom()).ToList();
        // Looks at each window of most + 1 draws in a row; one that holds a single id would break
        // the limit.
        Assert.DoesNotContain(Enumerable.Range(0, 1000 - most), i => drawn[i..(i + most + 1)].Distinct().Count() == 1);
        Assert.Equal(ids, drawn.Distinct().Count());

        // With only one id there is nothing to change to, so the limit gives way.
        var single = new WeightRandomCount(1, 1);
        Assert.Equal([0, 0, 0], [single.GetRandom(), single.GetRandom(), single.GetRandom()]);
    }
}
