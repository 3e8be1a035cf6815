/*
 * Looks at the people on the home screen of a game in play: how many villagers there are, how they
 * stand and walk, and who builds at a growing house. Each test hands ComeHomeWith a change to the
 * player, lets the game run with Play, and then reads the objects out of the scene.
 */
using ClientLogic.GameCommon;
using Engine;
using Engine.Ui;
using Screens.Home;

namespace Screens.Tests;

/// <summary>Those who walk about on the island of the tribe.</summary>
public sealed class VillagerTests : ScreenTest
{
    /// <summary>
    /// The scene is searched anew at each call, and First throws if it has no "villagers" node.
    /// </summary>
    private static List<Villager> Villagers
    {
        get
        {
            var found = new List<Villager>();
            Singletons.Get<Scene>().Objects.First(static node => node.Name == "villagers").GetComponentsInChildren(found);
            return found;
        }
    }

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(1, 12, 17)]
    public void Each_house_and_each_island_bring_somebody_into_the_village(int journeys, int fewest, int most)
    {
        ComeHomeWith(player =>
        {
            // Without journeys Grow is not called at all, and the village must then be empty.
            if (journeys > 0)
                Presses.Players.Grow(player, journeys, money: 5000);
        });
        Play("run 5");
        Assert.InRange(Villagers.Count, fewest, most);
    }

    [Fact]
    public void Villagers_walk_behind_each_other_and_stop_for_who_greets_them()
    {
        ComeHomeWith(static player => Presses.Players.Grow(player, journeys: 1, money: 5000));
        Play("run 30");
        var feet = Villagers.Select(static villager => ((RectTransform)villager.Transform).AnchoredPosition.Y).ToList();
        // The list itself must run from the highest Y to the lowest; equal heights pass.
        Assert.Equal(feet.OrderDescending(), feet);

        var places = Places();
        Play("run 1");
        // Two snapshots are paired by index to find the first villager who moved. If nobody did,
        // FindIndex gives -1 and the indexer throws.
        var walker = Villagers[Places().Zip(places).ToList().FindIndex(static pair => pair.First != pair.Second)];
        ((IPointerClick)walker).OnPointerClick(new(0));
        var place = walker.Transform.LocalPosition;
        Play("run 1");
        Assert.Equal(place, walker.Transform.LocalPosition);
        Play("run 1");
        Assert.NotEqual(place, walker.Transform.LocalPosition);

        static List<System.Numerics.Vector3> Places() => [.. Villagers.Select(static villager => villager.Transform.LocalPosition)];
    }

    /// <summary>He stands before the house, but a touch there is meant for the house.</summary>
    [Fact]
    public void Somebody_builds_at_a_house_that_grows()
    {
        ComeHomeWith(static player =>
        {
            var hut = player.Buildings.List.FirstOrNull(static house => house.BuildType == Building.ChiefsHut)!;
            player.Progress.Level = 12;
            hut.Level = 1;
            // The end lies 100,000 seconds ahead, more than a day, so the hut is still growing
            // when the scene is read.
            hut.LevelUpTime = (int)ClientNet.Common.TimeAPI.GetTime() + 100_000;
        });
        Play("run 1");
        var builder = Singletons.Get<Scene>().Objects.First(static node => node is { Name: "Builder", ActiveInHierarchy: true });
        Assert.NotNull(builder.GetComponentInParent<TribeItemCtrl>());
        Assert.False(Singletons.Get<Pointers>().Reaches(builder));
    }
}
