using Com.Define;
using Com.Main;
using Com.Manager;
using Game.Save;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// A room in which any fighter, weapon or skill meets any other, without stages, doors and rewards: behind the window of the hunters,
/// for the gallery, for tests and for measurements. The same seed and the same calls give the same fight.
/// </summary>
public sealed class SparringGround : Component, IUpdate
{
    private const string HeroPath = "Game/Player/PlayerNode";
    private const int HeroID = 1001;

    /// <summary>The first room of the first chapter: nothing stands in it but lamps.</summary>
    private const int RoomSize = 2, EmptyRoom = 11001;

    /// <summary>A room of the same size with a stone in its middle, and one at each corner.</summary>
    public const int StoneRoom = 11002;

    private readonly LockStepLogic clock = new();

    public static EntityHero? Hero => GameLogic.Self;

    /// <summary>Begins a fight; the room is empty.</summary>
    /// <param name="look">What the room looks like.</param>
    /// <param name="isHunting">The fight goes on behind a window, and nothing drops.</param>
    /// <param name="map">What stands in it.</param>
    public static SparringGround Open(long seed, string look = RoomLooks.First, bool isHunting = false, int map = EmptyRoom)
    {
        // Battles ask the game's manager for the state of their room. One that is switched off starts no game.
        AppFacade.getInstance().AddManager(ManagerConst.Game, new GameManager { Enabled = false });
        LocalSave.Instance.Resumption.Load();
        // Whoever trains knows how to fight.
        LocalSave.Instance.CustomData[PlayerSlot.Taught] = 1;
        GameLogic.nRandom.setSeed(seed);
        GameRandom.Seed((ulong)seed);
        GameLogic.SetGameState(EGameState.Gaming);
        GameLogic.SetInGame(true);
        GameLogic.Release.Game.SetRunning();
        var ground = new SceneObject(nameof(SparringGround)).AddComponent<SparringGround>();
        ground.clock.StartLogic();
        MakeRoom(look, isHunting, map);
        // The hub has its turn after the clock.
        Updater.GetUpdater();
        return ground;
    }

    /// <summary>Puts the hero on the ground.</summary>
    public EntityHero AddHero(float x = 0, float z = -5) => AddHero<EntityHero>(x, z);

    public EntityHero AddHero<THero>(float x, float z) where THero : EntityHero, new()
    {
        GameLogic.EntityGet(HeroPath, node =>
        {
            node.Transform.SetParent(GameNode.m_Battle.Transform);
            GameLogic.SelfAttribute.Init(false);
            var hero = node.GetOrAddComponent<THero>();
            hero.Init(HeroID, 1);
            hero.SetPosition(new(x, 0, z));
        });
        return Hero!;
    }

    /// <summary>Puts somebody else there, by the number of the character.</summary>
    public EntityBase? Add([IdOf("Character_Char")] int character, float x, float z)
    {
        EntityBase? made = null;
        GameLogic.Release.MapCreatorCtrl.CreateEntityOneWorld(new() { entityid = character, x = x, y = z }, entity => made = entity);
        return made;
    }

    /// <summary>Ends the fight and everything that belongs to it.</summary>
    public void Close()
    {
        GameLogic.SetInGame(false);
        GameLogic.SetGameState(EGameState.Over);
        GameLogic.Release.Release();
        SceneObject.Destroy();
    }

    public void Update() => clock.updateLogic();

    private static void MakeRoom(string look, bool isHunting, int map)
    {
        var room = Singletons.Get<Templates>().Make(RoomLooks.Template(look, RoomSize), GameNode.m_Room).GetComponent<RoomControl>();
        room?.Transform.LocalScale = new(1, 1, Engine.Models.Room.CellDepth);
        room?.Init(null);
        GameLogic.Release.MapCreatorCtrl.CreateMap(new()
        {
            roomctrl = room,
            resourcesid = RoomSize,
            tmxid = map,
            stageid = 1,
            roomtype = RoomGenerateBase.RoomType.eNormal,
            isHunting = isHunting,
        });
        CameraControlM.Instance.SetCameraEndSize(0);
    }
}
