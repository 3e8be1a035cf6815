using Game.Battle;
using Game.Ui;
using Mvc.Patterns;

namespace Battle.Tests;

/// <summary>The first chapter from its entrance to its end, without windows: who would open one is answered here.</summary>
public sealed class ChapterTests : BattleTest
{
    private static RoomGenerateBase Rooms => GameLogic.Release.Mode.RoomGenerate!;

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    [Fact]
    public void A_hero_who_wins_every_fight_comes_through_the_whole_chapter()
    {
        TableTool.LocalModelManager.Instance.InitializeAll();
        GameLogic.Release.Mode.Init();
        Run(60);
        for (var room = 0; room <= 10; room++)
        {
            Assert.Equal(room, Rooms.GetCurrentRoomID());
            ClearRoom();
            Assert.True(room == 10 || Rooms.IsDoorOpen(), $"the door of room {room} stays closed: {string.Join("; ", Errors)}");
            if (room < 10)
                Rooms.EnterDoor("door");
        }

        Assert.Contains("Game/Goods/9100", string.Join(" ", Map.mGoodsList.Select(thing => thing.Name)));
        Assert.Equal("", string.Join("; ", Errors));
    }

    /// <summary>Kills whoever comes, and closes the window of the event behind it.</summary>
    private static void ClearRoom()
    {
        for (var second = 0; second < 60 && !Rooms.IsDoorOpen(); second++)
        {
            Run(60);
            GameLogic.Release.Entity.KillAllMonster();
            if (Facade.Instance.RetrieveProxy(TryCreateEventsProxy.NAME)?.Data is TryCreateEventsProxy.Transfer { Callback: { } close } && Map.mGoodsList.Exists(thing => thing.Name == "Game/Goods/9001"))
                close();
        }
    }
}
