using static ClientLogic.GameCommon.Currency;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace Server.Tests;

/// <summary>What the village makes is worth the same for players who look in all the time and for those who come twice a day.</summary>
public sealed class VillageTests : EventTest
{
    private const int Collect = 1, FestivalDay = 12;

    /// <summary>Hunters may go on after ten minutes. All these players come for two weeks.</summary>
    [Theory]
    [InlineData(11)]
    [InlineData(59)]
    [InlineData(61)]
    public void Hunts_bring_the_same_however_often_they_are_claimed(int minutes)
    {
        const int half = 12 * 60;
        GoTo(FestivalDay);
        Me.Progress.Level = Game.Rules.Character_Level.GetMaxLevel(); // new levels bring gold, too
        var rare = Hunt(half);
        var often = Hunt(minutes);
        foreach (var (thing, count) in rare)
            Assert.InRange(often.GetValueOrDefault(thing), 0.75 * count, 1.25 * count);

        Dictionary<string, int> Hunt(int minutesEach)
        {
            const int weeks = 2 * 7 * 24 * 60;
            var ground = HouseOf(Building.HuntingGround, level: 1);
            Me.Bag.CleanUp();
            Me.Purse.CleanUp();
            for (var passed = 0; passed + minutesEach <= weeks; passed += minutesEach)
            {
                ground.UpdateTime = (int)Game.Now - minutesEach * 60;
                Ask(CMD_BUILD_LIST_OPTION, Collect, Building.HuntingGround);
            }

            Assert.Empty(Player.Errors);
            return new()
            {
                ["material"] = Enumerable.Range(StoneKeys, PetFood - StoneKeys + 1).Sum(Me.Purse.GetAmount),
                ["gold"] = Me.Purse.GetAmount(Gold),
                ["bamboo"] = Me.Purse.GetAmount(KiteBamboo),
                ["things"] = Me.Bag.GetItemList().Where(static item => item.IsValid()).Sum(static item => item.StackCount),
            };
        }
    }

    [Fact]
    public void The_pass_adds_its_tenth_to_small_harvests_too()
    {
        const int harvests = 300, stones = 4;
        Me.Vip.Passport.BuyTime = 1;
        Me.Purse.SetAmount(TalentKeys, 0);
        var altar = HouseOf(Building.TalentAltar, level: 1);
        for (var i = 0; i < harvests; i++)
        {
            altar.ValueList.Set(0, stones);
            Ask(CMD_BUILD_LIST_OPTION, Collect, Building.TalentAltar);
        }

        Assert.InRange(Me.Purse.GetAmount(TalentKeys), 1.07 * harvests * stones, 1.13 * harvests * stones);
    }

    [Fact]
    public void The_pass_adds_its_tenth_to_what_hunters_bring()
    {
        Me.Progress.Level = Game.Rules.Character_Level.GetMaxLevel(); // new levels bring gold, too
        var ground = HouseOf(Building.HuntingGround, level: 1);
        var usual = Hunt();
        Me.Vip.Passport.BuyTime = 1;
        Assert.Equal(usual * 1.1, Hunt(), tolerance: 1);

        int Hunt()
        {
            Me.Purse.SetAmount(Gold, 0);
            ground.UpdateTime = (int)Game.Now - 10 * 60 * 60;
            Ask(CMD_BUILD_LIST_OPTION, Collect, Building.HuntingGround);
            return Me.Purse.GetAmount(Gold);
        }
    }

    private BuildListInfo HouseOf(int building, int level)
    {
        var house = Me.Buildings.List.FirstOrNull(house => house.BuildType == building)!;
        house.Level = level;
        house.UpdateTime = (int)Game.Now;
        return house;
    }
}
