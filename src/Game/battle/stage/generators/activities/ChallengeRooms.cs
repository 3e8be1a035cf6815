namespace Game.Battle;

/// <summary>Challenges in room after room, whose doors are shut at first.</summary>
public class RoomGenerateChallenge101 : ActivityRooms
{
    protected override void OnEnterDoorAfter() => CloseDoors();
}

/// <summary>
/// Bombs fall into the first room, as long as the challenge goes. Nobody can touch the mice there: they know where it is safe.
/// </summary>
public sealed class RoomGenerateBombDodge : RoomGenerateChallenge101
{
    private const int FuseMouse = 3106, Mice = 2;

    protected override int OnGetFirstRoomTMX() => GameLogic.Random(1, 3);

    protected override void OnStartGameEnd()
    {
        CloseDoors();
        for (var mouse = 0; mouse < Mice; mouse++)
        {
            var position = Map.RandomPosition();
            Map.CreateEntityOneWorld(new() { entityid = FuseMouse, x = position.X, y = position.Z }, LeaveAlone);
        }
    }

    protected override bool gotonextdoor_canopen() => false;

    private static void LeaveAlone(EntityBase mouse)
    {
        mouse.VirtualEntity = true;
        mouse.SetCollider(false);
        mouse.ShowHP(false);
    }
}

/// <summary>What flies comes into the first room.</summary>
public sealed class RoomGenerateFlyDodge : RoomGenerateChallenge101
{
    protected override void OnStartGameEnd() => CloseDoors();
}

public sealed class RoomGenerateChallenge104 : ActivityRooms;

/// <summary>One room, whose doors stay shut: groups of monsters come by the clock.</summary>
public class RoomGenerateChallenge102 : WaveRooms
{
    private Sequence? seq;

    protected int waveid { get; private set; }

    public override bool CanOpenDoor() => false;

    protected override bool gotonextdoor_canopen() => false;

    protected override void OnDeInit() => seq?.Kill();

    protected override void OnStartGame()
    {
        waveid = 0;
        StartWave();
    }

    protected override void OnStartGameEnd() => CloseDoors();

    protected override void OnEnterDoorAfter() => CloseDoors();

    /// <summary>Seconds until the next group.</summary>
    protected virtual float Pause() => Layer(waveid)?.Args is [var seconds, ..] ? ValueHelper.ConvertFloatParse(seconds) : 0;

    protected virtual void OnWave() => StartWave();

    protected void StartWave()
    {
        var pause = Pause();
        if (pause <= 0)
            return;
        seq?.Kill();
        seq = Tweens.After(pause, CreateWave);
    }

    private void CreateWave()
    {
        if (Battle.GetTmxIds(Save.IsHeroMode(), week_id, currentStageID, waveid + 1) is not { } maps)
            return;
        waveid++;
        CreateWave(RandomTmx(maps), waveid);
        OnWave();
    }
}

/// <summary>The same, but the next group waits until the last one is beaten.</summary>
public sealed class RoomGenerateChallenge103 : RoomGenerateChallenge102
{
    private const float Breath = 0.5f;

    public override bool CanOpenDoor()
    {
        if (IsEmpty)
            StartWave();
        return false;
    }

    protected override float Pause() => Breath;

    protected override void OnWave()
    {
        // It comes when this one is over.
    }
}
