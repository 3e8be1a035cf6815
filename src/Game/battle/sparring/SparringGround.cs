using Com.Define;
using Com.Main;
using Com.Manager;
using Game.Save;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// A room in which any fighters, weapons and skills can meet, without stages, doors and rewards. It is used behind the window of the
/// hunters, in the gallery, and for tests and measurements. The same seed and the same calls give the same fight.
/// </summary>
public sealed class SparringGround : Component, IUpdate
{
    private const string HeroPath = "Game/Player/PlayerNode";
    private const int HeroID = 1001;

    private const int RoomSize = 2;

    /// <summary>The first room of the first chapter, in which only lamps stand.</summary>
    private const int EmptyRoom = 11001;

    /// <summary>A room of the same size with a stone in its middle, and one at each corner.</summary>
    public const int StoneRoom = 11002;

    private readonly LockStepLogic clock = new();

    public static EntityHero? Hero => GameLogic.Self;

    /// <summary>Begins a fight; the room is empty.</summary>
    /// <param name="look">The style of the room.</param>
    /// <param name="isHunting">Whether the fight runs behind a window, where nothing drops.</param>
    /// <param name="map">The map that tells what stands in the room.</param>
    public static SparringGround Open(long seed, string look = RoomLooks.FirstLook, bool isHunting = false, int map = EmptyRoom)
    {
        // Battles need the game's manager for the state of their room. It is disabled, so that it starts no game.
        AppFacade.getInstance().AddManager(ManagerConst.Game, new GameManager { Enabled = false });
        LocalSave.Instance.Resumption.Load();
        // Without this the fight would begin with the guide for new players.
        LocalSave.Instance.CustomData[PlayerSlot.BattleLesson] = 1;
        GameLogic.nRandom.setSeed(seed);
        GameRandom.Seed((ulong)seed);
        GameLogic.SetGameState(EGameState.Gaming);
        GameLogic.SetInGame(true);
        GameLogic.Release.Game.SetRunning();
        var ground = new SceneObject(nameof(SparringGround)).AddComponent<SparringGround>();
        ground.clock.StartLogic();
        MakeRoom(look, isHunting, map);
        // The updater is made last, so that it runs after the clock.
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
            GameLogic.SelfAttribute.Init(isUI: false);
            // The node comes with the usual hero, and a body has only one fighter.
            if (node.GetComponent<EntityHero>() is { } usualHero and not THero)
                usualHero.DestroyNow();
            var hero = node.GetOrAddComponent<THero>();
            hero.Init(HeroID, skillLevel: 1);
            hero.SetPosition(new(x, 0, z));
        });
        return Hero!;
    }

    /// <summary>Puts another character into the room.</summary>
    public EntityBase? Add([IdOf("Character_Char")] int character, float x, float z)
    {
        EntityBase? fighter = null;
        GameLogic.Release.MapCreatorCtrl.CreateEntityOneWorld(new() { entityid = character, x = x, y = z }, entity => fighter = entity);
        return fighter;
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
        var room = Singletons.Get<Templates>().Make(RoomLooks.UseLookTemplate(look, RoomSize), GameNode.m_Room).GetComponent<RoomControl>();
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
        GameLogic.Release.MapCreatorCtrl.SetDrop(!isHunting);
        CameraControlM.Instance.SetCameraEndSize(0);
    }
}
