using Game.Battle;
using TableTool;

namespace Screens.Tests;

/// <summary>Whoever closes the game at open doors finds all that waited for him there.</summary>
public sealed class OpenDoorTests : RunTest
{
    private const int GuestRoom = 2, SpringRow = 2061;

    [Fact]
    public void The_wizard_the_spring_and_a_heart_are_there_though_the_game_is_closed()
    {
        ComeHomeWith(static player => player.Run.GetCurWeeksInfo(0).CurStage = 3);
        EnterRoom();
        Errors.Clear();
        foreach (var row in LocalModelManager.Instance.Level_main.GetAllBeans().Where(static row => row is { StageID: 3, ChildID: GuestRoom }))
        {
            row.WizardID = 100;
            row.SpringRoom = 100;
            row.SpringRoomID = SpringRow;
        }

        PlayUntil(static () => Map.RoomID == GuestRoom && AreDoorsOpen());
        Hero.SetPosition(default);
        GameLogic.Release.Mode.CreateGoods(new(0, 0, -5), [new(FoodType.eHP, FoodOneType.eHP0020, 0)], radius: 0);
        Play("run 4");
        var there = Waiting();
        Assert.StartsWith("EventSpringCtrl EventWizardCtrl Food1001", there); // a monster may have left a heart too
        var places = Guests().Select(static guest => guest.Transform.Position).ToArray();
        // Holy dew makes him stronger at each spring, once.
        const int holyDew = 1000311;
        Hero.DoLearnSkill(holyDew, -1);
        Play("open EventGodSpring\nrun 1");
        var offers = Hero.mGodSpringPrice.ToArray();
        Assert.NotEmpty(offers);
        Play("close EventGodSpring\nrun 1");
        var bonuses = Record.ZongShiAttrList.ToArray();
        Assert.Contains("Attack% + 5", bonuses);
        for (var again = 0; again < 2; again++)
        {
            ComeBack();
            Play("run 3");
            Assert.Equal(there, Waiting());
            Assert.Equal(places, Guests().Select(static guest => guest.Transform.Position));
            Assert.Equal(offers, Hero.mGodSpringPrice.ToArray());
            Play("open EventGodSpring\nrun 1\nclose EventGodSpring\nrun 1");
            Assert.Equal(bonuses, Record.ZongShiAttrList);
        }
    }

    /// <summary>Guests who are awake, and hearts on the floor.</summary>
    private static string Waiting()
    {
        var hearts = new List<Food1001>();
        GameNode.m_Room!.GetComponentsInChildren(hearts);
        return string.Join(' ', Guests().Select(static guest => guest.GetType().Name)
            .Concat(hearts.Select(static heart => heart.GetType().Name)).Order());
    }

    private static IEnumerable<Sleeper> Guests()
    {
        var guests = new List<Sleeper>();
        GameNode.m_Room!.GetComponentsInChildren(guests);
        return guests.Where(static guest => guest.IsAwake).OrderBy(static guest => guest.GetType().Name);
    }
}
