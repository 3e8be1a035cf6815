namespace Game.Battle;

/// <summary>The rooms of a challenge. Their doors are shut at first.</summary>
public class RoomGenerateChallenge101 : ActivityRooms
{
    protected override void OnEnterDoorAfter() => CloseDoors();
}

/// <summary>
/// The room in which bombs fall. Two mice that cannot be hurt run there, and show where it is safe.
/// </summary>
public sealed class RoomGenerateBombDodge : RoomGenerateChallenge101
{
    private const int FuseMouse = 3106;
    private const int MouseCount = 2;

    protected override int OnGetFirstRoomTMX() => GameLogic.Random(1, 3);

    protected override void OnStartGameEnd()
    {
        CloseDoors();
        for (var mouse = 0; mouse < MouseCount; mouse++)
        {
            var position = Map.RandomPosition();
            Map.CreateEntityOneWorld(new() { entityid = FuseMouse, x = position.X, y = position.Z }, MakeUntouchable);
        }
    }

    protected override bool gotonextdoor_canopen() => false;

    private static void MakeUntouchable(EntityBase mouse)
    {
        mouse.VirtualEntity = true;
        mouse.SetCollider(false);
        mouse.ShowHP(false);
    }
}

/// <summary>The room into which flying monsters come.</summary>
public sealed class RoomGenerateFlyDodge : RoomGenerateChallenge101
{
    protected override void OnStartGameEnd() => CloseDoors();
}

public sealed class RoomGenerateChallenge104 : ActivityRooms;

/// <summary>A room whose doors stay shut. Groups of monsters come one after the other, after fixed times.</summary>
public class RoomGenerateChallenge102 : WaveRooms
{
    private Sequence? nextWave;

    protected int waveid { get; private set; }

    public override bool CanOpenDoor() => false;

    protected override bool gotonextdoor_canopen() => false;

    protected override void OnDeInit() => nextWave?.Kill();

    protected override void OnStartGame()
    {
        waveid = 0;
        StartWave();
    }

    protected override void OnStartGameEnd() => CloseDoors();

    protected override void OnEnterDoorAfter() => CloseDoors();

    /// <summary>Seconds until the next group; null when no other comes.</summary>
    protected virtual float? SecondsUntilNext() =>
        LayerRow(waveid)?.Args is [var seconds, ..] ? ValueHelper.ConvertFloatParse(seconds) : null;

    protected virtual void OnWave() => StartWave();

    protected void StartWave()
    {
        if (SecondsUntilNext() is not { } seconds)
            return;
        nextWave?.Kill();
        nextWave = Tweens.After(seconds, CreateWave);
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

/// <summary>A room whose doors stay shut. Each group of monsters comes when the last one is beaten.</summary>
public sealed class RoomGenerateChallenge103 : RoomGenerateChallenge102
{
    private const float SecondsBetweenWaves = 0.5f;

    /// <summary>Starts the next wave when the room is empty.</summary>
    public override void CheckOpenDoor()
    {
        if (IsEmpty)
            StartWave();
    }

    protected override float? SecondsUntilNext() => SecondsBetweenWaves;

    protected override void OnWave()
    {
        // CheckOpenDoor starts the next wave when this one is beaten.
    }
}
