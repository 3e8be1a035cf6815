using ClientLogic;
using ClientLogic.Data;
using Engine;
using Engine.Tests;
using Game.Battle;
using Game.Save;

namespace Battle.Tests;

/// <summary>A battle without a window, on the shipped tables. All that it made is gone after the test.</summary>
public abstract class BattleTest : EngineTest
{
    /// <summary>For a hero that only goes through the motions: who stands near it lives longer.</summary>
    protected const int NoWeapon = 0;

    /// <summary>A soldier that stays where it is, and shoots.</summary>
    protected const int Turret = 3003;

    protected BattleTest()
    {
        Desktop.Catalogues.Register();
        Ground = Begin(1);
    }

    protected SparringGround Ground { get; private set; }

    /// <summary>Ends the game and begins another fight in a new one.</summary>
    protected void Restart(long seed)
    {
        EndGame();
        Ground = Begin(seed);
    }

    /// <summary>Tells everybody that the hero has come to a room.</summary>
    protected static void EnterRoom(int number)
    {
        var room = new RoomGenerateBase.Room();
        room.SetRoomID(number);
        GameLogic.Release.Mode.GotoNextRoom(room);
    }

    /// <summary>The player had closed the game in this room, and goes on.</summary>
    protected static void TakeUp(int room)
    {
        var save = LocalSave.Instance;
        save.BattleIn_Init();
        save.BattleIn!.TmxID = 1;
        save.BattleIn.GameStartTime = 1;
        save.RunData.FirstTime = 1;
        save.Resumption.Find();
        EnterRoom(room);
        save.Resumption.End();
    }

    /// <summary>Somebody who neither walks nor fights.</summary>
    protected EntityBase AddIdle(float x, float z, int character = Turret)
    {
        var idler = Ground.Add(character, x, z)!;
        ((EntityCallBase)idler).GetAI()?.DeInit();
        return idler;
    }

    /// <summary>Pushes the stick: he runs there.</summary>
    protected static void Steer(EntityHero hero, float angle)
    {
        var stick = new JoyData
        {
            name = ConstString.MoveJoy,
            action = AnimationCtrlBase.Run,
            direction = Angles.Direction(angle),
            angle = angle,
            length = 80,
        };
        hero.m_MoveCtrl!.OnMoveStart(stick, false);
        hero.m_MoveCtrl.OnMoving(stick, false);
    }

    /// <summary>How many of so many game frames allocate. Every five seconds one does: the run is written to the disk.</summary>
    protected static int Littering(int frames, Action<int>? before = null)
    {
        var count = 0;
        for (var i = 0; i < frames; i++)
        {
            var bytes = GC.GetAllocatedBytesForCurrentThread();
            before?.Invoke(i);
            Run(1);
            count += GC.GetAllocatedBytesForCurrentThread() == bytes ? 0 : 1;
        }

        return count;
    }

    /// <param name="rolled">How strong its power is.</param>
    protected static void Wear(int slot, int item, int[] rolled)
    {
        var worn = new DItem { ItemID = (uint)item, ItemGUID = (ulong)item };
        foreach (var (i, number) in rolled.Index())
            worn.Skills.SkillParam.Set(i, number);
        LocalSave.Instance.mEquip.equipsuit_box.Add(worn, (uint)slot);
    }

    /// <summary>Builds a room from its map, as a run does.</summary>
    /// <param name="row">Else it is the first of the first chapter.</param>
    protected static void Build(int map, TableTool.Level_main? row = null)
    {
        RoomGenerateBase.CacheMap(GameNode.m_Room.GetComponentInChildren<RoomControl>()?.SceneObject);
        var room = new RoomGenerateBase.Room();
        room.SetTmx(map, setRoomType: false);
        var face = Singletons.Get<Templates>()
            .Make(RoomLooks.UseLookTemplate(RoomLooks.FirstLook, room.ResourcesID), GameNode.m_Room).GetComponent<RoomControl>();
        face!.Transform.LocalScale = new(1, 1, Engine.Models.Room.CellDepth);
        GameLogic.Release.MapCreatorCtrl.CreateMap(new() { roomctrl = face, room = room, stageid = row?.StageID
            ?? 1, roomid = row?.ChildID ?? 0, resourcesid = room.ResourcesID, tmxid = map,
            HeroMode = row?.StationType
                ?? 0, roomtype = row is null ? RoomGenerateBase.RoomType.eNormal : RoomGenerateBase.RoomType.eInvalid });
    }

    private static SparringGround Begin(long seed)
    {
        var ready = false;
        GameTable.Instance.CacheConfig(() => ready = true);
        for (var i = 0; i < 100 && !ready; i++)
            Run(1);
        return SparringGround.Open(seed);
    }
}
