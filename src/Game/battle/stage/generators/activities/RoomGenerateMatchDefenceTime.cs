using ClientLogic.Data;
using Game.Core;
using Game.Services;
using static Game.App.NotifyConst.MatchDefenceTime;

namespace Game.Battle;

/// <summary>
/// The room of a match. Both players fight against the same groups of monsters, each in his own room. The next group comes when
/// one is beaten.
/// </summary>
public sealed class RoomGenerateMatchDefenceTime : WaveRooms
{
    /// <summary>The spoils for each group of monsters.</summary>
    private const int SpoilsPerWave = 20;

    private Sequence? firstWave;

    public override bool CanOpenDoor() => false;

    /// <summary>Lets the next group of monsters come when the room is empty.</summary>
    public override void CheckOpenDoor()
    {
        if (currentRoomID > 0 && IsEmpty)
            CreateWave();
    }

    /// <summary>Leaves what monsters have dropped, because it counts for the match.</summary>
    public override void ClearCurrentRoom() => roomCtrl?.ClearGoods();

    protected override void OnDeInit() => firstWave?.Kill();

    protected override void OnStartGame()
    {
        currentRoomID = 0;
        maxRoomID = Tables.Stage_Level_activitylevel.GetMaxLayer();
        StartWave();
    }

    protected override void OnStartGameEnd() => CloseDoors();

    /// <summary>Lets everything that monsters drop fly to the hero.</summary>
    protected override void OnEnterDoorAfter()
    {
        CloseDoors();
        SetAbsorb();
    }

    protected override bool gotonextdoor_canopen() => false;

    /// <summary>Draws a map without marking it as used. Nobody enters these rooms, and the match may need the map.</summary>
    protected override int OnGetTmxID(int roomID)
    {
        var templateID = Tables.Level_main.GetSceneStageTemplateID();
        var row = Tables.Level_main.GetMapData(Save.IsHeroMode(), week_id, currentStageID, roomID, templateID);
        return row is not null && row.EndMapID >= row.StartMapID
            ? GameLogic.Random(row.StartMapID, row.EndMapID + 1)
            : FirstRoomTmx;
    }

    private void StartWave()
    {
        var waitSeconds = LayerRow(currentRoomID)?.Args is [var seconds, ..] ? ValueHelper.ConvertFloatParse(seconds) : 0;
        firstWave = Tweens.After(waitSeconds, CreateWave);
    }

    private void CreateWave()
    {
        currentRoomID++;
        if (Battle.Challenge_GetEvent(MatchDefenceTime_get_random_roomid_row) is int row and not (0 or 1 or 2))
            SdkManager.CrashReport("RoomGenerateMatchDefenceTime.CreateWave",
                $"(NotifyConst.MatchDefenceTime.get_random_roomid_row[{row}] is invalid.");
        // After the last room of the chapter they come from its first again.
        var roomCount = Tables.Stage_Level_stagechapter.GetCurrentMaxLevel(currentStageID);
        var roomID = roomCount > 0 ? (currentRoomID - 1) % roomCount + 1 : currentRoomID;
        var maps = Battle.GetTmxIds(Save.IsHeroMode(), week_id, currentStageID, roomID);
        var sharedRandom = Battle.Challenge_GetEvent(MatchDefenceTime_get_xrandom) as XRandom;
        CreateWave(RandomTmx(maps, sharedRandom), roomID);
        Save.PreparedRewards.Prepare(new DGameRunKeyValue { DataType = 1, Key = Currency.Spoils, Value = SpoilsPerWave });
    }
}
